import { StageMapImagePath } from '../../common/stages/StageConst'
import { drawing, figure, fitted, gradient, layer, layered, path, type Drawing, type Layer, type Picture } from '../draw'
import { mixed } from '../palette'
import { lands, moods, type Landscape, type Thing } from './lands'
import { cloudOf } from './login'

// The lands behind the boards. Places count as on a screen of 720 × 1440: x from its middle, y from its upper edge; what
// lies further out is seen on tablets and on long phones. The monsters come down from the hills through the middle, and
// the hero stands at 1180: there the land stays calm.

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

const shade = drawing(80, 20, '<ellipse cx="40" cy="10" rx="40" ry="10" fill="#1d2a3a" fill-opacity=".17"/>', { resolution: 1 })

function lying([looks, x, floor, size]: Thing): Layer {
  return grown(looks, ...place(x - size / 2, floor - size), size)
}

function grown(looks: Thing[0], left: number, top: number, size: number): Layer {
  // Trees of all sizes share a drawing.
  return fitted(typeof looks === 'string' ? figure(looks, size > 60 || looks.endsWith('tree') ? 90 : 44) : looks, left, top, size, size, { floor: true })
}

function standing(thing: Thing): Layer[] {
  const [, x, floor, size] = thing
  return size > 50 ? [at(shade, x - size * 0.42, floor - size * 0.12, size / 95), lying(thing)] : [lying(thing)]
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

function layersOf({ sky, clouds, heaven = [], hills, ground, square, way, behind, laid, things, wild }: Landscape): Layer[] {
  const [far, middle, near] = hills
  const cloud = cloudOf(clouds)
  const places = [[-250, 116, 0.5], [30, 96, 0.36], [236, 120, 0.56], [-560, 80, 0.8], [600, 60, 0.9], [-130, -60, 0.8], [180, -130, 0.6]] as const
  return [
    bands(-320, horizon, sky),
    ...heaven.map(lying),
    ...places.map(([x, y, size]) => at(cloud, x - 90 * size, y - 45 * size, size)),
    ...range(hill(far, mixed(far, '#ffffff', 0.2)), [[-480, 124, 1.5], [40, 130, 1.4], [420, 134, 1.3], [780, 110, 1.6]]),
    ...range(hill(middle, mixed(middle, '#ffffff', 0.15)), [[-640, 150, 1.3], [-250, 150, 1.2], [250, 146, 1.3], [720, 150, 1.2]]),
    ...range(hill(ground[0], near), [[-560, 174, 1.6], [-60, 180, 1.9], [540, 172, 1.7]]),
    bands(horizon, horizon + 1568, ground),
    lawn(square),
    ...wayOf(way),
    ...[...wilderness(wild), ...behind].flatMap(standing),
    ...laid.map(lying),
    ...things.flatMap(standing),
  ]
}

/** The hills that the hall looks out on. They are white: each land gives them its colours. */
function paleHills(): Picture[] {
  const slope = drawing(480, 110, '<ellipse cx="240" cy="128" rx="238" ry="126" fill="#fff"/>', { resolution: 1.5 })
  const row = (name: string, hills: readonly (readonly [x: number, top: number, size: number])[]) => {
    return layered(`hall/hills_${name}`, width, 230, hills.map(([x, top, size]) => layer(slope, width / 2 + x - 240 * size, top, size)))
  }
  return [
    row('far', [[-600, 34, 1.8], [-60, 0, 2], [470, 26, 1.8], [860, 50, 1.6]]),
    row('near', [[-720, 44, 1.7], [-260, 60, 1.6], [180, 20, 2], [700, 36, 1.9]]),
  ]
}

/** Middle, floor and size of the trees on them. */
const hillTrees = [[-500, 96, 60], [-430, 92, 84], [-300, 96, 62], [-200, 100, 44], [190, 66, 44], [268, 72, 62], [350, 74, 88], [430, 92, 58], [610, 70, 84]] as const

function treesOf({ wild: [large, small] }: Landscape): Layer[] {
  return hillTrees.map(([x, floor, size], index) => grown(index % 3 === 2 ? large : small, width / 2 + x - size / 2, floor - size, size))
}

export function landscapes(): Picture[] {
  return [
    ...paleHills(),
    ...Object.entries({ ...lands, sunset: lands['map_01'] }).map(([name, land]) => layered(`hall/trees/${name}`, width, 230, treesOf(land))),
    ...Object.entries(lands).map(([name, land]) => layered(StageMapImagePath + name, width, height, layersOf(land))),
    // Lie over a land of the same size.
    ...Object.entries(moods).map(([name, { light, things }]) => layered(`stage/mood/${name}`, width, height, [bands(-320, 1760, light), ...things.map(lying)])),
  ]
}
