/*
 * Draws everything the shop shows: boxes by level, stretching grounds, the stall, heaps of goods,
 * grounds of gifts, drawn cards and marks for days. Boxes are made of separate lid and trunk
 * drawings that share one set of colours; the same parts are stacked for a closed box, listed
 * alone as pictures, and shrunk to hold goods. Goods are lists of layers, and their order decides
 * what covers what. Gradients are found by id within one drawing, so each drawing has to carry its
 * own definitions. shopPictures collects the results, with paths either below "shop/" or built
 * from the imported prefixes.
 */
import { GiftImagePath } from '../../common/shop/GiftConst'
import { MallImagePath } from '../../common/shop/MallConst'
import { box, circle, drawing, figure, fitted, gradient, halo, icon, layer, layered, path, picture, star, type Drawing, type Layer, type Picture } from '../draw'
import { mixed, palette as c } from '../palette'

// The market stall: its boxes, panels and goods. What tables and screens do not name otherwise lies below "shop/".

interface Metal {
  /**
   * Upper and lower colour of the wood or metal itself, in the order in which paints passes them
   * to the gradient.
   */
  body: readonly [string, string]
  /**
   * Upper and lower colour of the straps, the rim and the ring of the lock.
   */
  band: readonly [string, string]
  edge: string
  gem: string
  /**
   * The lining of the open lid; its deeper part is this colour mixed with the edge.
   */
  inside: string
}

/** The boxes by their level. */
const metals: Readonly<Record<number, Metal>> = {
  1: { body: ['#c98a58', '#94603a'], band: ['#f0ad6c', '#c9743a'], edge: '#6b3d1c', gem: '#ffd0a0', inside: '#e8b98a' },
  2: { body: ['#66c3f5', '#2f8bd0'], band: ['#f2f7fb', '#b3c6d4'], edge: '#2a5d85', gem: '#c9f2ff', inside: '#bfe6fa' },
  3: { body: ['#c079f0', '#7b35b8'], band: ['#ffe680', '#ffb81f'], edge: '#53207f', gem: '#ff7a9c', inside: '#e2bdf7' },
  4: { body: ['#ff6b9b', '#d42a65'], band: ['#ffe680', '#ffb81f'], edge: '#7d1140', gem: '#9fe8ff', inside: '#ffc2d4' },
}

/**
 * Defines the ids "body" and "band" that the fills of trunk and both lids refer to. It has to be
 * part of the markup of each of them, or those fills would find nothing.
 */
const paints = ({ body, band }: Metal) => `<defs>${gradient('body', ...body)}${gradient('band', ...band)}</defs>`

/**
 * Two straps with a nail near each end, for a box 192 wide: their middles, 41 and 151, are both 55
 * from its middle. The caller's drawing must define "band". Nails sit 14 from the ends, so a strap
 * from 16 with a height of 82 has them at 30 and 84.
 */
function bands(y: number, height: number, edge: string): string {
  const stripe = (x: number) => `<rect x="${x}" y="${y}" width="22" height="${height}" fill="url(#band)" stroke="${edge}" stroke-width="4"/>`
  const nails = [y + 14, y + height - 14].flatMap((at) => [41, 151].map((x) => circle(x, at, 4, { fill: c.white, edge, line: 2 }))).join('')
  return stripe(30) + stripe(140) + nails
}

/** The lower part of a box, 192 wide, with its lock; the rim is its upper edge. */
function trunk(metal: Metal): Drawing {
  const { edge, gem } = metal
  // Order matters: the rim, from 4 to 26, hides the upper ends of the straps, which start at 16,
  // and the lock goes over both.
  return drawing(192, 104, paints(metal)
    + box(8, 12, 176, 90, 16, { fill: 'url(#body)', edge, line: 5 }) + bands(16, 82, edge)
    + box(2, 4, 188, 22, 9, { fill: 'url(#band)', edge, line: 5 })
    + circle(96, 32, 24, { fill: 'url(#band)', edge, line: 5 }) + circle(96, 32, 12, { fill: gem, edge, line: 4 }) + circle(92, 28, 3.5, { fill: c.white }))
}

/** The lid of an open box, seen from inside. */
function openLid(metal: Metal): Drawing {
  const { edge, inside } = metal
  // Shell, lining and recess are drawn from the outside in, and all three end at 113, where the
  // trunk covers them once the parts are stacked.
  return drawing(192, 116, paints(metal)
    + path('M14 113L4 34C4 14 18 4 38 4H154C174 4 188 14 188 34L178 113Z', { fill: 'url(#body)', edge, line: 5 })
    + path('M30 113L22 40C22 26 30 20 44 20H148C162 20 170 26 170 40L162 113Z', { fill: inside, edge, line: 4 })
    + path('M40 113L34 44C34 36 38 32 46 32H146C154 32 158 36 158 44L152 113Z', { fill: mixed(inside, edge, 0.35) }))
}

function closedLid(metal: Metal): Drawing {
  const { edge } = metal
  // The straps repeat the places used by bands, 30 to 52 and 140 to 162, so that they run on from
  // lid to trunk. Move them in both or in neither.
  return drawing(192, 78, paints(metal)
    + path('M8 75V50C8 18 28 4 52 4H140C164 4 184 18 184 50V75Z', { fill: 'url(#body)', edge, line: 5 })
    + path('M30 75V14H52V75ZM140 75V14H162V75Z', { fill: 'url(#band)', edge, line: 4 })
    + box(60, 13, 72, 9, 4.5, { fill: c.white, opacity: 0.4 }))
}

/**
 * The lid is 78 high and the trunk starts at 62, so they overlap by 16 and the trunk's rim hides
 * the lid's lower edge. 62 and the trunk's 104 make the 166 of the whole picture.
 */
const closedBox = (metal: Metal): Layer[] => [layer(closedLid(metal)), layer(trunk(metal), 0, 62)]

function boxPictures(): Picture[] {
  // Three pictures for each level: the whole closed box, the lid and the trunk. The single lid is
  // the open one, so it goes with the single trunk to show a box after opening.
  return Object.entries(metals).flatMap(([level, metal]) => [
    layered(`shop/box_${level}`, 192, 166, closedBox(metal)),
    picture(`shop/lid_${level}`, openLid(metal)),
    picture(`shop/trunk_${level}`, trunk(metal)),
  ])
}

/** Grounds that stretch, with a dark lower side. */
function panels(): Picture[] {
  const panel = (top: string, bottom: string, edge: string) => `<defs>${gradient('face', top, bottom)}</defs>`
    + box(0, 0, 96, 96, 28, { fill: edge }) + box(4, 4, 88, 80, 24, { fill: 'url(#face)' }) + box(20, 10, 56, 6, 3, { fill: c.white, opacity: 0.45 })
  const colors = {
    gold: ['#ffe08a', '#ffb93d', '#b5720f'], blue: ['#a6e0ff', '#5cb8f7', '#2064a5'], purple: ['#d3a3fb', '#9a5ce8', '#51288f'],
    green: ['#b4ea7e', '#7fce4c', '#3b7d1c'], night: ['#6a48cf', '#3c2492', '#1f1057'],
  } as const
  // The face ends at 84 of 96, which leaves 12 below against 4 elsewhere; the lower inset is 40
  // instead of 32 for that reason.
  return Object.entries(colors).map(([name, [top, bottom, edge]]) => picture(`shop/panel_${name}`, drawing(96, 96, panel(top, bottom, edge)), [32, 32, 32, 40]))
}

/** The roof and the walls of the stall. */
function stall(): Picture[] {
  // The gradient takes the dark colour first, so a scallop starts dark at the top and gets lighter
  // towards its round end.
  const scallop = (light: string, dark: string) => drawing(104, 84, `<defs>${gradient('face', dark, light)}</defs>`
    + path('M2 0H102V50C102 70 82 81 52 81S2 70 2 50Z', { fill: 'url(#face)', edge: mixed(dark, '#4a2a12', 0.35), line: 4 })
    + path('M12 52C16 64 32 71 52 71S88 64 92 52', { fill: 'none', edge: c.white, line: 4, opacity: 0 }))
  const wall = `<rect width="64" height="64" fill="${c.cream}"/>`
    + [0, 50].map((x) => `<rect x="${x}" width="14" height="64" fill="${c.wood}"/><rect x="${x + 3}" width="4" height="64" fill="${c.woodLight}"/>`).join('')
  // The wall's posts are 14 wide, so side insets of 16 keep them from being stretched with the
  // cream between them. The page's light box starts 2 lower than the dark one, which leaves a thin
  // dark line along its top.
  return [
    picture('shop/roof_red', scallop('#ff8474', '#e8503f')),
    picture('shop/roof_white', scallop('#fff9ea', '#efd9ae')),
    picture('shop/wall', drawing(64, 64, wall, { solid: true }), [16, 4, 16, 4]),
    picture('shop/page', drawing(72, 72, box(0, 0, 72, 72, 26, { fill: '#f1d9a8' }) + box(0, 2, 72, 70, 26, { fill: '#fae8bf' })), [30, 30, 30, 30]),
    // Leads to a title from its side.
    picture('shop/flourish', drawing(170, 24, `<rect y="10.500" width="146" height="3" rx="1.500" fill="${c.creamEdge}"/>` + path(star(156, 12, 12, 4, 4), { fill: c.orange }))),
  ]
}

// Goods

type Thing = readonly [name: string, x: number, floor: number, size: number]

/**
 * All places in the lists of goods are measured in this frame; the shadow takes its width from
 * here, and goods uses it for every finished picture.
 */
const goodSize = { width: 168, height: 128 } as const

/** Things on the ground, with their shadow. */
function heap(things: readonly Thing[], back: Layer[] = []): Layer[] {
  const shadow = drawing(goodSize.width, 30, `<defs>${halo('soft', '#6b4a1c', 0.5, 0.75)}</defs><ellipse cx="84" cy="15" rx="78" ry="14" fill="url(#soft)"/>`)
  // Shadow, then the sack or box behind, then the things, so a list must run from back to front. A
  // thing is placed by its middle and its lower edge: 84, 112 and a size of 92 put its upper left
  // corner at 38 and 20.
  return [layer(shadow, 0, 98), ...back, ...things.map(([name, x, floor, size]) => fitted(figure(name, size), x - size / 2, floor - size, size, size, { floor: true }))]
}

/**
 * A box with things in it, at 0.6 of its size. The trunk is the last layer, so whatever reaches
 * below its rim at about 58 seems to lie inside: a thing with floor 76 and size 46 shows from 30
 * to there. The level must be a key of metals, as the lids and the trunk take their colours apart
 * at once.
 */
function openBox(level: number, filling: readonly Thing[]): Layer[] {
  const metal = metals[level]
  return [
    layer(openLid(metal), 27, 2, 0.6),
    ...filling.map(([name, x, floor, size]) => fitted(figure(name, size), x - size / 2, floor - size, size, size, { floor: true })),
    layer(trunk(metal), 27, 56, 0.6),
  ]
}

/**
 * The tie is drawn last because it covers the gap between the neck, which ends at 24, and the
 * body, which starts at 26. Being 100 wide and placed at 34, the sack stands in the middle of the
 * frame, at 84.
 */
const sack = (color: string, dark: string): Layer => layer(drawing(100, 104, `<defs>${gradient('cloth', color, dark)}</defs>`
  + path('M34 26C10 44 2 66 6 84C9 98 24 101 50 101S91 98 94 84C98 66 90 44 66 26Z', { fill: 'url(#cloth)', edge: mixed(dark, '#1c1033', 0.45), line: 5 })
  + path('M32 24L24 6C34 10 40 3 50 3S66 10 76 6L68 24Z', { fill: 'url(#cloth)', edge: mixed(dark, '#1c1033', 0.45), line: 5 })
  + box(28, 20, 44, 12, 6, { fill: c.gold, edge: c.goldEdge, line: 3 })), 34, 12)

function goods(): Picture[] {
  const gem = 'gem-stone'
  // Keys are file names that get the prefix of the mall's images, so they must match what the
  // tables ask for. Places are tuned by hand: small things at the sides stand lower, at 118 or
  // 120, and so in front of the sack or box.
  const heaps: Record<string, Layer[]> = {
    img_shangcheng_shangpin_zuanshi_1: heap([[gem, 84, 112, 92]]),
    img_shangcheng_shangpin_zuanshi_2: heap([[gem, 50, 96, 66], [gem, 118, 96, 66], [gem, 84, 116, 74]]),
    img_shangcheng_shangpin_zuanshi_3: heap([[gem, 84, 68, 58], [gem, 40, 92, 58], [gem, 128, 92, 58], [gem, 62, 116, 60], [gem, 106, 116, 60]]),
    img_shangcheng_shangpin_zuanshi_4: heap([[gem, 84, 94, 46], [gem, 26, 118, 42], [gem, 142, 118, 42]], [sack('#6db6f5', '#2f74c4')]),
    img_shangcheng_shangpin_zuanshi_5: heap([[gem, 20, 120, 36], [gem, 148, 120, 36]], openBox(2, [[gem, 62, 70, 40], [gem, 106, 70, 40], [gem, 84, 76, 46]])),
    img_shangcheng_shangpin_zuanshi_6: heap([[gem, 18, 120, 40], [gem, 150, 120, 40]], openBox(3, [[gem, 84, 48, 40], [gem, 54, 68, 42], [gem, 114, 68, 42], [gem, 84, 76, 48]])),
    img_shangpin_jinbi_1: heap([['coin', 52, 96, 58], ['coin', 116, 96, 58], ['coin', 84, 114, 66]]),
    img_shangpin_jinbi_2: heap([['coin', 84, 92, 42], ['coin', 28, 118, 42], ['coin', 140, 118, 42]], [sack('#e0a868', '#b3713a')]),
    img_shangpin_jinbi_3: heap([['coin', 20, 120, 38], ['coin', 148, 120, 38]], openBox(1, [['coin', 84, 46, 38], ['coin', 54, 68, 42], ['coin', 114, 68, 42], ['coin', 84, 76, 46]])),
    icon_shangcheng_item_2: heap([['jar', 44, 110, 72], ['jar', 124, 110, 72], ['jar', 84, 118, 84], ['sun-with-face', 84, 110, 42]]),
    icon_shangcheng_item_3: [...heap([]), layer(drawing(100, 100, icon('salt', 10, 0, 78, { tint: 'gold', turn: 130 })), 30, 4), fitted(figure('sparkles', 70), 70, 56, 62, 62)],
  }
  return Object.entries(heaps).map(([name, layers]) => layered(MallImagePath + name, goodSize.width, goodSize.height, layers))
}

/** What gifts lie on: three looks for the shop, for the activities and for the fruit machine. */
function giftLooks(): Picture[] {
  const colors = [['#bfe6ff', '#74bdf5', '#194186'], ['#ffd2ae', '#ff9d72', '#862d19'], ['#ffedb0', '#ffc552', '#863f19']] as const
  const ground = (top: string, bottom: string, edge: string, pattern: string) => `<defs>${gradient('face', top, bottom)}</defs>`
    + box(0, 0, 660, 196, 30, { fill: mixed(bottom, edge, 0.75) }) + box(4, 4, 652, 182, 26, { fill: 'url(#face)' })
    + `<g opacity=".22">${pattern}</g>` + box(28, 12, 604, 7, 3.5, { fill: c.white, opacity: 0.5 })
  const sparks = [[60, 40, 22], [600, 150, 26], [470, 44, 16], [330, 160, 14], [170, 150, 18]].map(([x, y, size]) => path(star(x!, y!, size!, size! / 3, 4), { fill: c.white })).join('')
  // Sixteen dots from 30 to 630, at 130 and 60 in turn, which makes a zigzag over the whole width.
  const dots = Array.from({ length: 16 }, (_, i) => circle(30 + i * 40, i % 2 ? 60 : 130, 12, { fill: c.white })).join('')
  // Each stripe is 36 wide and leans 80 to the right on its way up, as far as the next one starts,
  // so the slanted gaps are all 44 wide. Their ends, 6 and 184, stay within the height of the
  // face.
  const stripes = Array.from({ length: 9 }, (_, i) => `<path d="M${i * 80 - 20} 184L${i * 80 + 60} 6H${i * 80 + 96}L${i * 80 + 16} 184Z" fill="#fff"/>`).join('')
  // Each colour yields three grounds, one pattern for each folder, and one ground for awards in
  // the folder of activities. Numbers in the names start at 1, so the order of the colours decides
  // which name gets which.
  return colors.flatMap(([top, bottom, edge], i) => [
    ...([[GiftImagePath.shop, sparks], [GiftImagePath.activity, dots], [GiftImagePath.fruitMachine, stripes]] as const).map(([folder, pattern]) => {
      return picture(`${folder}img_gift_${i + 1}`, drawing(660, 196, ground(top, bottom, edge, pattern), { resolution: 1.5 }))
    }),
    picture(`${GiftImagePath.activity}img_award_${i + 1}`, drawing(72, 72, box(0, 0, 72, 72, 20, { fill: mixed(bottom, edge, 0.5), opacity: 0.3 }) + box(0, 3, 72, 69, 20, { fill: c.white, opacity: 0.5 })), [26, 26, 26, 26]),
  ])
}

// Drawn cards

function cards(): Picture[] {
  // The light box is 194 high, which leaves 6 of the dark one below it. The round emblem is
  // centred on that box, at 97, and its paw of 48 starts at 56 and 73 to share this centre.
  const back = `<defs>${gradient('face', '#4f9bf0', '#2a62c4')}</defs>` + box(0, 0, 160, 200, 24, { fill: '#9a6a1e' })
    + box(0, 0, 160, 194, 24, { fill: '#e0b465' }) + box(9, 9, 142, 176, 16, { fill: 'url(#face)', edge: '#1d458f', line: 4 })
    + `<g opacity=".18">${[[30, 34], [106, 30], [66, 56], [24, 138], [112, 142], [70, 160]].map(([x, y]) => icon('paw-prints', x!, y!, 24, { tint: 'white' })).join('')}</g>`
    + circle(80, 97, 38, { fill: '#fff0d0', edge: '#d9962e', line: 6 }) + icon('paw-prints', 56, 73, 48, { tint: 'copper' })
  // Neither box has a fill, so the card's content shows through the middle. The bright line of 8
  // goes over the dark one of 14 and must come second.
  const frame = (light: string, dark: string) => `<defs>${gradient('face', light, dark)}</defs>` + box(0, 0, 96, 96, 30, { fill: 'none', edge: mixed(dark, '#1c1033', 0.4), line: 14 })
    + box(3, 3, 90, 90, 27, { fill: 'none', edge: 'url(#face)', line: 8 })
  return [
    picture('shop/card_back', drawing(160, 200, back)),
    picture('shop/card_frame_2', drawing(96, 96, frame('#d9f6ff', '#35a8f5')), [34, 34, 34, 34]),
    picture('shop/card_frame_4', drawing(96, 96, frame('#ffe3ff', '#b04df0')), [34, 34, 34, 34]),
  ]
}

/** The days of a month with a purchase. */
function track(): Picture[] {
  const hexagon = (face: string, edge: string) => drawing(40, 44, path('M20 3L37 12V32L20 41L3 32V12Z', { fill: face, edge, line: 4 }))
  return [picture('shop/day_on', hexagon('#ffd24a', '#a8660a')), picture('shop/day_off', hexagon('#b9ab98', '#84755f'))]
}

export function shopPictures(): Picture[] {
  // The key is the name below "shop/" and the value the name of the figure drawn for it.
  const periods = { day: 'sun-with-face', week: 'last-quarter-moon-face', month: 'full-moon-face' }
  return [
    ...boxPictures(), ...panels(), ...stall(), ...goods(), ...giftLooks(), ...cards(), ...track(),
    ...Object.entries(periods).map(([name, shown]) => picture(`shop/${name}`, figure(shown, 52))),
  ]
}
