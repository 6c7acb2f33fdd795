import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import sharp from 'sharp'
import { expect, test } from 'vitest'
import { box, drawing, fitted, layer, text } from '../../art/draw'
import { makeFont } from '../../art/fonts'
import { makePages } from '../../art/pages'
import { placeOf, rasterise } from '../../art/raster'

test('drawings are cut to their content, packed apart, and found again where the atlas says', async () => {
  const red = drawing(40, 30, box(10, 20, 8, 6, 0, { fill: '#ff0000' }))
  const blue = drawing(16, 16, box(0, 0, 16, 16, 0, { fill: '#0000ff' }), { solid: true })
  const rasters = new Map([[red, await rasterise(red, [])], [blue, await rasterise(blue, [])]])
  const { pages, places } = await makePages(rasters)
  expect(pages).toHaveLength(1)
  const { data, info } = await sharp(pages[0].image).ensureAlpha().raw().toBuffer({ resolveWithObject: true })
  const [foundRed, foundBlue] = [red, blue].map((wanted) => {
    const { x, y, raster } = places.find((place) => place.drawing === wanted)!
    const at = ((y + raster.height / 2) * info.width + x + raster.width / 2) * 4
    return { size: [raster.width, raster.height], color: [...data.subarray(at, at + 4)].map((value) => Math.round(value / 64)) }
  })
  expect(foundRed).toEqual({ size: [16, 12], color: [4, 0, 0, 4] })
  expect(foundBlue).toEqual({ size: [32, 32], color: [0, 0, 4, 4] })

  expect(placeOf(layer(red, 100, 50, 2), rasters.get(red)!)).toEqual({ left: 120, top: 90, resolution: 1 })
  // As wide as the box, standing on its floor: 8 × 6 becomes 40 × 30.
  expect(placeOf(fitted(red, 5, 5, 40, 60, { floor: true }), rasters.get(red)!)).toEqual({ left: 5, top: 35, resolution: 0.4 })
})

test('one font has the letters of many files', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'font-'))
  const file = join(folder, 'text.ttf')
  writeFileSync(file, await makeFont('GameText', 'Aé合鑫，'))
  for (const letter of 'Aé合鑫，') {
    const { width } = await rasterise(drawing(60, 60, text(letter, 30, 45, 40, { fill: '#ffffff' })), [file])
    expect(width, letter).toBeGreaterThan(5)
  }
  // Without its letter there is nothing to draw.
  await expect(rasterise(drawing(60, 60, text('字', 30, 45, 40, { fill: '#ffffff' })), [file])).rejects.toThrow('empty')
  rmSync(folder, { recursive: true })
})
