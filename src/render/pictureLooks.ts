/*
 * Draws a picture onto a canvas of its own, in gray, with lines around it or unchanged for tiling,
 * and returns it as a picture with one layer. The canvas context is scaled to design units first,
 * so the drawing helpers can use the cut-outs' own measures. Steps that work on raw pixels either
 * ignore that transform or reset it for a while.
 */
import { CanvasSource, Texture } from 'pixi.js'
import type { Layer, Picture } from './pictures'

/** `tile` is the picture alone on its texture, which then repeats without a seam. */
export type ChangedLook = 'gray' | 'outline' | 'tile'

/** The lines around a picture from the outermost on, by how far they reach in design units: seen on every ground. */
const outlines = [{ reach: 7, color: '#7a431b' }, { reach: 4.5, color: '#ffffff' }] as const

/** A changed copy of a picture, on a texture of its own. */
export function changeLook(picture: Picture, look: ChangedLook): Picture {
  // As fine as the picture itself, so that a tile keeps its very pixels.
  const [{ texture: { source: page }, cutout }] = picture.layers as [Layer]
  // Pixels per design unit, taken from the first layer: a quarter of a page 2048 pixels wide,
  // shown 256 units wide, gives 2.
  const scale = (cutout.uWidth * page.pixelWidth) / cutout.width
  const margin = look === 'outline' ? outlines[0].reach : 0
  // The margin reaches beyond the picture's own box, whose width and height stay as they were, so
  // the lines change no layout.
  const place = { x: -margin, y: -margin, width: picture.width + margin * 2, height: picture.height + margin * 2 }
  const canvas = document.createElement('canvas')
  canvas.width = Math.round(place.width * scale)
  canvas.height = Math.round(place.height * scale)
  const context = canvas.getContext('2d', { willReadFrequently: look === 'gray' })!
  context.scale(scale, scale)
  context.translate(margin, margin)
  if (look === 'gray') drawGray(context, picture)
  else if (look === 'outline') drawOutlined(context, picture)
  else draw(context, picture)
  const source = new CanvasSource({
    resource: canvas,
    alphaMode: 'premultiply-alpha-on-upload',
    autoGenerateMipmaps: true,
    addressMode: look === 'tile' ? 'repeat' : 'clamp-to-edge',
  })
  return { ...picture, layers: [{ texture: new Texture({ source }), cutout: { ...place, u: 0, v: 0, uWidth: 1, vHeight: 1 } }] }
}

function drawGray(context: CanvasRenderingContext2D, picture: Picture): void {
  draw(context, picture)
  const image = context.getImageData(0, 0, context.canvas.width, context.canvas.height)
  const { data } = image
  for (let at = 0; at < data.length; at += 4) {
    // The weights add up to 1, so white stays white; they match those of the gray look in the
    // piece shader. The end is exclusive, which leaves the alpha byte alone.
    data.fill(data[at]! * 0.3 + data[at + 1]! * 0.59 + data[at + 2]! * 0.11, at, at + 3)
  }
  context.putImageData(image, 0, 0)
}

function drawOutlined(context: CanvasRenderingContext2D, picture: Picture): void {
  const { canvas } = context
  const shape = document.createElement('canvas')
  Object.assign(shape, { width: canvas.width, height: canvas.height })
  const shapeContext = shape.getContext('2d')!
  // The same transform on both canvases makes the shape lie exactly over the picture.
  const transform = context.getTransform()
  shapeContext.setTransform(transform)
  draw(shapeContext, picture)
  shapeContext.resetTransform()
  // Filling now recolours only what is already drawn and keeps its alpha, so the shape can be
  // filled again for the next line.
  shapeContext.globalCompositeOperation = 'source-in'
  // The wider line must come first: the narrower one covers its inner part and leaves 7 - 4.5 =
  // 2.5 units of it visible.
  for (const { reach, color } of outlines) {
    shapeContext.fillStyle = color
    shapeContext.fillRect(0, 0, shape.width, shape.height)
    context.resetTransform()
    for (let turn = 0; turn < 16; turn++) {
      const angle = (turn / 8) * Math.PI
      // The transform is reset here, so the reach is turned into pixels by `transform.a`, the
      // scale.
      context.drawImage(shape, Math.cos(angle) * reach * transform.a, Math.sin(angle) * reach * transform.a)
    }
  }
  context.setTransform(transform)
  draw(context, picture)
}

function draw(context: CanvasRenderingContext2D, { layers }: Picture): void {
  for (const { texture: { source }, cutout } of layers) {
    const { u, v, uWidth, vHeight, x, y, width, height } = cutout
    // The source area is in page pixels, the target in design units under the context's transform.
    context.drawImage(
      source.resource as CanvasImageSource,
      u * source.pixelWidth, v * source.pixelHeight, uWidth * source.pixelWidth, vHeight * source.pixelHeight,
      x, y, width, height,
    )
  }
}
