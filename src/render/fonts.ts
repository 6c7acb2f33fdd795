import { numberFontPath, numberFonts } from '../../art/format'
import { pictureSize } from '../engine/pictures'
import type { TextStyle } from '../engine/platform'
import type { Align } from '../engine/visuals'
import { download } from './download'

/** The device's own letters stand behind the game's, for player names and other texts from outside. */
const deviceFonts = '"PingFang SC", "Microsoft YaHei", "Noto Sans CJK SC", "Noto Sans SC", sans-serif'

/** Share of the free room that lies left of a text. */
export const alignments: Record<Align, number> = { left: 0, center: 0.5, right: 1 }

export function isNumberFont(font: string): boolean {
  return (numberFonts as readonly string[]).includes(font)
}

export function cssColor(color: number): string {
  return `#${color.toString(16).padStart(6, '0')}`
}

/** The game's texts are bold throughout, also where the device's letters step in. The title's typeface has no digits and Latin letters. */
export function cssFont(font: string, size: number): string {
  return font === 'title' ? `${size}px GameTitle, GameText, ${deviceFonts}` : `bold ${size}px GameText, ${deviceFonts}`
}

const context = document.createElement('canvas').getContext('2d')!
const widths = new Map<string, number>()
/** Grows with every font that has arrived: texts that were drawn before then may look different. */
export let fontCount = 0

/** Loads the game's letters by their CSS family. Until they are there the device's own stand in. */
export async function loadFonts(files: Record<string, string>, fetchFile = download): Promise<void> {
  await Promise.allSettled(Object.entries(files).map(async ([family, file]) => {
    const letters = await (await fetchFile(file)).arrayBuffer()
    const font = new FontFace(family, letters, { weight: family === 'GameText' ? 'bold' : 'normal' })
    document.fonts.add(await font.load())
    fontCount += 1
    widths.clear()
  }))
}

/** The size in which letters are measured and drawn, to be scaled: in others they may be wider or narrower. */
export const MEASURED = 100

/** Width of one line in design units; every measured text is remembered for its font. */
export function measureText(text: string, { font, size, spacing }: TextStyle): number {
  if (isNumberFont(font)) return measureNumber(text, font, size) + spacing * (text.length - 1)
  const style = cssFont(font, MEASURED)
  const key = style + text
  let width = widths.get(key)
  if (width === undefined) {
    if (widths.size > 20_000) widths.clear()
    context.font = style
    width = context.measureText(text).width
    widths.set(key, width)
  }
  return (width * size) / MEASURED + spacing * text.length
}

function measureNumber(text: string, font: string, size: number): number {
  return [...text].reduce((sum, letter) => {
    const picture = pictureSize(numberFontPath(font, letter))
    return sum + (picture ? (picture.width * size) / picture.height : 0)
  }, 0)
}
