/*
 * Builds the pictures of a fight's effects and hands them out as one list. Each element gets the
 * same set of pictures, drawn from its three colours; the signs of the states come from one table,
 * which is filled when the module loads and also feeds the exported list of signs. Single pieces
 * and those of a boss are joined to these, along with the shots from their own module. Because the
 * table is filled so early, the constants it draws on must stand above it, while the helper
 * functions may stand anywhere.
 */
import { box, circle, drawing, figure, fitted, gradient, halo, layered, path, picture, rimmed, round, star, type Drawing, type Picture } from '../draw'
import { elementColors, elements, mixed, palette } from '../palette'
import { blade, shotPictures } from './shots'

// What flies, strikes and bursts in a fight. All of it lies below "effect/".

const bolt = 'M30 2L10 30H22L16 54L42 20H27L36 2Z'

/** A jagged burst, brighter towards its middle. */
function burst(size: number, points: number, [face, shade, edge]: readonly string[]): Drawing {
  // The outer radius stays 3 short of the edge, since half of the line of 4 lies outside the shape
  // and would be cut off.
  const middle = size / 2
  // The largest star comes first and each smaller one covers its middle. For a size of 80 the
  // outer radii are 37, 28.8 and 17.6.
  return drawing(size, size, path(star(middle, middle, middle - 3, middle * 0.6, points), { fill: shade!, edge: edge!, line: 4 })
    + path(star(middle, middle, middle * 0.72, middle * 0.44, points, -70), { fill: face! })
    + path(star(middle, middle, middle * 0.44, middle * 0.26, points), { fill: '#fffbe8' }))
}

/** A round wave of light with a soft rim, for areas. */
function wave([face, shade]: readonly string[]): Drawing {
  // Opacity falls from .75 in the middle to .35, climbs to .95 near the rim and ends at 0. That
  // last stop keeps the circle from showing a hard edge. The third colour of an element, its line,
  // is not used here.
  return drawing(200, 200, `<defs><radialGradient id="wave"><stop offset="0" stop-color="#fff" stop-opacity=".75"/><stop offset=".45" stop-color="${face}" stop-opacity=".35"/><stop offset=".82" stop-color="${face}" stop-opacity=".6"/><stop offset=".93" stop-color="${mixed(shade!, '#ffffff', 0.25)}" stop-opacity=".95"/><stop offset="1" stop-color="${face}" stop-opacity="0"/></radialGradient></defs><circle cx="100" cy="100" r="100" fill="url(#wave)"/>`, { resolution: 1 })
}

/**
 * Gives the same six names below the folder of every element, so a new entry in elementColors gets
 * its full set without a change here.
 */
function elementPictures(): Picture[] {
  return elements.flatMap((element) => {
    const colors = elementColors[element]
    const folder = `effect/${element}/`
    // Only the middle stop of the ray, index 2, is white; the others have the element's face
    // colour, and the opacity drops to 0 at both sides. The gradient runs across the width, so
    // lengthening the ray leaves its glow alike.
    return [
      picture(`${folder}hit`, burst(80, 9, colors)),
      picture(`${folder}blast`, burst(180, 13, colors)),
      picture(`${folder}wave`, wave(colors)),
      picture(`${folder}bit`, drawing(24, 24, `<defs>${halo('bit', colors[0], 1, 0.4)}</defs><circle cx="12" cy="12" r="12" fill="url(#bit)"/><circle cx="12" cy="12" r="4.500" fill="${mixed(colors[0], '#ffffff', 0.7)}"/>`)),
      picture(`${folder}slash`, blade(element)),
      // A ray of any length: its ends keep their shape.
      picture(`${folder}ray`, drawing(28, 64, `<defs><linearGradient id="ray">${[0, 0.25, 0.5, 0.75, 1].map((at, index) => `<stop offset="${at}" stop-color="${index === 2 ? '#ffffff' : colors[0]}" stop-opacity="${[0, 0.8, 1, 0.8, 0][index]}"/>`).join('')}</linearGradient></defs><rect width="28" height="64" rx="14" fill="url(#ray)"/>`), [13, 28, 13, 28]),
    ]
  })
}

/** A sign on a disc, seen above every face and on every ground: a dark one for what is suffered, a bright one for what helps. */
function badge(sign: string, disc = '#2a1b45'): Drawing {
  // The sign is laid over the disc as it is, so it must be drawn for a sheet of 84 by 84 with its
  // middle at 42, 42.
  return drawing(84, 84, circle(42, 42, 40, { fill: disc, edge: palette.white, line: 6 }) + sign)
}

/**
 * Points down, with its tip at 66. It spans 20 to 66, so a half turn around 42, 43 makes it point
 * up in the same place, as the sign for bloodthirsty does.
 */
const arrow = 'M33 20H51V40H64L42 66L20 40H33Z'

/** Turns from the middle outwards. */
function spiral(turns: number, reach: number): string {
  // Sixteen steps make one turn, and one point more closes the last step. Turns times 16 should be
  // whole, or the line ends short of its reach: 2.5 turns give 40 steps and 41 points.
  const points = Array.from({ length: turns * 16 + 1 }, (_, step) => {
    // Angle and distance both grow evenly with the step. With 2.5 turns and a reach of 26, step 16
    // is back at angle 0 at a distance of 10.4, and step 40 ends at 16, 42, left of the middle.
    const [angle, distance] = [(step / 16) * 2 * Math.PI, (step / (turns * 16)) * reach]
    return `${round(42 + Math.cos(angle) * distance)} ${round(42 + Math.sin(angle) * distance)}`
  })
  // The path stays open, so it needs a line and no fill; a fill would close it into a blot.
  return `M${points.join('L')}`
}

function cage(): Drawing {
  // As a constant tuple, edge stays a string and line a number; otherwise each would have the type
  // of both.
  const [edge, line] = ['#2a1b45', 3] as const
  const steel = `<defs>${gradient('steel', '#f4f7fb', '#aab4c4')}</defs>`
  const posts = [8, 27, 47, 66].map((x) => box(x, 8, 10, 68, 4, { fill: 'url(#steel)', edge, line }))
  const rails = [2, 70].map((y) => box(2, y, 80, 12, 6, { fill: 'url(#steel)', edge, line }))
  // The rails come after the posts and cover their ends: the posts run from 8 to 76, the rails
  // from 2 to 14 and from 70 to 82.
  return drawing(84, 84, steel + posts.join('') + rails.join(''))
}

/** What a fighter suffers from or enjoys; in the order of the fighters' states. */
const states: Record<string, Drawing> = {
  burn: figure('fire', 84),
  slow: figure('snail', 84),
  weak: badge(path(arrow, { fill: '#ff6a5c' })),
  poison: drawing(64, 84, `<defs>${gradient('drop', '#c8f28a', '#6fbf2e')}</defs>`
    + path('M32 4C40 22 58 36 58 54C58 70 46 80 32 80S6 70 6 54C6 36 24 22 32 4Z', { fill: 'url(#drop)', edge: '#2f6312', line: 6 })
    + path('M18 54C18 62 23 67 29 69', { fill: 'none', edge: '#f4ffd9', line: 6 })),
  bleed: figure('drop-of-blood', 84),
  stun: figure('dizzy', 84),
  charm: figure('two-hearts', 84),
  freeze: figure('snowflake', 84),
  imprison: cage(),
  fear: badge(path('M35 16H49L46 50H38Z', { fill: '#ffd84d', edge: '#ffd84d', line: 3 }) + circle(42, 62, 6, { fill: '#ffd84d' })),
  paralysis: figure('high-voltage', 84),
  confusion: badge(path(spiral(2.5, 26), { fill: 'none', edge: '#c9a8ff', line: 6 })),
  bless: badge(path(star(42, 42, 28, 10, 4), { fill: palette.white, edge: palette.white, line: 3 }), palette.goldDark),
  bloodthirsty: badge(`<g transform="rotate(180 42 43)">${path(arrow, { fill: palette.white })}</g>`, palette.redDark),
}

/**
 * The place in this list is the place in the table: burn is 0, slow 1, bloodthirsty 13. An entry
 * put in between moves all later ones, so the order must match that of the fighters' states.
 */
export const stateSigns = Object.values(states)

function statePictures(): Picture[] {
  // Every sign ends up on a sheet of 40 by 40, whatever size it was drawn in; poison, for one, is
  // 64 by 84. The table's key becomes the last part of the name.
  return Object.entries(states).map(([name, shown]) => layered(`effect/state/${name}`, 40, 40, [fitted(shown, 0, 0, 40, 40)]))
}

function commonPictures(): Picture[] {
  // The gradient's centre lies left of and above the middle, which puts the shade at the lower
  // right.
  const puff = drawing(64, 64, `<defs><radialGradient id="puff" cx=".42" cy=".36" r=".7"><stop offset="0" stop-color="#fff"/><stop offset=".7" stop-color="#e9edf2"/><stop offset="1" stop-color="#bcc6d1"/></radialGradient></defs>` + path('M20 56C6 56 2 42 10 34C6 22 18 12 28 16C34 4 54 8 54 22C64 26 64 42 54 46C50 58 34 60 30 54C28 56 24 56 20 56Z', { fill: 'url(#puff)' }))
  const shard = (fill: string, edge: string) => drawing(28, 28, path('M4 8L16 2L26 14L14 26L2 20Z', { fill, edge, line: 2 }))
  // In the column two gradients multiply: one fades it towards the sides, the mask towards top and
  // bottom. A quarter of the way across and 55% of the way down, .85 times .95 leaves about .81.
  return [
    picture('effect/puff', puff),
    picture('effect/bolt', drawing(48, 56, `<defs>${gradient('bolt', '#fff7b0', '#ffc21a')}</defs>` + path(bolt, { fill: 'url(#bolt)', edge: '#d07a00', line: 3 }))),
    // Comes down from the sky; its lower end strikes.
    picture('effect/lightning', drawing(110, 270, `<defs>${gradient('sky', '#fffbe0', '#ffe45c', '#ffb81f')}</defs>` + rimmed(path('M62 4L100 4L66 92L94 92L50 178L72 178L42 266L36 194L14 194L46 106L20 106Z', { fill: 'url(#sky)' }), elementColors.light[2], 4))),
    // Of a monster, in its colour.
    picture('effect/crumb_1', drawing(26, 26, circle(13, 13, 12, { fill: '#ffffff', edge: '#b9b2c4', line: 3 }) + circle(9, 9, 3.5, { fill: '#ffffff' }))),
    picture('effect/crumb_2', drawing(26, 26, path('M4 9L13 3L23 10L19 22L8 21Z', { fill: '#e8e2ee', edge: '#a9a2b4', line: 3 }))),
    // A merge flashes, and these fly from it.
    picture('effect/pop', burst(140, 11, ['#fff3a8', '#ffd93b', '#ff9a1f'])),
    ...['#ff5d7a', '#ff9a1f', '#ffd21f', '#3db5ff', '#5fd12f'].map((color, index) => {
      // Names count from 1, not 0. The line is the colour itself taken 45% towards a dark red:
      // '#ff5d7a' gives '#b53a59'.
      return picture(`effect/pop_${index + 1}`, drawing(26, 26, circle(13, 13, 12, { fill: color, edge: mixed(color, '#5a1030', 0.45), line: 2.5 }) + circle(9.5, 9, 3.2, { fill: '#ffffff', opacity: 0.85 })))
    }),
    picture('effect/shard_ice', shard('#a9dcfb', '#5aa4d8')),
    picture('effect/shard_snow', shard('#ffffff', '#b5d3e6')),
    picture('effect/shard_stone', shard('#cfd3da', '#8b919d')),
    ...bossPictures(),
    // Over the whole screen while the hero is in danger.
    picture('effect/danger', drawing(180, 360, '<defs><radialGradient id="danger" r=".74"><stop offset=".6" stop-color="#e02020" stop-opacity="0"/><stop offset=".82" stop-color="#e02020" stop-opacity=".3"/><stop offset="1" stop-color="#c01010" stop-opacity=".72"/></radialGradient></defs><rect width="180" height="360" fill="url(#danger)"/>', { resolution: 0.5 })),
    layered('effect/skull', 56, 56, [fitted(figure('skull', 84), 0, 0, 56, 56)]),
    layered('effect/swords', 120, 120, [fitted(figure('crossed-swords', 180), 0, 0, 120, 120)]),
    layered('effect/hole', 76, 40, [fitted(figure('hole', 84), 0, 0, 76, 40)]),
    layered('effect/heart', 32, 32, [fitted(figure('red-heart', 84), 0, 0, 32, 32)]),
    layered('effect/leaf', 32, 32, [fitted(figure('herb', 84), 0, 0, 32, 32)]),
    layered('effect/flake', 32, 32, [fitted(figure('snowflake', 84), 0, 0, 32, 32)]),
    ...['#ff5d7a', '#ffb300', '#5ec8ff', '#6ccb3c', '#b96be6'].map((color, index) => {
      // A clear margin of 2 stays on all sides: 14 of 18 across and 22 of 26 down are filled.
      return picture(`effect/confetti_${index + 1}`, drawing(18, 26, `<rect x="2" y="2" width="14" height="22" rx="3" fill="${color}"/>`))
    }),
    picture('effect/level_up', drawing(90, 120, `<defs><linearGradient id="up" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#fff6b8"/><stop offset="1" stop-color="#ffc021" stop-opacity="0"/></linearGradient></defs>${[0, 36].map((y) => `<path d="M45 ${4 + y}L86 ${46 + y}L70 ${56 + y}L45 ${32 + y}L20 ${56 + y}L4 ${46 + y}Z" fill="url(#up)"/>`).join('')}`)),
    picture('effect/target', drawing(110, 110, circle(55, 55, 50, { fill: '#ff3b30', opacity: 0.14, edge: '#ff5d4f', line: 5 }) + [0, 90, 180, 270].map((turn) => `<path d="M55 0V20" transform="rotate(${turn} 55 55)" stroke="#ff5d4f" stroke-width="7" stroke-linecap="round"/>`).join(''))),
    // Light that comes from above and is nowhere cut off.
    picture('effect/column', drawing(90, 240, `<defs><linearGradient id="across">${[0, 0.25, 0.5, 0.75, 1].map((at, index) => `<stop offset="${at}" stop-color="#fff" stop-opacity="${[0, 0.85, 1, 0.85, 0][index]}"/>`).join('')}</linearGradient>`
      + `<linearGradient id="down" x2="0" y2="1">${[[0, 0], [0.28, 0.25], [0.55, 0.95], [0.9, 1], [1, 0]].map(([at, light]) => `<stop offset="${at}" stop-color="#fff" stop-opacity="${light}"/>`).join('')}</linearGradient>`
      + '<mask id="fade"><rect width="90" height="240" fill="url(#down)"/></mask></defs><rect width="90" height="240" fill="url(#across)" mask="url(#fade)"/>', { resolution: 1 })),
    // Covers a board cell whose fighter rests.
    picture('effect/cell_shade', drawing(66, 66, '<rect width="66" height="66" rx="13" fill="#2b1a10" fill-opacity=".45"/>')),
  ]
}

/** What tells of a boss: its lane on the board, its sign, the rift in the ground and the band across the screen. */
function bossPictures(): Picture[] {
  const rift = Array.from({ length: 14 }, (_, index) => {
    // The remainder shifts the jags by 0, 0.1 or 0.2, which makes their spacing uneven. Full steps
    // are about 0.45 apart, so they keep their order around the circle.
    const angle = (index / 14) * 2 * Math.PI + (index % 3) * 0.1
    const at = (distance: number, turn: number) => `${round(100 + Math.cos(angle + turn) * distance)} ${round(100 + Math.sin(angle + turn) * distance)}`
    // Each jag starts and ends at 44 from the middle, leaving the centre to the glow. Its tip lies
    // at 82, 87, 92 or 97, below the 100 at which the picture ends.
    return `M${at(44, -0.12)}L${at(66, 0.07)}L${at(82 + (index % 4) * 5, -0.03)}L${at(60, -0.06)}L${at(44, 0.12)}Z`
  })
  // Side is -1 or 1 and mirrors the horn around 75, the middle of the sign: it starts at x = 17 or
  // 133. The sign's box is drawn later and covers the foot.
  const horn = (side: number) => path(`M${75 + side * 58} 24C${75 + side * 74} 22 ${75 + side * 76} 8 ${75 + side * 66} 2C${75 + side * 64} 12 ${75 + side * 52} 12 ${75 + side * 42} 16Z`, { fill: '#ffb13d', edge: '#7a1420', line: 3 })
  // Stripes 30 wide repeat every 60 and lean by 20. The first begins at -30 and the last reaches
  // 800 at its top, so the slanted pattern fills the band's 780 to both ends.
  const stripes = Array.from({ length: 14 }, (_, index) => `M${index * 60 - 30} 20L${index * 60 - 10} 0H${index * 60 + 20}L${index * 60} 20Z`).join('')
  // Used at 0 and 130, where 130 + 20 meets the band's height of 150. The red behind runs from 10
  // to 140 and so reaches under both bars without a gap.
  const hazard = (y: number) => `<g transform="translate(0 ${y})"><rect width="780" height="20" fill="#1f1418"/><path d="${stripes}" fill="#ffc933"/></g>`
  // The lane's bright edges fade within 10% of 66, thus by about x = 8.6, and so lie inside the
  // outer 12 named for it.
  return [
    picture('effect/boss_lane', drawing(70, 60, `<defs><linearGradient id="lane"><stop offset="0" stop-color="#ff6a55" stop-opacity=".95"/><stop offset=".1" stop-color="#ff4a3a" stop-opacity=".42"/><stop offset=".9" stop-color="#ff4a3a" stop-opacity=".42"/><stop offset="1" stop-color="#ff6a55" stop-opacity=".95"/></linearGradient></defs><rect x="2" width="66" height="60" fill="url(#lane)"/>`), [12, 4, 12, 4]),
    picture('effect/boss_arrow', drawing(52, 30, '<path d="M6 6L26 22L46 6" fill="none" stroke="#fff" stroke-opacity=".75" stroke-width="8" stroke-linecap="round" stroke-linejoin="round"/>')),
    picture('effect/boss_sign', drawing(150, 62, `<defs>${gradient('sign', '#ff6a5c', '#d9302f')}</defs>${horn(-1)}${horn(1)}` + box(16, 14, 118, 44, 14, { fill: 'url(#sign)', edge: '#7a1420', line: 4 }))),
    picture('effect/rift', drawing(200, 200, `<defs>${halo('rift', '#a84dff', 0.9, 0.55)}</defs><circle cx="100" cy="100" r="100" fill="url(#rift)"/>` + path(rift.join(''), { fill: '#1c1030' }))),
    picture('effect/boss_band', drawing(780, 150, `<defs>${gradient('band', '#b8141f', '#f0413c', '#b8141f')}</defs><rect y="10" width="780" height="130" fill="url(#band)"/>${hazard(0)}${hazard(130)}`, { resolution: 1 })),
  ]
}

/**
 * The boss's pictures already come with the common ones; adding them here as well would give their
 * names twice.
 */
export function effectPictures(): Picture[] {
  return [...elementPictures(), ...shotPictures(), ...statePictures(), ...commonPictures()]
}
