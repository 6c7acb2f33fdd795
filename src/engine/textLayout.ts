import { platform } from './platform'
import type { Label } from './visuals'

// Where the letters of a label stand: one answer for sizes, layouts and drawing.

/** Letters of one look on one line. */
export interface TextRun {
  text: string
  /** Distance from the line's left end, and the run's own width. */
  x: number
  width: number
  size: number
  color: number
  outline: number
  outlineColor: number
  bold: boolean
  /** Room after each letter. */
  spacing: number
}

export interface TextLine {
  runs: TextRun[]
  width: number
  /** Distance to the next line's top. */
  height: number
}

export interface TextLayout {
  lines: TextLine[]
  width: number
  height: number
}

type Look = Omit<TextRun, 'text' | 'x' | 'width'>

export function layoutText(label: Label): TextLayout {
  const { node } = label
  const limit = label.wrap && node.width > 0 ? node.width : Infinity
  const layout = layoutLines(label, 1, limit)
  if (!label.shrink || node.width <= 0) return evenOut(label, 1, limit, layout)
  const fits = ({ width, height }: TextLayout) => width <= node.width && (!label.wrap || height <= node.height)
  // Wrapped lines break elsewhere when the letters shrink, so the right size has to be tried out.
  if (!label.wrap) return fits(layout) ? layout : layoutLines(label, node.width / layout.width, limit)
  let scale = 1
  let tried = layout
  while (!fits(tried) && scale > 0.3) tried = layoutLines(label, (scale -= 0.05), limit)
  return evenOut(label, scale, limit, tried)
}

/**
 * Breaks lines between words, so that none is much shorter than the others, best after a comma: a last line of one
 * letter looks like a mistake. Texts that begin at the left fill their lines, but for that.
 */
function evenOut(label: Label, scale: number, limit: number, layout: TextLayout): TextLayout {
  const letter = label.size * scale
  const { length } = layout.lines
  const isMeant = label.align === 'center' ? length > 1 : (length === 2 || length === 3) && layout.lines.at(-1)!.width < letter * 3
  if (limit === Infinity || !isMeant) return layout
  const lay = (width: number, split = splitAtWords) => layoutLines(label, scale, width, split)
  const split = lay(limit).lines.length > layout.lines.length ? splitAtBreaks : splitAtWords
  const flaw = ({ lines }: TextLayout) => {
    const widths = lines.map(({ width }) => width)
    const torn = lines.slice(0, -1).filter(({ runs }) => !/[，。！？：；、]$/.test(runs.at(-1)?.text ?? ''))
    return Math.max(...widths) - Math.min(...widths) + torn.length * letter * 3
  }
  let best = lay(limit, split)
  for (let narrower = limit - letter; narrower > limit / 2; narrower -= letter) {
    const tried = lay(narrower, split)
    if (tried.lines.length > layout.lines.length) break
    if (flaw(tried) < flaw(best)) best = tried
  }
  return best
}

function layoutLines(label: Label, scale: number, limit: number, split = splitAtBreaks): TextLayout {
  const base: Look = {
    size: label.size * scale,
    color: label.color,
    outline: label.outline * scale,
    outlineColor: label.outlineColor,
    bold: false,
    spacing: label.spacing * scale,
  }
  const lines: TextLine[] = []
  let pieces: Piece[] = []
  const endParagraph = (size: number) => {
    lines.push(...fillLines(joinPieces(pieces, limit), limit, size, label.lineHeight * scale))
    pieces = []
  }
  for (const { text, ...look } of label.rich ? parseRich(label.text, base) : [{ text: label.text, ...base }]) {
    text.split('\n').forEach((paragraph, index) => {
      if (index > 0) endParagraph(look.size)
      pieces.push(...cutText(paragraph, look, label.font, limit, split))
    })
  }
  endParagraph(base.size)
  return {
    lines,
    width: Math.max(...lines.map(({ width }) => width)),
    height: lines.reduce((sum, { height }) => sum + height, 0),
  }
}

/** Letters that are never parted. */
interface Piece {
  text: string
  width: number
  look: Look
}

/** Cuts a text of one look where a line may end. A word that fills more than a line is broken anywhere. */
function cutText(text: string, look: Look, font: string, limit: number, split: (text: string) => string[]): Piece[] {
  if (text === '') return []
  const { size, bold, spacing } = look
  const measure = (part: string): Piece => ({ text: part, width: platform.measureText(part, { font, size, bold, spacing }), look })
  if (limit === Infinity) return [measure(text)]
  const isLong = ({ width }: Piece) => width > limit
  return split(text).map(measure)
    .flatMap((word) => (isLong(word) ? splitAtBreaks(word.text).map(measure) : word))
    .flatMap((part) => (isLong(part) ? [...part.text].map(measure) : part))
}

/** What stays on one line. */
interface Group {
  pieces: Piece[]
  width: number
}

function joinPieces(pieces: readonly Piece[], limit: number): Group[] {
  const groups: Group[] = []
  for (const piece of pieces) {
    const last = groups.at(-1)
    if (last && staysWith(last.pieces.at(-1)!.text, piece.text) && last.width + piece.width <= limit) {
      last.pieces.push(piece)
      last.width += piece.width
    } else {
      groups.push({ pieces: [piece], width: piece.width })
    }
  }
  return groups
}

/** Each line takes what fits. The last one is at least as high as letters of `size`; a `lineHeight` of 0 follows from the letters. */
function fillLines(groups: readonly Group[], limit: number, size: number, lineHeight: number): TextLine[] {
  const lines: TextLine[] = []
  let line: TextLine = { runs: [], width: 0, height: 0 }
  const endLine = (nextSize: number) => {
    line.height = lineHeight || Math.max(nextSize, ...line.runs.map((run) => run.size)) * 1.3
    lines.push(line)
    line = { runs: [], width: 0, height: 0 }
  }
  for (const { pieces, width } of groups) {
    if (line.width > 0 && line.width + width > limit) endLine(pieces[0].look.size)
    for (const piece of pieces) append(line, piece)
  }
  endLine(size)
  return lines
}

function append(line: TextLine, { text, width, look }: Piece): void {
  const last = line.runs.at(-1)
  if (last && sameLook(last, look)) {
    last.text += text
    last.width += width
  } else {
    line.runs.push({ text, x: line.width, width, ...look })
  }
  line.width += width
}

/** A number stays with what it counts, a sign with what it follows, and a bracket with what it opens. */
function staysWith(before: string, piece: string): boolean {
  return /^[，。！？：；、）》”]/.test(piece) || /[（《“(]$/.test(before) || (/\d\s*$/.test(before) && /^[\u2e80-\u{10ffff}]/u.test(piece))
}

/** Single Chinese characters with the signs that follow them, and whole words of letters. */
function splitAtBreaks(text: string): string[] {
  return text.match(/[\u2e80-\u{10ffff}][，。！？：；、）》”]*|[^\s\u2e80-\u{10ffff}]+\s*|\s+/gu) ?? []
}

interface Segmenter {
  segment(text: string): Iterable<{ segment: string }>
}
let segmenter: Segmenter | null | undefined
/** Finding the words takes long, and each text is tried in many widths. */
const known = new Map<string, string[]>()

function splitAtWords(text: string): string[] {
  let words = known.get(text)
  if (!words) {
    if (known.size > 1000) known.clear()
    known.set(text, (words = findWords(text)))
  }
  return words
}

/** Whole words with the signs that follow them; browsers that know no Chinese words split between the letters. */
function findWords(text: string): string[] {
  const { Segmenter } = Intl as { Segmenter?: new (language: string, options: { granularity: 'word' }) => Segmenter }
  segmenter ??= Segmenter ? new Segmenter('zh', { granularity: 'word' }) : null
  if (!segmenter) return splitAtBreaks(text)
  const words: string[] = []
  for (const { segment } of segmenter.segment(text)) {
    if (words.length > 0 && /^[\s，。！？：；、）》”.,!?:;%)]/u.test(segment)) words[words.length - 1] += segment
    else words.push(segment)
  }
  return words
}

function sameLook(a: Look, b: Look): boolean {
  return a.size === b.size && a.color === b.color && a.outline === b.outline && a.outlineColor === b.outlineColor && a.bold === b.bold
}

const tag = /<(\/?)(color|size|outline|b)(?:=([^<>\s]+)|\s+([^<>]*))?>/g

/** Splits a marked text into parts of one look; marks that are not known stay as text. */
function parseRich(text: string, base: Look): (Look & { text: string })[] {
  const parts: (Look & { text: string })[] = []
  const looks: Look[] = [base]
  let from = 0
  const addText = (to: number) => {
    if (to > from) parts.push({ ...looks.at(-1)!, text: text.slice(from, to) })
  }
  for (const match of text.matchAll(tag)) {
    const [whole, closing, name, value = '', more = ''] = match
    addText(match.index)
    from = match.index + whole.length
    if (!closing) looks.push({ ...looks.at(-1)!, ...changeOfLook(name!, value, more) })
    else if (looks.length > 1) looks.pop()
  }
  addText(text.length)
  return parts
}

function changeOfLook(name: string, value: string, more: string): Partial<Look> {
  if (name === 'b') return { bold: true }
  if (name === 'size') return { size: Number(value) || 28 }
  if (name === 'color') return { color: parseColor(value) }
  return {
    outlineColor: parseColor(/color=(#[0-9a-f]{6})/i.exec(more)?.[1] ?? '#000000'),
    outline: Number(/width=(\d+)/.exec(more)?.[1] ?? 1),
  }
}

/** The number of a colour written as "#rrggbb". */
export function parseColor(text: string): number {
  const value = Number.parseInt(text.replace('#', '').slice(0, 6), 16)
  return Number.isNaN(value) ? 0xffffff : value
}
