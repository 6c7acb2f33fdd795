import type { Texture, WebGLRenderer } from 'pixi.js'
import { guarded } from '../engine/guard'
import { layoutText, type TextLayout, type TextRun } from '../engine/textLayout'
import { viewScale } from '../engine/view'
import type { Label } from '../engine/visuals'
import { alignments, cssColor, cssFont, fontCount, MEASURED } from './fonts'
import { TextDraft } from './TextDraft'
import { type Slot, TextPage } from './TextPage'

/** A drawn text. Labels that look alike share it. */
export interface TextPicture {
  texture: Texture
  slot: Slot
  /** The cut-out of the texture, from 0 to 1. */
  area: readonly [u0: number, v0: number, u1: number, v1: number]
  key: string
  /** Size with the margin around the letters, in design units. */
  width: number
  height: number
  margin: number
  users: number
}

const drawn = new Map<string, TextPicture>()
const pages: TextPage[] = []
let drafts: TextDraft[] = []

/** Pixels that a text has at most in each direction. */
let largest = Infinity

/** The graphics card shows nothing but black of what is larger than it can hold. */
export function limitTextSize(pixels: number): void {
  largest = pixels
}

/** What all drawn texts take of the graphics card's memory. */
export function textBytes(): number {
  return pages.reduce((sum, { width, height }) => sum + width * height * 4, 0)
}

/** Room on a page. In the end also between higher texts: another page would take much more. */
function findSlot(width: number, height: number): Slot {
  for (const slack of [1, 2]) {
    for (const page of pages) {
      const slot = page.take(width, height, slack)
      if (slot) return slot
    }
  }
  const page = TextPage.for(width, height)
  pages.push(page)
  return page.take(width, height)!
}

interface DraftPlace {
  context: CanvasRenderingContext2D
  x: number
  y: number
}

/** Where a text is written until it is sent there. */
function beginDraft(slot: Slot): DraftPlace {
  let draft = drafts.at(-1)
  let place = draft?.take(slot)
  if (!draft || !place) {
    draft = new TextDraft(slot)
    drafts.push(draft)
    place = draft.take(slot)!
  }
  return { context: draft.context, ...place }
}

/** Before a frame is drawn: hands over what has been written for it. */
export function sendTexts(renderer: WebGLRenderer): void {
  for (const draft of drafts) guarded(() => draft.send(renderer))
  drafts = drafts.slice(0, 1)
}

/** The graphics card has forgotten everything: all must be drawn anew. */
export function forgetTexts(): void {
  drawn.clear()
}

/** The picture of a label's text, or null when there is nothing to see. Give it back with `releaseText`. */
export function drawText(label: Label): TextPicture | null {
  if (label.text.trim() === '') return null
  // Labels that are enlarged themselves stay sharp.
  const scale = viewScale() * Math.max(1, Math.ceil(Math.abs(label.node.scaleX) * 2) / 2)
  const key = keyOf(label, scale)
  let picture = drawn.get(key)
  if (!picture) {
    picture = { ...raster(label, layoutText(label), scale), key, users: 0 }
    drawn.set(key, picture)
  }
  picture.users += 1
  return picture
}

/** All that the picture depends on. */
function keyOf({ node, text, font, size, color, outline, outlineColor, align, spacing, lineHeight, wrap, shrink, rich }: Label, scale: number): string {
  const room = wrap || shrink ? `${node.width} ${node.height}` : ''
  return [fontCount, scale, font, size, color, outline, outlineColor, align, spacing, lineHeight, wrap, shrink, rich, room, text].join()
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
    if (drawn.get(picture.key) === picture) drawn.delete(picture.key)
    const { page } = picture.slot
    page.giveBack(picture.slot)
    if (!page.isUnused || pages.length === 1) continue
    pages.splice(pages.indexOf(page), 1)
    page.texture.destroy(true)
  }
  unused.clear()
}

function raster(label: Label, layout: TextLayout, wantedScale: number): Omit<TextPicture, 'key' | 'users'> {
  const widest = Math.max(...layout.lines.flatMap(({ runs }) => runs.map(({ outline, size }) => outline + size * 0.15)))
  // What would be larger is less sharp. A few pixels are left for what is rounded up.
  const scale = Math.min(wantedScale, (largest - 20) / (Math.max(layout.width, layout.height) + widest * 2))
  const margin = Math.ceil(widest * scale) / scale
  const width = Math.ceil((layout.width + margin * 2) * scale)
  const height = Math.ceil((layout.height + margin * 2) * scale)
  // A free line between two texts, so that none shines into the other.
  const slot = findSlot(width + 1, height + 1)
  try {
    write(beginDraft(slot), label, layout, scale, margin)
  } catch (error) {
    slot.page.giveBack(slot)
    throw error
  }
  const { page, row } = slot
  const area = [slot.left / page.width, row.top / page.height, (slot.left + width) / page.width, (row.top + height) / page.height] as const
  return { texture: page.texture, slot, area, margin, width: width / scale, height: height / scale }
}

function write({ context, x: left, y: top }: DraftPlace, { font, align }: Label, layout: TextLayout, scale: number, margin: number): void {
  context.font = cssFont(font, MEASURED)
  // Moved onto whole pixels, small letters touch each other or fall apart; on fine screens they are sharper so, and drawn faster.
  context.textRendering = scale < 1 ? 'geometricPrecision' : 'auto'
  context.lineJoin = 'round'

  let y = margin
  for (const line of layout.lines) {
    const x = margin + (layout.width - line.width) * alignments[align]
    // All outlines first, so that none covers the letters beside it.
    const drawRuns = (draw: (run: TextRun, unit: number) => void) => {
      for (const run of line.runs) {
        const unit = MEASURED / run.size
        context.setTransform(scale / unit, 0, 0, scale / unit, left + (x + run.x) * scale, top + (y + line.height / 2 + run.size * 0.36) * scale)
        draw(run, unit)
      }
    }
    drawRuns(({ text, outline, outlineColor, spacing }, unit) => {
      if (outline === 0) return
      context.lineWidth = outline * 2 * unit
      context.strokeStyle = cssColor(outlineColor)
      writeRun(context, 'strokeText', text, spacing * unit)
    })
    drawRuns(({ text, color, bold, spacing }, unit) => {
      context.fillStyle = cssColor(color)
      writeRun(context, 'fillText', text, spacing * unit)
      if (!bold) return
      context.lineWidth = MEASURED * 0.05
      context.strokeStyle = cssColor(color)
      writeRun(context, 'strokeText', text, spacing * unit)
    })
    y += line.height
  }
}

const canSpaceLetters = 'letterSpacing' in CanvasRenderingContext2D.prototype

/** Older browsers cannot space letters by themselves: there each one is written alone. */
function writeRun(context: CanvasRenderingContext2D, how: 'fillText' | 'strokeText', text: string, spacing: number): void {
  if (canSpaceLetters) context.letterSpacing = `${spacing}px`
  if (spacing === 0 || canSpaceLetters) {
    context[how](text, 0, 0)
    return
  }
  let left = 0
  for (const letter of text) {
    context[how](letter, left, 0)
    left += context.measureText(letter).width + spacing
  }
}
