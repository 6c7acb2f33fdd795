/*
 * Composes one picture for each island from a table of colours and placed figures, and adds the
 * strip of field that lies before the hills. Each island is stacked from back to front: what rises
 * behind, then the land, then what stands on it. All positions are in the units of the same 640 by
 * 500 picture, so the figures and the drawn land must be changed together.
 */
import { StageIconImagePath } from '../../common/stages/StageConst'
import { box, drawing, figure, fitted, gradient, layer, layered, path, picture, type Drawing, type Layer, type Picture } from '../draw'
import { mixed } from '../palette'

// The places of the stages as the hall shows them: islands on which the boss walks about, with room in their middle.

interface Island {
  /**
   * Colour of the meadow; its rim, upper shade and light patches are mixed from it.
   */
  ground: string
  /**
   * Colour of the earth below, from which its outline and the short streaks are mixed too.
   */
  soil: string
  /** What rises behind it, and what stands on it; those in front come last. */
  behind?: readonly Thing[]
  /**
   * Drawn in the order of the list, so a later thing covers an earlier one where they overlap.
   */
  things: readonly Thing[]
}

/**
 * The x is the middle of the figure and the floor is the y of its lower edge, not its top. The
 * size is the side of its square.
 */
type Thing = readonly [name: string, x: number, floor: number, size: number]

/**
 * Shared by the land and the finished picture, so the land can be laid over the whole without an
 * offset.
 */
const width = 640
const height = 500

/**
 * The keys are file names and are appended to the icon path of the stages.
 */
const islands: Readonly<Record<string, Island>> = {
  icon_stage_01: {
    ground: '#9ddc7a',
    soil: '#a8713f',
    things: [
      ['evergreen-tree', 92, 250, 120], ['deciduous-tree', 176, 218, 128], ['evergreen-tree', 246, 196, 96], ['house-with-garden', 352, 212, 196],
      ['evergreen-tree', 478, 214, 118], ['deciduous-tree', 556, 254, 112], ['sunflower', 596, 300, 66], ['tulip', 52, 306, 54], ['mushroom', 110, 352, 48],
      ['rock', 536, 352, 44], ['blossom', 470, 378, 34],
    ],
  },
  icon_stage_02: {
    ground: '#f4d48a',
    soil: '#b9773f',
    things: [
      ['palm-tree', 96, 254, 164], ['two-hump-camel', 212, 222, 100], ['hut', 330, 214, 160], ['cactus', 456, 210, 100], ['palm-tree', 550, 250, 144],
      ['cactus', 592, 308, 74], ['spiral-shell', 66, 318, 46], ['bone', 118, 356, 46], ['rock', 520, 358, 42],
    ],
  },
  icon_stage_03: {
    ground: '#e4f3fb',
    soil: '#7f93ab',
    behind: [['snow-capped-mountain', 238, 238, 230], ['snow-capped-mountain', 412, 232, 190]],
    things: [
      ['evergreen-tree', 84, 258, 118], ['evergreen-tree', 142, 228, 104],
      ['evergreen-tree', 516, 224, 104], ['snowman', 574, 288, 98], ['ice', 56, 316, 54], ['sled', 112, 362, 60], ['rock', 524, 362, 40],
    ],
  },
  icon_stage_04: {
    ground: '#9a89c4',
    soil: '#54406f',
    things: [
      ['castle', 322, 212, 202], ['headstone', 118, 248, 82], ['evergreen-tree', 184, 214, 96], ['headstone', 478, 214, 70], ['evergreen-tree', 552, 256, 108],
      ['candle', 594, 308, 64], ['candle', 56, 310, 64], ['crystal-ball', 116, 360, 54], ['brown-mushroom', 528, 360, 46],
    ],
  },
  icon_stage_boss: {
    ground: '#b58f8f',
    soil: '#4b3038',
    things: [
      ['volcano', 322, 214, 206], ['rock', 150, 232, 96], ['headstone', 216, 206, 64], ['crossed-swords', 476, 218, 92], ['rock', 558, 262, 88],
      ['bone', 62, 312, 50], ['skull', 112, 358, 48], ['fire', 592, 312, 56], ['bone', 528, 358, 44],
    ],
  },
}

/** A round meadow above the earth that has come with it. */
function landOf({ ground, soil }: Island): Drawing {
  // The rim is a darker ground colour on an ellipse of the same size as the meadow but 12 lower
  // (292 against 280), so it shows as a band along the front.
  const rim = mixed(ground, '#2d2410', 0.28)
  const line = mixed(soil, '#160c04', 0.5)
  const ellipse = (y: number, rx: number, ry: number, fill: string, more = '') => `<ellipse cx="320" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}"${more}/>`
  const patches = [[210, 250, 70, 16], [430, 300, 80, 18], [270, 346, 64, 13], [470, 236, 46, 10]] as const
  // The earth comes first because its top is a straight line at y 284 from x 8 to 632. The
  // ellipses of the meadow span 7 to 633 and hide it.
  return drawing(width, height, `<defs>${gradient('earth', mixed(soil, '#ffffff', 0.12), mixed(soil, '#1b0f05', 0.35))}${gradient('land', mixed(ground, '#ffffff', 0.22), ground)}</defs>`
    + path('M8 284C10 350 78 372 112 392C146 412 150 438 196 442C236 446 262 490 322 490C382 490 404 446 444 442C490 438 494 412 528 392C562 372 630 350 632 284Z', { fill: 'url(#earth)', edge: line, line: 6 })
    + [[196, 414, 34], [400, 424, 46], [286, 450, 40], [470, 410, 24]].map(([x, y, length]) => box(x!, y!, length!, 11, 5, { fill: line, opacity: 0.25 })).join('')
    + ellipse(292, 313, 117, rim, ` stroke="${line}" stroke-width="6"`)
    + ellipse(280, 313, 117, 'url(#land)')
    + patches.map(([x, y, rx, ry]) => `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${mixed(ground, '#ffffff', 0.3)}" opacity=".55"/>`).join(''), { resolution: 1.5 })
}

/**
 * Turns the foot point into the upper left corner that the layer needs. The house at x 352, floor
 * 212 and size 196 gets left 352 - 98 = 254 and top 212 - 196 = 16.
 */
function standing([name, x, floor, size]: Thing): Layer {
  return fitted(figure(name, size, { resolution: 1.5 }), x - size / 2, floor - size, size, size, { floor: true })
}

export function islandPictures(): Picture[] {
  // The land before the hills of the first screen, down to the lower edge.
  const field = picture('stage/field', drawing(8, 256, `<defs>${gradient('land', '#8fd07a', '#78bf66')}</defs><rect width="8" height="256" fill="url(#land)"/>`, { resolution: 1, solid: true }))
  // The field has a path of its own and comes first; the islands follow in the order of the table.
  return [field, ...Object.entries(islands).map(([name, island]) => {
    const { behind = [], things } = island
    // Things behind must come before the land, which hides their feet. The mountain with floor 238
    // reaches well below the meadow's back edge, which is at about 167 there.
    return layered(StageIconImagePath + name, width, height, [...behind.map(standing), layer(landOf(island)), ...things.map(standing)])
  })]
}
