import { box, drawing, figure, fitted, gradient, layer, layered, path, type Drawing, type Layer, type Picture } from '../draw'
import { mixed } from '../palette'
import { cloud } from './login'

// The lands behind the boards. Places count as on a screen of 720 × 1440: x from its middle, y from its upper edge; what
// lies further out is seen on tablets and on long phones. The monsters come down from the hills through the middle, and
// the hero stands at 1180: there the land stays calm.

/** A figure or a drawing on the land: x of its middle, the floor below it, the size of the box that it fits into. */
type Thing = readonly [looks: string | Drawing, x: number, floor: number, size: number]

interface Landscape {
  sky: readonly string[]
  /** From far to near; the ground begins in the colour of the last ones. */
  hills: readonly [far: string, middle: string, near: string]
  /** From the horizon down. */
  ground: readonly string[]
  /** Every other square. */
  square: string
  /** The way to the hero's place: face and edge. */
  way: readonly [face: string, edge: string]
  things: readonly Thing[]
  /** What grows beside the screen of a phone. */
  wild: readonly [large: string, small: string, flower: string]
}

/** The widest window is a square. */
const width = 1536
const height = 2048
const horizon = 204

function place(x: number, y: number): readonly [number, number] {
  return [width / 2 + x, height / 2 - 720 + y]
}

function at(drawing: Drawing, x: number, y: number, scale = 1): Layer {
  return layer(drawing, ...place(x, y), scale)
}

/** Colours from top to bottom, as wide as the land. */
function bands(from: number, to: number, colors: readonly string[]): Layer {
  const step = 32
  const rows = Math.ceil((to - from) / step)
  return at(drawing(width / step, rows, `<defs>${gradient('air', ...colors)}</defs><rect width="${width / step}" height="${rows}" fill="url(#air)"/>`, { resolution: 1, solid: true }), -width / 2, from, step)
}

function hill(color: string, crest: string): Drawing {
  return drawing(480, 110, `<defs>${gradient('slope', crest, color)}</defs><ellipse cx="240" cy="128" rx="238" ry="126" fill="url(#slope)"/>`, { resolution: 1 })
}

/** Middle, height and width of each hill in a row. */
function range(picture: Drawing, hills: readonly (readonly [x: number, top: number, size: number])[]): Layer[] {
  return hills.map(([x, top, size]) => at(picture, x - picture.width * size / 2, top, size))
}

/** Squares of a mown lawn, which the distance swallows. */
function lawn(color: string): Layer {
  const [columns, rows] = [12, 12]
  const squares = Array.from({ length: columns * rows }, (_, index) => [index % columns, Math.floor(index / columns)] as const)
    .filter(([column, row]) => (column + row) % 2 === 1)
    .map(([column, row]) => `<rect x="${column * 36}" y="${row * 32}" width="36" height="32" fill="${color}" fill-opacity="${Math.min(1, row / 4)}"/>`)
  return at(drawing(columns * 36, rows * 32, squares.join(''), { resolution: 1, solid: true }), -columns * 72, 224, 4)
}

/** From the board down to the hero's place, and on to the lower edge. */
function wayOf([face, edge]: Landscape['way']): Layer[] {
  const lines = { fill: 'url(#way)', edge, line: 5 }
  const colors = `<defs>${gradient('way', mixed(face, '#ffffff', 0.15), face)}</defs>`
  const pebbles = [[150, 110, 20], [112, 150, 18], [196, 188, 22], [96, 206, 14], [172, 236, 13], [130, 300, 15]] as const
  const yard = path('M104 -8C104 60 70 76 40 106C-14 160 -10 222 44 264C82 292 84 310 84 360H214C214 310 216 292 254 264C308 222 312 160 258 106C228 76 190 60 190 -8Z', lines)
    + pebbles.map(([x, y, radius]) => `<ellipse cx="${x}" cy="${y}" rx="${radius}" ry="${radius * 0.36}" fill="${edge}" fill-opacity=".55"/>`).join('')
  const lane = path('M2 -8V240H132V-8Z', { ...lines, fill: face }) + `<ellipse cx="84" cy="90" rx="16" ry="6" fill="${edge}" fill-opacity=".55"/>`
  const piece = drawing(134, 230, lane, { resolution: 1.25 })
  return [at(piece, -67, 1548), at(piece, -67, 1322), at(drawing(298, 340, colors + yard, { resolution: 1.25 }), -149, 990)]
}

const fencePosts = [10, 41, 72, 103, 134, 165, 196]
const fence = drawing(217, 62, [18, 38].map((y) => box(0, y, 217, 9, 3, { fill: '#f3e3cf', edge: '#c68d5b', line: 2 })).join('')
  + fencePosts.map((x) => path(`M${x} 14L${x + 9} 3L${x + 18} 14V58H${x}Z`, { fill: '#fff7ea', edge: '#c68d5b', line: 2.5 })).join(''), { resolution: 1.5 })

const bed = drawing(190, 46, box(0, 6, 190, 40, 16, { fill: '#7d4a26' }) + box(0, 2, 190, 36, 15, { fill: '#a8673a' }) + path('M18 14H172M18 25H172', { fill: 'none', edge: '#8f5530', line: 3 }), { resolution: 1.5 })

const pond = drawing(190, 96, `<defs>${gradient('water', '#a8ecff', '#5fc3ee')}</defs><ellipse cx="95" cy="48" rx="94" ry="47" fill="#5aa64b"/><ellipse cx="95" cy="46" rx="87" ry="41" fill="url(#water)"/>`
  + path('M40 36H84M104 62H150M60 70H80', { fill: 'none', edge: '#dff8ff', line: 4 }), { resolution: 1.25 })

/** The same as on the island of the hall. */
const house = figure('house-with-garden', 196, { resolution: 1.5 })

const shade = drawing(80, 20, '<ellipse cx="40" cy="10" rx="40" ry="10" fill="#20351a" fill-opacity=".16"/>', { resolution: 1 })

function standing([looks, x, floor, size]: Thing): Layer[] {
  const [left, top] = place(x - size / 2, floor - size)
  const thing = fitted(typeof looks === 'string' ? figure(looks, /tree/.test(looks) ? 90 : 44) : looks, left, top, size, size, { floor: true })
  return typeof looks === 'string' && size > 50 ? [at(shade, x - size * 0.42, floor - size * 0.12, size / 95), thing] : [thing]
}

/** Groups of trees on both sides: x, floor and size of the largest one. */
const groves = [[470, 296, 104], [630, 270, 84], [560, 520, 120], [500, 800, 130], [660, 960, 130], [540, 1084, 96], [560, 1330, 150]] as const

function wilderness([large, small, flower]: Landscape['wild']): Thing[] {
  return groves.flatMap(([x, floor, size], index) => [-1, 1].flatMap((side): Thing[] => {
    const middle = side * x + (index % 2 ? 0 : 24)
    return [
      [small, middle - size * 0.62, floor - 10, size * 0.72],
      [large, middle, floor, size],
      [flower, middle + size * 0.5, floor + size * 0.2, size * 0.36],
    ]
  }))
}

function layersOf({ sky, hills, ground, square, way, things, wild }: Landscape): Layer[] {
  const [far, middle, near] = hills
  const nearest = ground[0]!
  const clouds = [[-250, 116, 0.5], [30, 96, 0.36], [236, 120, 0.56], [-560, 80, 0.8], [600, 60, 0.9], [-130, -60, 0.8], [180, -130, 0.6]] as const
  return [
    bands(-320, horizon, sky),
    ...clouds.map(([x, y, size]) => at(cloud, x - 90 * size, y - 45 * size, size)),
    ...range(hill(far, mixed(far, '#ffffff', 0.2)), [[-480, 124, 1.5], [40, 130, 1.4], [420, 134, 1.3], [780, 110, 1.6]]),
    ...range(hill(middle, mixed(middle, '#ffffff', 0.15)), [[-640, 150, 1.3], [-250, 150, 1.2], [250, 146, 1.3], [720, 150, 1.2]]),
    ...range(hill(nearest, near), [[-560, 174, 1.6], [-60, 180, 1.9], [540, 172, 1.7]]),
    bands(horizon, horizon + 1568, ground),
    lawn(square),
    ...wayOf(way),
    ...[...wilderness(wild), ...things].flatMap(standing),
  ]
}

/** A fence that leaves the way free. */
const fences = [-1, 1].flatMap((side) => [244, 461, 678].map((x): Thing => [fence, side * x, 1116, 217]))

const farm: Landscape = {
  sky: ['#6cc7f7', '#6cc7f7', '#8fd6fa', '#c9eefc', '#effbfd'],
  hills: ['#bfe6c6', '#a9dcae', '#a8df92'],
  ground: ['#a0da89', '#92d27d', '#8ccd77', '#84c56e', '#7cbd67'],
  square: '#00000008',
  way: ['#f1dcab', '#d8b87a'],
  things: [
    [house, -60, 192, 56], ['evergreen-tree', -212, 186, 36], ['evergreen-tree', -164, 188, 30], ['evergreen-tree', -124, 186, 26], ['evergreen-tree', 110, 188, 28], ['evergreen-tree', 152, 187, 34], ['evergreen-tree', 200, 186, 38],
    ['evergreen-tree', -254, 222, 74], ['evergreen-tree', 246, 222, 74], ['deciduous-tree', -322, 248, 110], ['deciduous-tree', 318, 246, 114], ['evergreen-tree', -362, 294, 80], ['evergreen-tree', 360, 290, 80],
    ['tulip', -290, 298, 40], ['blossom', -232, 258, 22], ['mushroom', 230, 254, 24], ['sunflower', 290, 298, 44],
    ['deciduous-tree', -330, 1074, 96], ['deciduous-tree', 312, 1078, 96], ['evergreen-tree', 364, 1082, 80],
    ...fences,
    [house, -256, 1258, 168], [bed, 252, 1186, 190], [bed, 266, 1248, 190],
    ['carrot', 180, 1160, 40], ['leafy-green', 228, 1160, 38], ['carrot', 276, 1160, 40], ['leafy-green', 322, 1160, 38],
    ['strawberry', 194, 1222, 34], ['tomato', 242, 1222, 34], ['strawberry', 290, 1222, 34], ['tomato', 336, 1222, 34],
    [pond, -330, 1384, 190], ['duck', -314, 1354, 46], ['tulip', -142, 1250, 36], ['herb', 140, 1270, 28], ['blossom', -300, 1416, 28],
    ['sheaf-of-rice', 310, 1358, 74], ['sunflower', 280, 1412, 50], ['tulip', 330, 1420, 44],
    ['deciduous-tree', -300, 1560, 130], ['sunflower', -200, 1540, 50], ['evergreen-tree', 300, 1560, 120], ['mushroom', 210, 1530, 40],
  ],
  wild: ['deciduous-tree', 'evergreen-tree', 'tulip'],
}

/** By the name of the stage's map. */
export const landscapes: Readonly<Record<string, Picture | undefined>> = Object.fromEntries(Object.entries({ map_01: farm }).map(([name, land]) => {
  return [name, layered(`RawAssets/UI/Stage/Map/${name}`, width, height, layersOf(land))]
}))
