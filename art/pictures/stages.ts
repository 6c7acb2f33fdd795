/*
 * Draws what a stage is made of, apart from landscapes and islands, which come from their own
 * modules and are joined in stagePictures. Boards and their cells are recoloured from one shape by
 * the scenes table, so a new map needs an entry there and no new drawing. Special cells are
 * stacked from layers: a blocker's look is defined once and used both on a cell and alone.
 * screenGround stands apart and returns a single picture, which is not in the list of
 * stagePictures.
 */
import { BattleGridType, BlockerSpriteConfig, SpecialGridImagePath } from '../../common/battle/BattleConst'
import { StageMapGridImagePath } from '../../common/stages/StageConst'
import { box, circle, drawing, figure, fitted, halo, icon, layer, layered, path, picture, star, type Drawing, type Layer, type Picture } from '../draw'
import { palette as c } from '../palette'
import { islandPictures } from './islands'
import { landscapes } from './landscapes'

// The places where fights happen: their grounds, boards, cells and icons.

interface Scene {
  /** Line and face of the board, light and dark cells. */
  board: readonly [line: string, lower: string, face: string]
  /**
   * The light colour goes to the picture ending in _01, the dark one to _02.
   */
  cells: readonly [light: string, dark: string]
}

/** By the name of their map. */
const scenes: Readonly<Record<string, Scene>> = {
  map_01: { board: [c.wood, c.woodDark, c.sand], cells: [c.sandLight, c.sandDark] },
  map_02: { board: ['#9a5a36', '#6b3a20', '#f6dcb4'], cells: ['#f2cfa0', '#e8bd8a'] },
  map_03: { board: ['#5f86a8', '#41637f', '#e3f1f8'], cells: ['#d2e6f2', '#bfd9ea'] },
  map_04: { board: ['#4c3a6e', '#33264d', '#cfc3e6'], cells: ['#c0b2dd', '#ab9bcf'] },
}

/** In the order of a scene's board colours. */
const frameLayers = [['line', 26], ['lower', 26], ['face', 19]] as const

/** One layer of the frame around a board, which follows the outline of the cells. */
function frameLayer(fill: string, radius: number): Drawing {
  // Both radii in use, 26 and 19, stay below 32, half of the side, so straight edges of 12 and 26
  // units remain between the corners.
  return drawing(64, 64, box(0, 0, 64, 64, radius, { fill }))
}

function cell(fill: string): Drawing {
  // The box leaves 2 of the 70 units clear on every side.
  return drawing(70, 70, box(2, 2, 66, 66, 13, { fill }))
}

/**
 * Makes five pictures for a map: for map_01 they end in map_01_01, map_01_02, map_01_line,
 * map_01_lower and map_01_face.
 */
function scenePictures(): Picture[] {
  return Object.entries(scenes).flatMap(([map, scene]) => {
    return [
      picture(`${StageMapGridImagePath}${map}_01`, cell(scene.cells[0])),
      picture(`${StageMapGridImagePath}${map}_02`, cell(scene.cells[1])),
      ...frameLayers.map(([name, radius], layerIndex) => {
        // Name and colour are paired by position alone. Reordering frameLayers without the board
        // tuples would give the line the colour of the face.
        return picture(`${StageMapGridImagePath}${map}_${name}`, frameLayer(scene.board[layerIndex], radius), [30, 30, 30, 30])
      }),
    ]
  })
}

/** Special cells are shown at 0.7 on the board. */
const size = 96

/**
 * Names, types and looks of the blockers, kept apart from their ground so that specialPictures can
 * show them with it and without.
 */
function blockers(): [name: string, type: keyof typeof BlockerSpriteConfig, look: Layer[]][] {
  // The gradient's id needs to be unique within this drawing only, because a drawing is rendered
  // as a document of its own.
  const snow = drawing(size, size, `<defs><radialGradient id="snow" cx=".38" cy=".3" r=".75"><stop offset="0" stop-color="#fff"/><stop offset=".6" stop-color="#e4f2fb"/><stop offset="1" stop-color="#a9cde4"/></radialGradient></defs>`
    + circle(48, 50, 40, { fill: 'url(#snow)', edge: '#8db8d3', line: 3 }) + circle(30, 62, 5, { fill: '#c5dff0' }) + circle(62, 38, 4, { fill: '#cfe5f3' }) + circle(60, 70, 6, { fill: '#bcd9ec' }))
  // From back to front: a glow over the whole square, the cyclone, centred by (96 - 72) / 2 = 12,
  // and a dark disc that covers its middle.
  const hole = drawing(size, size, `<defs>${halo('deep', '#a97bff', 0.95, 0.6)}</defs><circle cx="48" cy="48" r="48" fill="url(#deep)"/>${icon('cyclone', 12, 12, 72, { tint: 'shadow' })}${circle(48, 48, 17, { fill: '#150a24' })}`)
  return [
    ['stone', BattleGridType.STONE, [fitted(figure('rock', size), 6, 6, 84, 84)]],
    ['snow', BattleGridType.SNOW_BALL, [layer(snow)]],
    ['ice', BattleGridType.ICE_CAKE, [fitted(figure('ice', size), 6, 6, 84, 84)]],
    ['blackhole', BattleGridType.BLACK_HOLE, [layer(hole)]],
  ]
}

function specialPictures(): Picture[] {
  const looks = blockers()
  const normal = drawing(size, size, box(2, 2, 92, 92, 18, { fill: c.sandDark }))
  const marked = (fill: string, edge: string, sign: string) => drawing(size, size, box(1, 1, 94, 94, 18, { fill, edge, line: 7 }) + path(sign, { fill: c.white, opacity: 0.4 }))
  // The second arrow is the first one mirrored: y becomes 96 - y, so the tip moves from 18 to 78.
  const ground = { jia: marked('#a6e284', '#66b840', 'M48 18L74 46H60V78H36V46H22Z'), jian: marked('#c9747a', '#9c3842', 'M48 78L74 50H60V18H36V50H22Z') }
  return [
    picture(`${SpecialGridImagePath}bt_gezidik`, normal),
    ...looks.map(([name, , look]) => layered(`${SpecialGridImagePath}img_lattice_${name}`, size, size, [layer(normal), ...look])),
    ...looks.map(([, type, look]) => layered(BlockerSpriteConfig[type], size, size, look)),
    ...Object.entries(ground).map(([name, look]) => picture(`${SpecialGridImagePath}img_lattice_${name}`, look)),
    ...bonusPictures(),
  ]
}

/** What a bonus cell changes, on a badge that stands on its head for less: small, for a face stands beside it. */
function bonusPictures(): Picture[] {
  // Turns a shape by half a circle about the middle of its own square, so it stays within its
  // bounds. The size here is the parameter, not the 96 of the special cells.
  const turned = (size: number, shape: string, isUp: boolean) => drawing(size, size, isUp ? shape : `<g transform="rotate(180 ${size / 2} ${size / 2})">${shape}</g>`)
  const badge = (isUp: boolean) => turned(60, path('M30 4L54 22V46Q54 54 46 54H14Q6 54 6 46V22Z', { fill: isUp ? c.greenDark : c.redEdge, edge: c.white, line: 5 }), isUp)
  const signs = {
    icon_lv: star(22, 24, 22, 11, 5),
    // A sword; two arrows forward.
    icon_gongjl: 'M42 2L40 14L22 32L27 37L23 41L16 35L8 43L1 36L9 28L3 21L7 17L12 22L30 4Z',
    icon_gongjsud: 'M2 6L22 22L2 38ZM22 6L42 22L22 38Z',
  }
  // Three signs in two directions give six pictures, such as icon_lv_jia and icon_lv_jian.
  return Object.entries(signs).flatMap(([name, outline]) => [true, false].map((isUp) => {
    const sign = turned(44, path(outline, { fill: c.white }), isUp)
    // The sign is centred across by (60 - 30) / 2 = 15. It sits away from the badge's point: 19
    // from the top when the point is up, and 11 when it is down, which again leaves 19 on the
    // pointed side.
    return layered(`${SpecialGridImagePath}${name}_${isUp ? 'jia' : 'jian'}`, 60, 60, [layer(badge(isUp)), fitted(sign, 15, isUp ? 19 : 11, 30, 30)])
  }))
}

export function stagePictures(): Picture[] {
  return [...landscapes(), ...scenePictures(), ...islandPictures(), ...specialPictures()]
}

/** The ground behind screens that have none of their own: two by two squares, to be repeated. */
export function screenGround(): Picture {
  const [width, height] = [144, 128]
  // Two darker squares, at the upper right and lower left, make a checkerboard of 288 by 256 units
  // that continues without a seam when repeated.
  const squares = [[width, 0], [0, height]].map(([x, y]) => `<rect x="${x}" y="${y}" width="${width}" height="${height}" fill="#88ca73"/>`)
  return picture('ui/ground', drawing(width * 2, height * 2, `<rect width="100%" height="100%" fill="#8fd07a"/>${squares.join('')}`, { resolution: 1, solid: true }))
}
