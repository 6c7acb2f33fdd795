import { MaxRectsPacker } from 'maxrects-packer/dist/maxrects-packer.mjs'
import sharp from 'sharp'
import type { Drawing } from './draw'
import type { Raster } from './raster'

/** Every phone's graphics chip takes pages of this size, and the game can keep those that are needed and no others. */
const [pageWidth, pageHeight] = [2048, 1024]
/** Empty pixels between two drawings, so that small views of them do not mix. */
const gap = 4

export interface Placed {
  drawing: Drawing
  raster: Raster
  page: number
  x: number
  y: number
  width: number
  height: number
}

export interface Page {
  width: number
  height: number
  image: Buffer
}

/** Puts drawings together on as few pages as will do; with `exact`, no colour changes by the compression. */
export async function makePages(drawings: ReadonlyMap<Drawing, Raster>, exact = false): Promise<{ pages: Page[]; places: Placed[] }> {
  const packer = new MaxRectsPacker<Placed>(pageWidth, pageHeight, gap, { smart: true, pot: false, square: false, allowRotation: false, border: gap })
  packer.addArray([...drawings].map(([drawing, raster]) => {
    return { drawing, raster, page: 0, x: 0, y: 0, width: raster.width, height: raster.height }
  }))
  const places = packer.bins.flatMap(({ rects }, page) => rects.map((place) => ({ ...place, page })))
  const pages: Page[] = []
  // One after the other: each takes much memory while it is made.
  for (const [page, { width, height }] of packer.bins.entries()) {
    const pixels = new Uint8Array(width * height * 4)
    for (const place of places) if (place.page === page) put(place, pixels, width)
    pages.push({ width, height, image: await encode(pixels, width, height, exact) })
  }
  return { pages, places }
}

function put({ drawing, raster, x, y }: Placed, page: Uint8Array, pageWidth: number): void {
  const { pixels, width, height } = raster
  for (let row = 0; row < height; row++) {
    page.set(pixels.subarray(row * width * 4, (row + 1) * width * 4), ((y + row) * pageWidth + x) * 4)
  }
  if (drawing.solid) repeatEdges(page, pageWidth, x, y, width, height)
}

/** Continues a drawing by two pixels on each side. */
function repeatEdges(page: Uint8Array, pageWidth: number, x: number, y: number, width: number, height: number): void {
  const copy = (fromX: number, fromY: number, toX: number, toY: number) => {
    const from = (fromY * pageWidth + fromX) * 4
    page.copyWithin((toY * pageWidth + toX) * 4, from, from + 4)
  }
  for (let step = 1; step <= 2; step++) {
    for (let row = y; row < y + height; row++) {
      copy(x, row, x - step, row)
      copy(x + width - 1, row, x + width - 1 + step, row)
    }
  }
  for (let step = 1; step <= 2; step++) {
    for (let column = x - 2; column < x + width + 2; column++) {
      copy(column, y, column, y - step)
      copy(column, y + height - 1, column, y + height - 1 + step)
    }
  }
}

async function encode(pixels: Uint8Array, width: number, height: number, exact: boolean): Promise<Buffer> {
  for (let at = 0; at < pixels.length; at += 4) {
    const opacity = pixels[at + 3]
    if (opacity === 0 || opacity === 255) continue
    for (let channel = at; channel < at + 3; channel++) pixels[channel] = Math.min(255, Math.round((pixels[channel] * 255) / opacity))
  }
  spreadColors(pixels, width, height)
  // A phone shows no difference to 92, and the files are a third smaller.
  return sharp(pixels, { raw: { width, height, channels: 4 } }).webp(exact ? { lossless: true } : { quality: 80, alphaQuality: 85, smartSubsample: true, effort: 4 }).toBuffer()
}

/** Gives the empty pixels around a drawing its colours: the compression mixes neighbours, and black would show. */
function spreadColors(pixels: Uint8Array, width: number, height: number): void {
  const words = new Uint32Array(pixels.buffer, pixels.byteOffset, width * height)
  for (const step of [1, -1, width, -width, 1, -1, width, -width]) {
    const [start, end] = step > 0 ? [step, words.length] : [words.length + step - 1, -1]
    for (let at = start, moved = false; at !== end; at += Math.sign(step)) {
      // One pixel for each pass: the colour of an empty pixel stays without opacity.
      moved = words[at] === 0 && words[at - step] !== 0 && !moved
      if (moved) words[at] = words[at - step] & 0x00ffffff
    }
  }
}
