/*
 * Checks the making of pictures and fonts by its real output: drawings are rasterised, packed and
 * read back from the page, a font is built and drawn with, and the whole build runs as a child
 * process in a copied folder. Tests that need files of their own work in temporary folders, so the
 * project itself stays unchanged.
 */
import { execFileSync } from 'node:child_process'
import { appendFileSync, cpSync, mkdtempSync, rmSync, symlinkSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import sharp from 'sharp'
import { expect, test } from 'vitest'
import { box, drawing, fitted, layer, text } from '../../art/draw'
import { charactersInUse, makeFont } from '../../art/fonts'
import { makePages } from '../../art/pages'
import { placeOf, rasterise } from '../../art/raster'

test('drawings are cut to their content, packed apart, and found again where the atlas says', async () => {
  const red = drawing(40, 30, box(10, 20, 8, 6, 0, { fill: '#ff0000' }))
  const blue = drawing(16, 16, box(0, 0, 16, 16, 0, { fill: '#0000ff' }), { solid: true })
  const rasters = new Map([[red, await rasterise(red, [])], [blue, await rasterise(blue, [])]])
  const { pages, places } = await makePages(rasters)
  expect(pages).toHaveLength(1)
  const { data, info } = await sharp(pages[0].image).ensureAlpha().raw().toBuffer({ resolveWithObject: true })
  // The index at leads to the middle pixel of the raster, with four bytes to a pixel. Dividing by
  // 64 and rounding forgives small differences in colour: 224 to 255 become 4, 0 to 31 become 0.
  const [foundRed, foundBlue] = [red, blue].map((wanted) => {
    const { x, y, raster } = places.find((place) => place.drawing === wanted)!
    const at = ((y + raster.height / 2) * info.width + x + raster.width / 2) * 4
    return { size: [raster.width, raster.height], color: [...data.subarray(at, at + 4)].map((value) => Math.round(value / 64)) }
  })
  expect(foundRed).toEqual({ size: [16, 12], color: [4, 0, 0, 4] })
  expect(foundBlue).toEqual({ size: [32, 32], color: [0, 0, 4, 4] })

  // Rasters have two pixels to a design unit. The box at 10, 20, drawn at scale 2 from 100, 50,
  // begins at 100 + 2 × 10 = 120 and 50 + 2 × 20 = 90, and 2 / 2 = 1 pixel per unit is left. Scale
  // 5 below leaves 0.4.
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

test('what editors and systems put beside the files of a folder is none of ours', () => {
  const folder = mkdtempSync(join(tmpdir(), 'names-'))
  for (const [name, words] of Object.entries({ 'Mail.tsx': '信', '.#Mail.tsx': '锁', '._Mail.tsx': '盘' })) writeFileSync(join(folder, name), words)
  // ~ is the last printable character of ASCII. With 信 right behind it and then the end, there is
  // no room after it for 锁 or 盘 from the other two files.
  expect(charactersInUse([folder])).toMatch(/~信$/)
  rmSync(folder, { recursive: true })
})

test('pictures are drawn anew when the way of drawing or a package has changed, and only then', () => {
  const folder = mkdtempSync(join(tmpdir(), 'art-'))
  // A link spares copying the packages; a junction needs an absolute target, hence resolve.
  symlinkSync(resolve('node_modules'), join(folder, 'node_modules'), 'junction')
  for (const path of ['art', 'package.json', 'package-lock.json']) cpSync(path, join(folder, path), { recursive: true })
  // One picture and no fonts are soon made.
  writeFileSync(join(folder, 'art/pictures/index.ts'), "import { figure, picture } from '../draw'\nexport const allPictures = () => ({ first: [picture('chick', figure('hatching-chick', 32))] })\n")
  writeFileSync(join(folder, 'art/fonts.ts'), "export const [titleFamily, typefaceNames, charactersInUse, makeFont, compressFont] = ['', [], () => '', () => '', () => '']\n")
  const build = () => execFileSync(process.execPath, ['--import', 'tsx', 'art/build.ts'], { cwd: folder, encoding: 'utf8' })
  expect(build()).toContain('1 pictures')
  expect(build()).toBe('')
  // A newline changes nothing in how either file works, but has to be enough for a new build. Each
  // round ends with a finished build, so the next one tests its own file alone.
  for (const changed of ['art/raster.ts', 'package-lock.json']) {
    appendFileSync(join(folder, changed), '\n')
    expect(build(), changed).toContain('1 pictures')
  }
  rmSync(folder, { recursive: true })
})
