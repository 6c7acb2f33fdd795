/*
 * Draws the screens of the other modes: the cards to choose from, the tower, the place of the
 * daily boss, the village of the world boss and a meadow. Figures are listed as plain tuples of
 * name, middle, foot and size, which standing turns into layers, while the land behind them is SVG
 * text. modeScreenPictures joins the groups into one list. Several functions reuse the same SVG
 * ids, so their texts must not be merged into one drawing without renaming them.
 */
import { box, circle, drawing, figure, fitted, gradient, layer, layered, path, picture, star, type Drawing, type Layer, type Picture, type Tint } from '../draw'
import { mixed, palette as c } from '../palette'

// The screens of the modes besides the main stages. All of it lies below "mode/".

type Thing = readonly [name: string, x: number, floor: number, size: number, tint?: Tint]

function standing([name, x, floor, size, tint]: Thing): Layer {
  // The tint is spread in only when there is one, so figure gets no tint key at all otherwise. The
  // foot stays put when the size changes: 62, 224 and 84 give the corner 20 and 140.
  return fitted(figure(name, size, { resolution: 1.5, ...(tint && { tint }) }), x - size / 2, floor - size, size, size, { floor: true })
}

/** Beams of light from one point, within a box. */
function rays(x: number, y: number, length: number, count: number): string {
  // Half the width of a beam and its gap together: the full circle holds count beams and as many
  // gaps. With 14 both are about 12.9 degrees wide.
  const step = Math.PI / count
  return Array.from({ length: count }, (_, index) => {
    // Beam 0 lies between 0 and 1 steps, beam 1 between 2 and 3, which leaves the odd steps open.
    // Nothing is cut here; the caller has to clip the ends.
    const corners = [2 * index * step, (2 * index + 1) * step].map((angle) => `${x + Math.cos(angle) * length} ${y + Math.sin(angle) * length}`)
    return `<path d="M${x} ${y}L${corners.join('L')}Z" fill="#fff" opacity=".16"/>`
  }).join('')
}

/** The modes by their stage types: sky, hill and what stands there. The monster comes to the right of the middle. */
const cards: Readonly<Record<number, { sky: readonly [string, string]; hill: string; things: readonly Thing[] }>> = {
  3: { sky: ['#ffb733', '#ffe08a'], hill: '#e8a53a', things: [['money-bag', 62, 224, 84], ['coin', 110, 238, 46], ['coin', 300, 236, 44]] },
  4: { sky: ['#7fd0f7', '#d3f2ff'], hill: '#8fd07a', things: [['sun-with-face', 56, 182, 84], ['sunflower', 92, 230, 62], ['sunflower', 302, 230, 52]] },
  5: { sky: ['#d98be8', '#f8d3f5'], hill: '#b778cf', things: [['sparkles', 62, 176, 74], ['crystal-ball', 92, 230, 66], ['sparkles', 302, 220, 40]] },
  6: { sky: ['#6d5bb0', '#9c86d6'], hill: '#564887', things: [['candle', 130, 236, 50], ['candle', 306, 236, 50]] },
  7: { sky: ['#8dbdf7', '#c9e4ff'], hill: '#8cc9a0', things: [['castle', 78, 232, 136], ['evergreen-tree', 304, 232, 60]] },
  8: { sky: ['#ff8a5c', '#ffc08a'], hill: '#8d4566', things: [['volcano', 76, 232, 130], ['fire', 306, 226, 48]] },
}

const width = 332
/**
 * Both are the size of a card. The land's clip, its sky and the white line have their numbers
 * written out, so they must be changed along with these.
 */
const height = 338

function cardOf(type: string): Picture {
  // The type arrives as text because it is a key from Object.keys. A type without an entry in
  // cards would throw right here.
  const { sky: [top, bottom], hill, things } = cards[Number(type)]
  const dark = mixed(hill, '#1d1030', 0.55)
  // The rays start at 206 and 168, right of the middle. Their length of 360 exceeds the 267 or so
  // to the farthest corner, so no beam ends inside the card.
  const land = `<clipPath id="inside"><rect x="5" y="5" width="322" height="322" rx="25"/></clipPath><defs>${gradient('sky', top, bottom)}${gradient('hill', mixed(hill, '#ffffff', 0.12), mixed(hill, '#1d1030', 0.12))}</defs>`
    + box(0, 8, width, height - 8, 30, { fill: dark })
    + box(0, 0, width, height - 8, 30, { fill: dark })
    + `<g clip-path="url(#inside)"><rect width="332" height="338" fill="url(#sky)"/>${rays(206, 168, 360, 14)}<path d="M0 236C80 196 240 190 332 232V340H0Z" fill="url(#hill)"/></g>`
  const line = box(5, 5, 322, 320, 25, { fill: 'none', edge: c.white, line: 3 })
  // Only card 6 gets the gate, placed between the land and the things. It spans 16 to 120, and the
  // left candle, from 105 to 155, stands in front of its side. The line comes last and runs over
  // everything.
  return layered(`mode/card_${type}`, width, height, [
    layer(drawing(width, height, land, { resolution: 1.5 })),
    ...(type === '6' ? [layer(gate(), 16, 92)] : []),
    ...things.map(standing),
    layer(drawing(width, height, line, { resolution: 1.5 })),
  ])
}

/** A dark entrance with steps that lead down. */
function gate(): Drawing {
  // A larger inset moves the sides and the top inwards but keeps the foot at 150, so nested arches
  // stand on the same ground.
  const arch = (inset: number) => `M${inset} 150V${52}C${inset} ${22 + inset / 2} ${26 + inset / 2} ${inset} 52 ${inset}S${104 - inset} ${22 + inset / 2} ${104 - inset} 52V150Z`
  // The steps widen towards the viewer around the middle of 52: the top one spans 30 to 74, the
  // lowest 20 to 84, still inside the opening from 15 to 89.
  const steps = [104, 118, 132].map((y, index) => box(30 - index * 5, y, 44 + index * 10, 7, 3, { fill: '#8d79c9' })).join('')
  return drawing(104, 152, `<path d="${arch(0)}" fill="#2c2150"/><path d="${arch(5)}" fill="#b4a2ea"/><path d="${arch(15)}" fill="#2c2150"/>${steps}`, { resolution: 1.5 })
}

/** One floor of the tower: 640 wide, with a ledge over it and a niche on the left. */
const floorSize = [640, 196] as const

function towerFloor([stone, line, niche]: readonly [stone: string, line: string, niche: string], things: readonly Layer[] = []): readonly Layer[] {
  // These hide the card's width and height of the same names for the rest of the function.
  const [width, height] = floorSize
  const light = mixed(stone, '#ffffff', 0.3)
  const bricks = [0, 1, 2, 3].flatMap((row) => Array.from({ length: 9 }, (_, column) => {
    const x = 22 + column * 78 - (row % 2) * 39
    // Bricks are cut by arithmetic, without a clip: the first of an odd row would start at -17 and
    // is kept from 22 to 61.
    const [from, to] = [Math.max(22, x), Math.min(width - 22, x + 78)]
    // The ninth brick of an even row starts at 646, beyond the wall's end at 618. Without this
    // check it would get a negative width.
    if (to <= from) return ''
    // Four rows of 49 make exactly the 196 of a floor, so the bricks leave no gap at its lower
    // edge.
    return `<rect x="${from}" y="${row * 49}" width="${to - from}" height="49" fill="${(row * 5 + column * 3) % 7 === 0 ? light : stone}" stroke="${line}" stroke-opacity=".28" stroke-width="3"/>`
  })).join('')
  const arch = (inset: number, fill: string) => `<path d="M${34 + inset} 190V${96}C${34 + inset} ${34 + inset} ${80 + inset / 2} ${16 + inset} 123 ${16 + inset}S${212 - inset} ${34 + inset} ${212 - inset} 96V190Z" fill="${fill}"/>`
  // Bricks come first, then the posts over their cut ends at 22 and 618, then the niche, and the
  // ledge on top of it all.
  const wall = `<defs>${gradient('niche', mixed(niche, '#000000', 0.2), niche)}</defs>${bricks}`
    + `<rect x="20" width="8" height="196" fill="${line}"/><rect x="612" width="8" height="196" fill="${line}"/>`
    + arch(0, line) + arch(5, light) + arch(13, 'url(#niche)')
    + box(2, 0, 636, 20, 10, { fill: light, edge: line, line: 4 })
  return [layer(drawing(width, height, wall, { resolution: 1.25 })), ...things]
}

function towerPictures(): Picture[] {
  const floor = (name: string, layers: readonly Layer[]) => layered(`mode/tower_${name}`, ...floorSize, layers)
  // Six battlements, 105 apart, reach from 24 to 617. They are 60 high and the wall starts at 40,
  // so it has to be painted after them to cover their feet.
  const roof = `<defs>${gradient('wall', '#a79bd0', '#9085bd')}</defs>`
    + [0, 1, 2, 3, 4, 5].map((index) => box(24 + index * 105, 0, 68, 60, 8, { fill: 'url(#wall)', edge: '#554a86', line: 5 })).join('')
    + box(20, 40, 600, 90, 6, { fill: 'url(#wall)', edge: '#554a86', line: 5 })
  // The three floors differ only in colours, apart from the flag, which stands in the niche of the
  // cleared one. The mist is full down to 45 percent, 108 of its 240, and fades to nothing at the
  // foot.
  return [
    floor('locked', towerFloor(['#9d91c9', '#554a86', '#4f4585'])),
    floor('current', towerFloor(['#f3d7a8', '#8a5a2b', '#c98a4a'])),
    floor('cleared', towerFloor(['#cfe3b4', '#6f9350', '#87a867'], [fitted(figure('triangular-flag', 120), 62, 58, 120, 120, { floor: true })])),
    picture('mode/tower_shade', drawing(154, 166, `<path d="M0 166V72C0 24 36 0 77 0S154 24 154 72V166Z" fill="#4a3f80" opacity=".5"/>`)),
    picture('mode/tower_roof', drawing(640, 130, roof, { resolution: 1.25 })),
    // Lies over what passes behind the status bar, in the colour of the sky.
    picture('mode/mist', drawing(8, 240, '<defs><linearGradient id="mist" x1="0" y1="0" x2="0" y2="1"><stop offset=".45" stop-color="#fff"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient></defs><rect width="8" height="240" fill="url(#mist)"/>', { resolution: 1, solid: true })),
    picture('mode/night', drawing(8, 512, `<defs>${gradient('sky', '#2f3f86', '#3f6cc0', '#6fb2ee', '#a9dcfb')}</defs><rect width="8" height="512" fill="url(#sky)"/>`, { resolution: 1, solid: true })),
  ]
}

/** The place of the boss of the day: its sky, and the cards of its tasks. */
function bossPictures(): Picture[] {
  const burst = path(star(50, 50, 50, 33, 12), { fill: '#ff4f6d', edge: '#b81f4b', line: 3 })
  // Left unfilled so that an element stays visible beneath it. The burst and the ring are filled
  // and would cover one.
  const ban = circle(50, 50, 46, { fill: 'none', edge: c.redDark, line: 13 }) + path('M20 20L80 80', { fill: 'none', edge: c.redDark, line: 13 })
  const ring = circle(50, 50, 46, { fill: '#fff3c4', edge: c.gold, line: 7 })
  // Ready, done and open cards share this shape, so a task can change its state without its card
  // changing size.
  const card = (face: string, edge: string, dark: string) => drawing(96, 96, box(0, 4, 96, 92, 22, { fill: dark }) + box(0, 0, 96, 90, 22, { fill: face, edge, line: 5 }))
  return [
    picture('mode/task', card(c.cream, '#a9642f', '#7a431b'), [30, 30, 30, 34]),
    picture('mode/task_ready', card('#ffeeb0', '#ffb01f', '#c2740a'), [30, 30, 30, 34]),
    picture('mode/task_done', card('#d9cbb0', '#a89878', '#857758'), [30, 30, 30, 34]),
    // Behind or over the element that a task asks for.
    picture('mode/task_with', drawing(100, 100, ring)),
    picture('mode/task_damage', drawing(100, 100, burst)),
    picture('mode/task_without', drawing(100, 100, ban)),
    picture('mode/task_win', figure('trophy', 90)),
  ]
}

/** A little wider than the widest window. */
const landWidth = 1460

/** The village that the world boss wants to have. */
function villagePictures(): Picture[] {
  // Nothing stands between about 598 and 867, so the top of the hill, at 730, stays free. Where
  // figures overlap, the later one is in front.
  const things: readonly Thing[] = [
    ['evergreen-tree', 392, 122, 62], ['evergreen-tree', 430, 126, 76], ['deciduous-tree', 472, 128, 60], ['house-with-garden', 502, 150, 104], ['deciduous-tree', 570, 132, 56],
    ['evergreen-tree', 898, 132, 62], ['house-with-garden', 966, 144, 96], ['evergreen-tree', 1034, 128, 76], ['evergreen-tree', 1076, 126, 60],
    ['deciduous-tree', 62, 132, 70], ['evergreen-tree', 118, 128, 58], ['evergreen-tree', 250, 130, 80], ['deciduous-tree', 320, 128, 74],
    ['deciduous-tree', 1140, 132, 80], ['evergreen-tree', 1220, 134, 70], ['evergreen-tree', 1348, 128, 66], ['deciduous-tree', 1404, 134, 76],
  ]
  // Left open on purpose: the fill closes it along the foot, while the white line follows only the
  // top. Its 1460 is landWidth written out, as in the mountains, so all three have to change
  // together.
  const crest = 'M0 116C230 92 490 74 730 70S1230 92 1460 116'
  const hill = `<defs>${gradient('hill', '#a2dd86', '#8fd07a')}</defs><path d="${crest}V220H0Z" fill="url(#hill)"/><path d="${crest}" fill="none" stroke="#fff" stroke-opacity=".35" stroke-width="4"/>`
  const mountains = '<path d="M0 120L40 70L130 206L260 96L340 160L460 40L600 190L690 120L810 200L930 90L1030 170L1170 30L1330 200L1430 84L1460 120V260H0Z" fill="#5b2f66" opacity=".75"/>'
  return [
    picture('mode/dusk', drawing(8, 512, `<defs>${gradient('sky', '#3b2668', '#7a3477', '#c04a6d', '#f0785f')}</defs><rect width="8" height="512" fill="url(#sky)"/>`, { resolution: 1, solid: true })),
    picture('mode/mountains', drawing(landWidth, 260, mountains, { resolution: 1 })),
    layered('mode/village', landWidth, 220, [layer(drawing(landWidth, 220, hill, { resolution: 1 })), ...things.map(standing)]),
    picture('mode/fire', figure('fire', 60)),
    // Around the life of all players' boss.
    picture('mode/gold_frame', drawing(64, 64, box(0, 0, 64, 64, 24, { fill: c.goldEdge }) + box(2.5, 2.5, 59, 59, 21.5, { fill: '#ffe27a' }), { resolution: 2 }), [28, 28, 28, 28]),
  ]
}

/**
 * Object.keys lists whole-number keys in rising order, so the cards come out as 3 to 8 however the
 * table is sorted.
 */
export function modeScreenPictures(): Picture[] {
  // Around what is to be done now.
  const now = drawing(96, 96, box(0, 0, 96, 96, 36, { fill: 'none', edge: c.white, line: 12 }) + box(2, 2, 92, 92, 34, { fill: 'none', edge: '#ffb01f', line: 8 }))
  // The feet lie between 96 and 112 in a strip 116 high, which keeps the row from looking as if
  // drawn along a ruler.
  const meadow: readonly Thing[] = [
    ['evergreen-tree', 40, 104, 92], ['deciduous-tree', 112, 108, 96], ['tulip', 176, 112, 40], ['evergreen-tree', 232, 96, 70], ['mushroom', 284, 112, 36],
    ['sunflower', 340, 108, 66], ['rock', 392, 112, 40], ['evergreen-tree', 462, 106, 94], ['blossom', 520, 112, 26],
  ]
  return [...Object.keys(cards).map(cardOf), layered('mode/meadow', 540, 116, meadow.map(standing)), picture('mode/now', now, [40, 40, 40, 40]), ...towerPictures(), ...bossPictures(), ...villagePictures()]
}
