import { mkdirSync } from 'node:fs'
import { renderAsync } from '@resvg/resvg-js'
import sharp, { type OverlayOptions } from 'sharp'
import type { Drawing, Picture } from './draw'
import type { Raster } from './raster'

const sheetWidth = 1500
const labelHeight = 26
const space = 14

interface Cell {
  picture: Picture
  x: number
  y: number
  width: number
}

/** Draws all pictures of each folder at the size of their design, with their names. */
export async function drawSheets(groups: Record<string, Picture[]>, rasterOf: (drawing: Drawing) => Raster, fontFiles: string[]): Promise<void> {
  mkdirSync('dist/art', { recursive: true })
  const sheets = new Map<string, Picture[]>()
  for (const picture of Object.values(groups).flat()) {
    const folder = picture.path.slice(0, picture.path.lastIndexOf('/')).replaceAll('/', '.')
    sheets.set(folder, [...sheets.get(folder) ?? [], picture])
  }
  for (const [folder, pictures] of sheets) {
    const { cells, height } = arrange(pictures)
    const overlays = await Promise.all(cells.flatMap((cell) => cell.picture.layers.map(async ({ drawing, x, y, scale }): Promise<OverlayOptions> => {
      const { pixels, width, height, left, top } = rasterOf(drawing)
      const size = scale / drawing.resolution
      const input = await sharp(pixels, { raw: { width, height, channels: 4, premultiplied: true } })
        .resize(Math.max(1, Math.round(width * size)), Math.max(1, Math.round(height * size)), { fit: 'fill' }).png().toBuffer()
      return { input, left: Math.round(cell.x + x + left * size), top: Math.round(cell.y + y + top * size) }
    })))
    const labels = await renderAsync(labelsOf(cells, height), { font: { loadSystemFonts: false, fontFiles } })
    await sharp({ create: { width: sheetWidth, height, channels: 4, background: '#8fb98a' } })
      .composite([...overlays, { input: labels.asPng(), left: 0, top: 0 }])
      .png().toFile(`dist/art/${folder}.png`)
  }
}

function arrange(pictures: readonly Picture[]): { cells: Cell[]; height: number } {
  const cells: Cell[] = []
  let [x, y, rowHeight] = [space, space, 0]
  for (const picture of pictures) {
    const width = Math.max(Math.ceil(picture.width), nameOf(picture).length * 7.5)
    if (x + width > sheetWidth - space) [x, y, rowHeight] = [space, y + rowHeight + labelHeight, 0]
    cells.push({ picture, x, y, width })
    x += width + space
    rowHeight = Math.max(rowHeight, Math.ceil(picture.height))
  }
  return { cells, height: y + rowHeight + labelHeight }
}

function nameOf({ path }: Picture): string {
  return path.slice(path.lastIndexOf('/') + 1)
}

function labelsOf(cells: readonly Cell[], height: number): string {
  const texts = cells.map(({ picture, x, y }) => `<text x="${x}" y="${y + picture.height + 15}">${nameOf(picture)}</text>`)
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${sheetWidth}" height="${height}" font-family="GameText" font-size="13" fill="#10240e">${texts.join('')}</svg>`
}
