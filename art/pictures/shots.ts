/*
 * Draws what fighters throw and keeps it in the table shots, from which shotPictures makes the
 * pictures. Most shapes are plain SVG strings in a square of 60 that shot or thrown turns into a
 * drawing with a line around it; a few have their own width and height. Round shapes are computed
 * from angles by at, flames and whirl. The table and its shapes are built once, while the module
 * loads, so a constant has to stand above whatever uses it.
 */
import { box, circle, drawing, fitted, gradient, icon, layered, path, picture, rimmed, round, star, type Drawing, type Picture } from '../draw'
import { elementColors, mixed, type Element } from '../palette'

// What fighters throw: one plain shape for each, which points upwards, the way in which it flies.

const size = 60
/**
 * The centre that at measures from. Some constants below call at while the module loads, so moving
 * this under them would throw.
 */
const middle = size / 2

/** A shape with a line around it, in the dark colour of an element unless it has one of its own. */
function shot(line: Element | `#${string}`, shape: string, width = size, height = size): Drawing {
  // A name found among the element colours gives the third of its colours, and a value such as
  // "#2c6a17" is used as it is. Width and height must fit the coordinates of the shape, which is
  // not scaled here.
  return drawing(width, height, rimmed(shape, line in elementColors ? elementColors[line as Element][2] : line, 2.5))
}

/** A figure of the icon set; the line around it needs some room. */
function thrown(element: Element, name: string): Drawing {
  // An offset of 4 and a size of 52 leave 4 free on each side, more than the 2.5 of the line.
  return shot(element, icon(name, 4, 4, size - 8))
}

/**
 * A point around the centre as "x y" for a path. Zero degrees points right and, since y grows
 * downwards, 90 points down and -90 up: a distance of 10 at 0 degrees gives "40 30".
 */
function at(distance: number, degrees: number): string {
  const angle = (degrees * Math.PI) / 180
  return `${round(middle + Math.cos(angle) * distance)} ${round(middle + Math.sin(angle) * distance)}`
}

/** Tongues of fire that all lean the same way around a ball: it looks the same however far it has turned. */
function flames(count: number, ball: number, reach: number, lean: number): string {
  // Half the angle that one tongue takes up: 30 degrees for six tongues, whose middles are then 60
  // apart, starting from -90, straight up.
  const half = 180 / count
  return Array.from({ length: count }, (_, index) => {
    const turn = index * half * 2 - 90
    // A tongue leaves the ball half a step before its middle, curves to a tip moved on by lean,
    // and returns half a step after, just where the next one begins. The line to the centre fills
    // the ball as well, so no hole is left within.
    return `M${at(ball, turn - half)}Q${at((ball + reach) * 0.6, turn)} ${at(reach, turn + lean)}Q${at(ball * 1.05, turn + half * 0.9)} ${at(ball, turn + half)}L${at(0, 0)}Z`
  }).join('')
}

/** A fire of three shades, the brightest within. */
function fire(count: number, ball: number, reach: number, lean: number, [outer, inner, core]: readonly [string, string, string]): string {
  // The inner tongues keep count and lean, so they sit inside the outer ones. With a ball of 17
  // and a reach of 29 they get 13.6 and about 21.5, and the core a radius of about 10.5.
  return path(flames(count, ball, reach, lean), { fill: outer })
    + path(flames(count, ball * 0.8, reach * 0.74, lean), { fill: inner })
    + circle(middle, middle, ball * 0.62, { fill: core })
}

const fireball = shot('fire', path(flames(6, 21, 28, 26), { fill: '#f4501e' }) + `<defs><radialGradient id="glow" cx=".42" cy=".4" r=".62"><stop offset=".2" stop-color="#fffbd8"/><stop offset=".55" stop-color="#ffd23d"/><stop offset="1" stop-color="#ff8a1f"/></radialGradient></defs>` + circle(middle, middle, 18.5, { fill: 'url(#glow)' }))

/**
 * Centred at 32 rather than 30: with a tip at the top, five points reach 27 upwards but only about
 * 22 downwards.
 */
const cleanStar = shot('light', `<defs>${gradient('gold', '#fff3a0', '#ffc62a')}</defs>` + path(star(middle, 32, 27, 13.5, 5), { fill: 'url(#gold)', edge: 'url(#gold)', line: 3 })
  + path(star(middle, 32, 14, 7, 5), { fill: '#fffbe0', opacity: 0.75 }))

const bubble = `<defs><radialGradient id="ball" cx=".38" cy=".32" r=".75"><stop offset="0" stop-color="#fff"/><stop offset=".25" stop-color="#a6e05a"/><stop offset="1" stop-color="#5a9c25"/></radialGradient></defs>`
  + circle(28, 34, 21, { fill: 'url(#ball)' }) + circle(46, 13, 7, { fill: '#a6e05a' })

/**
 * The tube is 18 wide and the two joints 23, so they stick out by 2.5 on both sides; a dark strip
 * right below each looks like its shadow.
 */
const bamboo = `<defs><linearGradient id="tube"><stop offset="0" stop-color="#b8e86a"/><stop offset=".45" stop-color="#74c436"/><stop offset="1" stop-color="#3f9420"/></linearGradient></defs>`
  + box(21, 3, 18, 54, 4, { fill: 'url(#tube)' })
  + [19, 36].map((y) => box(18.5, y, 23, 5.5, 2.7, { fill: '#dff5a4' }) + box(21, y + 5.5, 18, 2, 0, { fill: '#2f7a18' })).join('')
  + `<ellipse cx="30" cy="6" rx="6" ry="2.2" fill="#eef7c8"/>`

/**
 * The lilac part repeats the lower outline of the tooth point by point, from 50 downwards. Change
 * both paths together, or one will show beyond the other.
 */
const tooth = `<defs>${gradient('enamel', '#ffffff', '#ece8fb')}</defs>` + path('M33 3C36 20 46 29 52 39V50Q42 59 30 49Q18 59 8 50V39C19 30 28 20 33 3Z', { fill: 'url(#enamel)' })
  + path('M8 40Q30 28 52 40V50Q42 59 30 49Q18 59 8 50Z', { fill: '#b7a5de' })

const quill = path('M30 1C33 13 36 26 36 38C36 48 33 55 30 59C27 55 24 48 24 38C24 26 27 13 30 1Z', { fill: '#fff0cf' })
  + path('M30 1C32 8 33.5 14 34.5 20Q30 24 25.5 20C26.5 14 28 8 30 1Z', { fill: '#5e3212' })
  + path('M24 32Q30 36 36 32V40Q30 44 24 40Z', { fill: '#b0713a' })

const stinger = `<defs>${gradient('sting', '#f4ffc9', '#b6ea63', '#63ad2b')}</defs>` + path('M30 1C31 14 33 26 36 32C45 37 45 54 30 58C15 54 15 37 24 32C27 26 29 14 30 1Z', { fill: 'url(#sting)' })
  + path('M20 40H40M20 48H40', { fill: 'none', edge: '#3f7a17', line: 3.5 })

const feather = `<defs>${gradient('plume', '#d8c4ff', '#a582f0', '#7650cc')}</defs>`
  + path('M29 48C23 46 19 41 18 35L25 36L18 28C18 24 19 20 21 17L27 21L23 13C27 8 31 5 37 1C41 6 43 11 43 16L37 18L43 22C43 26 42 30 40 33L34 32L38 38C37 42 36 44 34 46Q32 48 29 48Z', { fill: 'url(#plume)' })
  + path('M27 55C28 40 31 23 36 9', { fill: 'none', edge: '#f3ebff', line: 2.8 })

/** A stroke that winds outwards and thins out at both ends. */
function whirl(from: number): string {
  const steps = Array.from({ length: 21 }, (_, index) => index / 20)
  // One side of the stroke: share runs from 0 to 1 while the distance grows from 5 to 25 and the
  // angle by 250 degrees. The sine is zero at both ends, which makes them thin, and the power
  // moves the widest place, 8 across, to about 37 percent of the way.
  const edge = (side: number) => (share: number) => at(5 + 20 * share + side * 4 * Math.sin(Math.PI * share ** 0.7), from + 250 * share)
  // Goes out along one side and back along the other. Without the reversal the outline would jump
  // back to the start and cross itself.
  return `M${[...steps.map(edge(1)), ...steps.toReversed().map(edge(-1))].join('L')}Z`
}

/**
 * Two strokes half a turn apart, with two grains beyond the end of each: the first ends at 270
 * degrees, and its grains lie at 300 and 322. A grain is a line of nearly no length whose round
 * caps make a dot 4.5 wide.
 */
const sand = path(whirl(20) + whirl(200), { fill: '#f6cf8c', edge: '#f6cf8c', line: 1.5 })
  + [[27, 300], [25, 322], [27, 120], [25, 142]].map(([distance = 0, turn = 0]) => `<path d="M${at(distance, turn)}h.01" stroke="#ffe3ae" stroke-width="4.5" stroke-linecap="round"/>`).join('')

/**
 * Toes are given by place and turn, in mirrored pairs around 30: those at 10 and 50 turn by -25
 * and 25.
 */
const paw = path('M30 30C40 30 48 40 47 48C46 56 37 54 30 54C23 54 14 56 13 48C12 40 20 30 30 30Z', { fill: '#b697ff' })
  + [[10, 30, -25], [22, 15, -8], [38, 15, 8], [50, 30, 25]].map(([x, y, turn]) => `<ellipse cx="${x}" cy="${y}" rx="6" ry="8.5" transform="rotate(${turn} ${x} ${y})" fill="#b697ff"/>`).join('')

const bat = path('M30 18L34 12L37 21C43 12 50 11 57 16C53 21 53 26 54 32C49 29 45 31 43 36C39 33 35 36 30 46C25 36 21 33 17 36C15 31 11 29 6 32C7 26 7 21 3 16C10 11 17 12 23 21L26 12Z', { fill: '#7650cc' })
  + [26, 34].map((x) => circle(x, 24, 2.2, { fill: '#ffe27a' })).join('')

const ink = `<defs>${gradient('ink', '#7a5cc0', '#3a2468', '#21123f')}</defs>` + path('M30 3C36 18 49 27 49 40C49 51 41 57 30 57C19 57 11 51 11 40C11 27 24 18 30 3Z', { fill: 'url(#ink)' })
  + path('M19 40C19 34 22 30 25 27', { fill: 'none', edge: '#e9dcff', line: 4.5 })

/**
 * The arms cross at 38, near the top, and the tail runs down to 157, so this shape needs a drawing
 * 160 high.
 */
const ray = `<defs>${gradient('ray', '#fff3a0', '#ffd02e', '#ffb01f')}</defs>` + path('M30 3Q33 26 37 31Q42 35 57 38Q42 41 38 46Q34 60 30 157Q26 60 22 46Q18 41 3 38Q18 35 23 31Q27 26 30 3Z', { fill: 'url(#ray)' })
  + path('M30 14Q31 32 40 38Q32 44 30 112Q28 44 20 38Q29 32 30 14Z', { fill: '#ffffff' })

/**
 * Made of strokes alone. The prongs come after the handle and overlap it by 2, from 42 to 44,
 * which hides the joint.
 */
const fork = path('M24 42V106', { fill: 'none', edge: '#c98648', line: 7 }) + path('M8 6V24Q8 38 24 38Q40 38 40 24V6M24 6V44', { fill: 'none', edge: '#e8edf5', line: 6 })

const icicle = `<defs>${gradient('frost', '#ffffff', '#a9e0ff', '#57b2f5')}</defs>` + path('M17 2L26 34L30 62L23 74L17 70L10 75L4 62L8 34Z', { fill: 'url(#frost)' })
  + path('M17 12L20 40L17 66L13 40Z', { fill: '#ffffff', opacity: 0.65 })

/** A crescent that cuts as it turns. */
export function blade(element: Element): Drawing {
  // The second colour of the element is skipped. The path has its own line in the third, so it
  // does without shot, which would add another.
  const [face, , line] = elementColors[element]
  return drawing(120, 60, path('M4 56C20 10 100 10 116 56C96 30 24 30 4 56Z', { fill: mixed(face, '#ffffff', 0.35), edge: line, line: 4 }))
}

/** Its eye far out, its quill where the fighter stands. */
const tailFeather = `<defs><linearGradient id="barbs"><stop offset="0" stop-color="#e8f06a"/><stop offset=".45" stop-color="#6ed04a"/><stop offset="1" stop-color="#1f9e62"/></linearGradient></defs>`
  + path('M4 27C24 24 38 14 50 9L52 14L62 5L65 11L78 3C102 2 116 14 116 27C116 40 102 52 78 51L65 43L62 49L52 40L50 45C38 40 24 30 4 27Z', { fill: 'url(#barbs)' })
  + `<ellipse cx="88" cy="27" rx="22" ry="18" fill="#ffd23d"/><ellipse cx="90" cy="27" rx="17" ry="14" fill="#2fc4d6"/>`
  + path('M82 27C82 16 102 16 102 27C102 38 82 38 82 27Z', { fill: '#24348f' }) + path('M6 27H70', { fill: 'none', edge: '#fffbd0', line: 3 })

/** By the group of the role or hero, or the number of the spell. */
export const shots: Readonly<Record<string, Drawing>> = {
  R001: thrown('fire', 'fire'),
  R003: thrown('light', 'crescent-moon'),
  R004: thrown('water', 'ice'),
  R006: shot('dark', bat),
  R007: thrown('fire', 'bomb'),
  R009: blade('dark'),
  R011: shot('#2c6a17', bamboo),
  R012: fireball,
  R013: thrown('light', 'egg'),
  R014: shot('poison', bubble),
  R015: shot('dark', feather),
  R016: thrown('water', 'droplet'),
  R017: shot('soil', quill),
  R018: thrown('water', 'envelope'),
  R020: thrown('fire', 'hot-pepper'),
  R021: thrown('water', 'snowflake'),
  R022: shot('#a81c10', fire(3, 12, 28, 52, ['#ff3d2e', '#ff8a3d', '#fff0b0'])),
  R024: shot('dark', ink),
  R025: shot('fire', fire(8, 17, 29, 26, ['#ff5a1f', '#ffae34', '#fff3b8'])),
  R026: shot('light', tailFeather, 120, 54),
  R027: shot('dark', paw),
  R028: shot('dark', tooth),
  R030: cleanStar,
  R031: thrown('water', 'sweat-droplets'),
  R034: thrown('soil', 'rock'),
  R035: shot('soil', sand),
  R036: shot('poison', stinger),
  H001: shot('fire', fire(5, 11, 28, 30, ['#ff7a1f', '#ffc23d', '#fffbe0'])),
  H002: cleanStar,
  H003: thrown('light', 'full-moon'),
  H004: shot('light', ray, 60, 160),
  H005: shot('soil', fork, 48, 112),
  DD_01: fireball,
  DD_02: shot('water', icicle, 34, 78),
}

/** Long ones keep their shape, all others fill a square. */
export function shotPictures(): Picture[] {
  return Object.entries(shots).map(([name, drawn]) => {
    const place = `effect/shot/${name}`
    // Equal sides mean the 60 by 60 drawings, which are fitted into 44 by 44. Others, such as the
    // blade of 120 by 60 or the icicle of 34 by 78, go out at their own size, so a new long shape
    // must not be given equal sides.
    return drawn.width === drawn.height ? layered(place, 44, 44, [fitted(drawn, 0, 0, 44, 44)]) : picture(place, drawn)
  })
}
