import { expect, test } from 'vitest'
import { levelColors, qualityColors } from '../../art/palette'
import { allPictures } from '../../art/pictures'
import { rasterise } from '../../art/raster'
import { parseColor } from '../../src/engine/textLayout'
import { colors } from '../../src/ui/theme'

const pictures = new Map(Object.values(allPictures()).flat().map((picture) => [picture.path, picture]))

/** How much light a colour sends, from 0 to 1. */
function lightOf(color: number): number {
  const [red, green, blue] = [16, 8, 0].map((shift) => {
    const part = ((color >> shift) & 255) / 255
    return part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4
  })
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue
}

/** By how much one colour is brighter than another, as the eye has it: 100 steps lead from black to white. */
function stepsBetween(color: number, other: number): number {
  const [brighter, darker] = [color, other].map(lightOf).sort((a, b) => b - a).map((light) => 116 * Math.cbrt(light))
  return brighter - darker
}

/** The colour of a picture's lowest layer at a place in design units; in its middle if none is given. */
async function colorIn(path: string, x?: number, y?: number): Promise<number> {
  const { drawing } = pictures.get(path)!.layers[0]
  const { pixels, width, left, top } = await rasterise(drawing, [])
  const [column, row] = [x ?? drawing.width / 2, y ?? drawing.height / 2].map((place) => Math.round(place * drawing.resolution))
  const at = ((row - top) * width + column - left) * 4
  return (pixels[at] << 16) | (pixels[at + 1] << 8) | pixels[at + 2]
}

test.each<[letters: keyof typeof colors, ground: string, x?: number, y?: number]>([
  ['faint', 'ui/row_done'],
  ['good', 'ui/row_done'],
  ['bad', 'ui/row_done'],
  ['hint', 'ui/input'],
  ['ink', 'ui/tab'],
  ['water', 'mission/tab', 48, 80],
])('%s letters can be read on %s', async (letters, ground, x, y) => {
  const [paper, ink] = [await colorIn(ground, x, y), colors[letters]].map(lightOf)
  expect((paper + 0.05) / (ink + 0.05)).toBeGreaterThan(4.5)
})

test('who cannot tell red from green sees by the brightness what is better or worse', async () => {
  const neighbours = [levelColors, qualityColors].flatMap((list) => list.slice(1).map((color, index) => [list[index], color]))
  // The lowest quality and a high one, too, are green and red.
  const pairs = [...neighbours, [qualityColors[0], qualityColors[4]]].map(([one, other]) => [parseColor(one), parseColor(other)])
  const folder = 'RawAssets/UI/Module/BattleUI/Image/SpecialGrid/'
  for (const [name, ...place] of [['img_lattice', 4, 48], ['icon_lv', 12, 30]] as const) {
    pairs.push([await colorIn(`${folder}${name}_jia`, ...place), await colorIn(`${folder}${name}_jian`, ...place)])
  }
  expect(pairs.filter(([one, other]) => stepsBetween(one, other) < 12).map((pair) => pair.map((color) => color.toString(16)))).toEqual([])
})
