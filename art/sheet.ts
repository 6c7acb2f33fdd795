/*
 * Writes overview sheets, one PNG for a folder of pictures, into dist/art. drawSheets groups the
 * pictures by folder, arrange gives them places in rows, and the layers are scaled from their
 * rasters and laid on a plain ground. The names are rendered as one SVG over the whole sheet and
 * laid on top. The rasters come through a callback that returns at once, so they must be ready
 * before the call.
 */
import { mkdirSync } from 'node:fs'
import { renderAsync } from '@resvg/resvg-js'
import sharp, { type OverlayOptions } from 'sharp'
import type { Drawing, Picture } from './draw'
import { placeOf, type Raster } from './raster'

/**
 * All sheet measures are in pixels, and one design unit is one pixel unless a picture is scaled
 * down.
 */
const sheetWidth = 1500
const labelHeight = 26
const space = 14

interface Cell {
  picture: Picture
  /**
   * The upper left corner of the picture; its name stands below it.
   */
  x: number
  y: number
  /** Below 1 for pictures that are larger than the sheet has room for. */
  scale: number
}

/** Draws all pictures of each folder at the size of their design, with their names. */
export async function drawSheets(groups: Record<string, Picture[]>, rasterOf: (drawing: Drawing) => Raster, fontFiles: readonly string[]): Promise<void> {
  mkdirSync('dist/art', { recursive: true })
  const sheets = new Map<string, Picture[]>()
  for (const picture of Object.values(groups).flat()) {
    // The path a/b/c goes to the sheet a.b, even when its pictures come from different groups.
    const folder = picture.path.slice(0, picture.path.lastIndexOf('/')).replaceAll('/', '.')
    sheets.set(folder, [...sheets.get(folder) ?? [], picture])
  }
  for (const [folder, pictures] of sheets) {
    const { cells, height } = arrange(pictures)
    // Promise.all keeps the order of the cells and layers, whichever finishes first, so upper
    // layers stay above lower ones.
    const overlays = await Promise.all(cells.flatMap((cell) => cell.picture.layers.map(async (layer): Promise<OverlayOptions> => {
      const raster = rasterOf(layer.drawing)
      const place = placeOf(layer, raster)
      // Scaling a cell by 0.5 halves the offsets and doubles the raster pixels to one sheet pixel:
      // a width of 400 at resolution 2 is drawn 100 wide.
      const [left, top, resolution] = [place.left * cell.scale, place.top * cell.scale, place.resolution / cell.scale]
      // The pixels are declared premultiplied, or half clear edges would turn too dark. A thin
      // layer keeps at least one pixel, since sharp takes no size of 0.
      const input = await sharp(raster.pixels, { raw: { width: raster.width, height: raster.height, channels: 4, premultiplied: true } })
        .resize(Math.max(1, Math.round(raster.width / resolution)), Math.max(1, Math.round(raster.height / resolution)), { fit: 'fill' })
        .png().toBuffer()
      return { input, left: Math.round(cell.x + left), top: Math.round(cell.y + top) }
    })))
    const labels = await renderAsync(labelsOf(cells, height), { font: { loadSystemFonts: false, fontFiles: [...fontFiles] } })
    await sharp({ create: { width: sheetWidth, height, channels: 4, background: '#8fb98a' } })
      .composite([...overlays, { input: labels.asPng(), left: 0, top: 0 }])
      .png().toFile(`dist/art/${folder}.png`)
  }
}

/**
 * Fills rows from left to right, each as high as its highest picture plus the label.
 */
function arrange(pictures: readonly Picture[]): { cells: Cell[]; height: number } {
  const cells: Cell[] = []
  let [x, y, rowHeight] = [space, space, 0]
  for (const picture of pictures) {
    // A picture 1400 wide gets 0.5; one of 700 or less keeps its size.
    const scale = Math.min(1, 700 / picture.width)
    // Reckons 7.5 pixels a letter, so a small picture with a name of 20 letters still takes 150
    // and the names do not run into each other.
    const width = Math.max(Math.ceil(picture.width * scale), nameOf(picture).length * 7.5)
    // The row's height is known only once it is full, so y moves on here and the height starts
    // again at 0.
    if (x + width > sheetWidth - space) [x, y, rowHeight] = [space, y + rowHeight + labelHeight, 0]
    cells.push({ picture, x, y, scale })
    x += width + space
    rowHeight = Math.max(rowHeight, Math.ceil(picture.height * scale))
  }
  return { cells, height: y + rowHeight + labelHeight }
}

function nameOf({ path }: Picture): string {
  return path.slice(path.lastIndexOf('/') + 1)
}

function labelsOf(cells: readonly Cell[], height: number): string {
  // The baseline lies 15 below the picture itself, not below the row, and so within the 26 kept
  // for labels.
  const texts = cells.map(({ picture, x, y, scale }) => `<text x="${x}" y="${y + picture.height * scale + 15}">${nameOf(picture)}</text>`)
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${sheetWidth}" height="${height}" font-size="13" fill="#10240e">${texts.join('')}</svg>`
}
