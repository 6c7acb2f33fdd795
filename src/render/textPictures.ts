import { CanvasSource, Texture } from 'pixi.js'
import { layoutText, type TextLayout, type TextRun } from '../engine/textLayout'
import { viewScale } from '../engine/view'
import type { Label } from '../engine/visuals'
import { alignments, cssColor, cssFont, fontCount } from './fonts'

/** A drawn text. Labels that look alike share it. */
export interface TextPicture {
  texture: Texture
  key: string
  /** Size with the margin around the letters, in design units. */
  width: number
  height: number
  margin: number
  users: number
}

const drawn = new Map<string, TextPicture>()

/** The picture of a label's text, or null when there is nothing to see. Give it back with `releaseText`. */
export function drawText(label: Label): TextPicture | null {
  if (label.text.trim() === '') return null
  // Labels that are enlarged themselves stay sharp.
  const scale = viewScale() * Math.max(1, Math.ceil(Math.abs(label.node.scaleX) * 2) / 2)
  const layout = layoutText(label)
  const key = JSON.stringify([fontCount, scale, label.font, label.align, label.spacing, layout])
  let picture = drawn.get(key)
  if (!picture) {
    picture = { ...raster(label, layout, scale), key, users: 0 }
    drawn.set(key, picture)
  }
  picture.users += 1
  return picture
}

export function releaseText(picture: TextPicture): void {
  picture.users -= 1
  if (picture.users === 0) unused.add(picture)
}

/** Nobody shows these any more; the frame that is being drawn may still hold them. */
const unused = new Set<TextPicture>()

/** After a frame has been drawn: lets go of the texts that it has not shown. */
export function dropUnusedTexts(): void {
  for (const picture of unused) {
    if (picture.users > 0) continue
    drawn.delete(picture.key)
    picture.texture.destroy(true)
  }
  unused.clear()
}

function raster({ font, align, spacing }: Label, layout: TextLayout, scale: number): Omit<TextPicture, 'key' | 'users'> {
  const widest = Math.max(...layout.lines.flatMap(({ runs }) => runs.map(({ outline, size }) => outline + size * 0.15)))
  const margin = Math.ceil(widest * scale) / scale
  const canvas = document.createElement('canvas')
  canvas.width = Math.ceil((layout.width + margin * 2) * scale)
  canvas.height = Math.ceil((layout.height + margin * 2) * scale)
  const context = canvas.getContext('2d')!
  context.scale(scale, scale)
  context.translate(margin, margin)
  context.lineJoin = 'round'
  context.letterSpacing = `${spacing}px`

  let top = 0
  for (const line of layout.lines) {
    const left = (layout.width - line.width) * alignments[align]
    // All outlines first, so that none covers the letters beside it.
    const drawRuns = (draw: (run: TextRun, x: number, y: number) => void) => {
      for (const run of line.runs) {
        context.font = cssFont(font, run.size)
        draw(run, left + run.x, top + line.height / 2 + run.size * 0.36)
      }
    }
    drawRuns(({ text, outline, outlineColor }, x, y) => {
      if (outline === 0) return
      context.lineWidth = outline * 2
      context.strokeStyle = cssColor(outlineColor)
      write(context, 'strokeText', text, x, y, spacing)
    })
    drawRuns(({ text, color, bold, size }, x, y) => {
      context.fillStyle = cssColor(color)
      write(context, 'fillText', text, x, y, spacing)
      if (!bold) return
      context.lineWidth = size * 0.05
      context.strokeStyle = cssColor(color)
      write(context, 'strokeText', text, x, y, spacing)
    })
    top += line.height
  }
  const texture = new Texture({ source: new CanvasSource({ resource: canvas, alphaMode: 'premultiply-alpha-on-upload' }) })
  return { texture, margin, width: canvas.width / scale, height: canvas.height / scale }
}

const canSpaceLetters = 'letterSpacing' in CanvasRenderingContext2D.prototype

/** Older browsers cannot space letters by themselves: there each one is written alone. */
function write(context: CanvasRenderingContext2D, how: 'fillText' | 'strokeText', text: string, x: number, y: number, spacing: number): void {
  if (spacing === 0 || canSpaceLetters) {
    context[how](text, x, y)
    return
  }
  let left = x
  for (const letter of text) {
    context[how](letter, left, y)
    left += context.measureText(letter).width + spacing
  }
}
