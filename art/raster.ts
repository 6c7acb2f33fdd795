/*
 * Turns drawings into pixels and works out where those pixels belong. rasterise fills in the
 * icons, renders the SVG and cuts off the empty border, and the raster remembers how much was cut.
 * placeOf later needs that raster together with the layer to find position and scale in design
 * units. The icon set is read once and shared by all calls.
 */
import { readFileSync } from 'node:fs'
import { renderAsync } from '@resvg/resvg-js'
import type { Drawing, Layer } from './draw'

/** A drawing in pixels, cut down to what is not empty. Colours are multiplied with their opacity. */
export interface Raster {
  /**
   * Four bytes a pixel, red, green, blue and alpha, row by row without padding.
   */
  pixels: Uint8Array
  width: number
  height: number
  /** Empty pixels cut off on the left and at the top. */
  left: number
  /**
   * Counted in pixels of the raster, so it must be divided by the resolution before it is added to
   * design units.
   */
  top: number
}

/** Where the pixels of a layer stand in its picture, and how many make a design unit. */
export function placeOf({ drawing, x, y, scale, fit }: Layer, raster: Raster): { left: number; top: number; resolution: number } {
  // Without a box to fit, the cut border is added back. At resolution 4 and scale 0.5 there are 8
  // pixels to a unit, so 16 columns cut off move the layer by 2.
  if (!fit) {
    const resolution = drawing.resolution / scale
    return { left: x + raster.left / resolution, top: y + raster.top / resolution, resolution }
  }
  // The larger ratio lets the whole figure fit without distortion. A raster of 200 by 100 in a box
  // of 50 by 50 gets max(4, 2) = 4 and becomes 50 by 25; the 25 left over are halved, or all put
  // above it when it stands on the floor. The cut border plays no part here.
  const resolution = Math.max(raster.width / fit.width, raster.height / fit.height)
  const room = fit.height - raster.height / resolution
  return { left: x + (fit.width - raster.width / resolution) / 2, top: y + (fit.floor ? room : room / 2), resolution }
}

/**
 * Relative to the working directory, so the program has to be started where node_modules lies.
 */
const iconFile = 'node_modules/@iconify-json/fluent-emoji/icons.json'
let icons: Record<string, { body: string } | undefined> | null = null

/**
 * Throws for an unknown name, so a misspelt icon stops the drawing instead of leaving a gap in it.
 */
function iconBody(name: string): string {
  icons ??= (JSON.parse(readFileSync(iconFile, 'utf8')) as { icons: Record<string, { body: string }> }).icons
  const found = icons[name]
  if (!found) throw new Error(`There is no icon "${name}"`)
  return found.body
}

/** Colours by brightness, from dark to light, for figures that are of one material. */
const materials = {
  gold: ['#6b3500', '#cf7a00', '#ffa914', '#ffcf3d', '#fff3a6'],
  silver: ['#3d4658', '#8e9bb0', '#c6d0de', '#eaf0f7', '#ffffff'],
  copper: ['#4d2413', '#a8552c', '#db8450', '#f5b184', '#fff0e2'],
  gray: ['#2e2e2e', '#6a6a6a', '#9c9c9c', '#cccccc', '#f4f4f4'],
  blue: ['#2f74c4', '#4aa3ff', '#9fd2ff', '#e2f2ff'],
  white: ['#ffffff', '#ffffff'],
  shadow: ['#2b1b3a', '#2b1b3a'],
}

/**
 * Each filter first turns colour into brightness, then reads the new colour from its table,
 * blending between neighbours. With the five colours of gold, brightness 0.5 gives exactly the
 * third. Alpha is kept.
 */
const filters = Object.entries(materials).map(([name, colors]) => {
  // Skips the # and takes two hex digits: for '#6b3500' at 1 that is 6b, 107 / 255 or about 0.42
  // of red.
  const table = (at: number) => colors.map((color) => parseInt(color.slice(at, at + 2), 16) / 255).join(' ')
  return `<filter id="tint-${name}" color-interpolation-filters="sRGB" x="0" y="0" width="1" height="1">`
    + '<feColorMatrix values=".3 .6 .1 0 0 .3 .6 .1 0 0 .3 .6 .1 0 0 0 0 0 1 0"/>'
    + `<feComponentTransfer><feFuncR type="table" tableValues="${table(1)}"/><feFuncG type="table" tableValues="${table(3)}"/><feFuncB type="table" tableValues="${table(5)}"/></feComponentTransfer></filter>`
}).join('')

export async function rasterise({ svg, width, height, resolution, solid }: Drawing, fontFiles: readonly string[]): Promise<Raster> {
  // The pattern needs the attributes in just this order: name, x, y, size.
  const content = svg.replace(/<icon name="([^"]+)" x="([^"]+)" y="([^"]+)" size="([^"]+)"\/>/g, (_, name: string, x, y, size) => {
    return `<svg x="${x}" y="${y}" width="${size}" height="${size}" viewBox="0 0 32 32">${iconBody(name)}</svg>`
  })
  const document = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content.includes('url(#tint-') ? `<defs>${filters}</defs>` : ''}${content}</svg>`
  // Zoom multiplies the design size, so 84 units at resolution 2 become 168 pixels. Without system
  // fonts, text looks the same on every machine.
  const image = await renderAsync(document, {
    fitTo: { mode: 'zoom', value: resolution },
    font: { loadSystemFonts: false, fontFiles: [...fontFiles] },
  })
  const whole = { pixels: image.pixels, width: image.width, height: image.height, left: 0, top: 0 }
  return solid ? whole : cutToContent(whole)
}

/**
 * Finds the smallest rectangle that holds all pixels with some alpha and copies it row by row.
 */
function cutToContent({ pixels, width, height }: Raster): Raster {
  // The bounds start inside out, so the first visible pixel sets them all, and a right edge still
  // at -1 means that there was none.
  let [left, top, right, bottom] = [width, height, -1, -1]
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      if (pixels[(y * width + x) * 4 + 3] === 0) continue
      if (x < left) left = x
      if (x > right) right = x
      if (y < top) top = y
      bottom = y
    }
  }
  if (right < 0) throw new Error('A drawing is empty')
  // Both edges belong to the content, hence the 1: columns 3 to 7 are 5 wide.
  const [cutWidth, cutHeight] = [right - left + 1, bottom - top + 1]
  const cut = new Uint8Array(cutWidth * cutHeight * 4)
  for (let y = 0; y < cutHeight; y++) {
    const start = ((top + y) * width + left) * 4
    cut.set(pixels.subarray(start, start + cutWidth * 4), y * cutWidth * 4)
  }
  return { pixels: cut, width: cutWidth, height: cutHeight, left, top }
}
