/*
 * Draws the pictures of the hall's offers by joining SVG strings into drawings and stacking some
 * of these as layers, the later above the earlier. Each group has a function that returns its
 * pictures, and offerPictures puts the groups into one list. The scenes and the hill depend on
 * each other: the hill is cut to lie inside the scene's 6 wide line, so a change to the line or
 * the corners of one needs the same in the other.
 */
import { FirstRechargeDescPath } from '../../common/shop/FirstRechargeConst'
import { box, circle, drawing, figure, fitted, gradient, halo, icon, layer, layered, path, picture, rimmed, star, text, type Picture } from '../draw'
import { mixed, palette as c } from '../palette'

// The offers of the hall: login gifts, month cards and the piggy bank.

const banner = { width: 600, height: 290 } as const

/** Rays of light in three colours, and the hill before them: somebody looks over it. */
function scenes(): Picture[] {
  const skies = [['#5ac3ff', '#c9f1ff', '#2b7bc4'], ['#43d0cf', '#c8fff0', '#1a8b93'], ['#9b5cf0', '#e6c6ff', '#5a2aa5']] as const
  const rays = Array.from({ length: 12 }, (_, i) => {
    // Rays start every 30 degrees and are 13 wide, so the second runs from 30 to 43 and a gap of
    // 17 follows.
    const [from, to] = [i * 30, i * 30 + 13].map((angle) => (angle * Math.PI) / 180)
    // The farthest corner is about 446 from the rays' centre, so a radius of 700 keeps their outer
    // ends out of sight; the frame's clip cuts them.
    const at = (angle: number) => `${(180 + Math.cos(angle) * 700).toFixed(1)} ${(150 + Math.sin(angle) * 700).toFixed(1)}`
    return `<path d="M180 150L${at(from!)}L${at(to!)}Z" fill="#fff" fill-opacity=".2"/>`
  }).join('')
  const sparks = [[300, 40, 14], [560, 54, 18], [40, 60, 16], [420, 250, 10], [330, 120, 9]].map(([x, y, size]) => path(star(x!, y!, size!, size! / 3.5, 4), { fill: c.white })).join('')
  const hill = path('M0 28C120 -2 240 10 340 24S520 8 600 20V120H0Z', { fill: '#8fd94f' }) + path('M0 58C160 38 300 62 600 46V120H0Z', { fill: '#6cbb38' })
  const plants = [['tulip', 30, 24, 40], ['mushroom', 520, 32, 34], ['blossom', 258, 36, 26], ['sunflower', 440, 24, 38]] as const
  // The hill is 600 wide but its picture 588, the width without the line on both sides; hill and
  // plants therefore both move 6 to the left. The hill's clip starts at -60, which puts its upper
  // round corners outside the picture and leaves just the lower ones, with a radius of 20, the
  // scene's 26 less the line.
  return [
    ...skies.map(([top, bottom, edge], i) => picture(`offer/scene_${i + 1}`, drawing(banner.width, banner.height,
      `<defs>${gradient('sky', top, bottom)}<clipPath id="frame"><rect width="600" height="290" rx="26"/></clipPath></defs>`
      + `<g clip-path="url(#frame)"><rect width="600" height="290" fill="url(#sky)"/>${rays}${sparks}</g>`
      + box(0, 0, 600, 290, 26, { fill: 'none', edge, line: 6 }), { resolution: 1.5 }))),
    // Within the scene's line.
    picture('offer/hill', drawing(588, 92, `<clipPath id="frame"><rect y="-60" width="588" height="152" rx="20"/></clipPath><g clip-path="url(#frame)"><g transform="translate(-6 0)">${hill}</g></g>${plants.map(([name, x, y, size]) => icon(name, x - 6, y, size)).join('')}`, { resolution: 1.5 })),
  ]
}

/** What the role of each gift does. */
function slogans(): Picture[] {
  const lines = { zi_schl_ph: ['一掌下去', '推回老家！'], zi_schl_lj: ['喷口泉水', '冲翻全场！'], zi_schl_ls: ['点点头', '就掉星星！'] }
  // The key is the end of the picture's path, so renaming one changes where its slogan is found.
  // Both lines turn together around the middle of the picture, 150 and 70.
  return Object.entries(lines).map(([name, [first, second]]) => picture(
    FirstRechargeDescPath + name,
    drawing(300, 140, `<g transform="rotate(-6 150 70)">${text(first!, 140, 56, 48, { fill: c.white, edge: c.ink, line: 6 })}${text(second!, 158, 116, 50, { fill: '#ffe14d', edge: c.ink, line: 6 })}</g>`),
  ))
}

function moons(): Picture[] {
  return [
    picture('offer/moon_small', figure('first-quarter-moon-face', 150)),
    layered('offer/moon_big', 160, 190, [fitted(figure('full-moon-face', 150), 5, 38, 150, 150), fitted(figure('crown', 84), 38, 0, 84, 66)]),
  ]
}

/** The pig with the slot in its head, and what falls into it. */
function piggyBank(): Picture[] {
  const slot = drawing(180, 44, box(0, 0, 180, 44, 22, { fill: '#ff9fd0', edge: '#c94f8f', line: 5 }) + box(24, 14, 132, 16, 8, { fill: '#6b1f45' }))
  // A pile without gaps, from its back to its front.
  const gems = [-24, 9, -9, 24].map((turn) => drawing(104, 104, rimmed(icon('gem-stone', 6, 6, 92, { turn }), '#1d5fae', 1.6), { resolution: 1.5 }))
  const rows = [[2, 96], [4, 118], [6, 142], [7, 168], [8, 196], [9, 226]] as const
  const heap = rows.flatMap(([count, floor], row) => Array.from({ length: count }, (_, i) => {
    // Centres a row on 300 whatever its count: nine gems run from 52 to 548, and as each is 104
    // wide they fill exactly 0 to 600.
    const x = 300 + (i - (count - 1) / 2) * 62
    // Steps of three through four turned gems give neighbours different turns. The last term
    // lowers gems towards the sides, by about 15 for the outermost of the front row, so the pile
    // is rounded.
    return layer(gems[(i * 3 + row) % 4], x - 52, floor - 104 + Math.abs(x - 300) * 0.06)
  }))
  const glow = drawing(600, 600, `<defs>${halo('light', '#ffd9f0', 0.9, 0.5)}</defs>` + circle(300, 300, 300, { fill: 'url(#light)' }), { resolution: 0.5 })
  return [
    picture('offer/glow', glow),
    layered('offer/piggy', 460, 480, [fitted(figure('pig-face', 460, { resolution: 1.5 }), 0, 20, 460, 460), layer(slot, 140, 20)]),
    layered('offer/gems', 600, 240, heap),
  ]
}

/** Grounds of the month cards. */
function grounds(): Picture[] {
  const colors = { small: ['#7cc7ff', '#3f8df0', '#2157a8'], big: ['#c98bff', '#8a48e6', '#4f2199'] } as const
  return Object.entries(colors).map(([name, [top, bottom, edge]]) => picture(`offer/card_${name}`, drawing(120, 120,
    `<defs>${gradient('face', top, bottom)}</defs>` + box(0, 0, 120, 120, 30, { fill: mixed(edge, '#000000', 0.15) }) + box(4, 4, 112, 104, 26, { fill: 'url(#face)' }) + box(24, 12, 72, 6, 3, { fill: c.white, opacity: 0.5 })), [36, 36, 36, 40]))
}

export function offerPictures(): Picture[] {
  return [...scenes(), ...slogans(), ...moons(), ...piggyBank(), ...grounds()]
}
