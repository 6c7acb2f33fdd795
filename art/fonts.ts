import { readFileSync, statSync } from 'node:fs'
import { join } from 'node:path'
import subsetFont from 'subset-font'
import { mergeFonts } from './mergeFonts'
import { namesIn } from './namesIn'

// The game's two typefaces, each with just the characters that the game can show.

const typefaces = {
  GameText: { folder: 'node_modules/@fontsource/noto-sans-sc', style: '700' },
  GameTitle: { folder: 'node_modules/@fontsource/zcool-kuaile', style: '400' },
} as const
export type Typeface = keyof typeof typefaces

/** The title's digits and Latin letters are hard to read: they come from the text's typeface. */
const isInTitles = (character: string) => character === ' ' || character > '~'
export const typefaceNames = Object.keys(typefaces) as Typeface[]

/** The family by which drawings ask for the title's typeface; all others write in the text's. */
export const titleFamily = 'ZCOOL KuaiLe'

/** Every character that stands in some of the game's files and folders, and all that a keyboard types. */
export function charactersInUse(places: readonly string[]): string {
  const characters = new Set(Array.from({ length: 95 }, (_, index) => String.fromCharCode(32 + index)))
  for (const place of places) {
    const files = statSync(place).isFile() ? [''] : namesIn(place, { recursive: true })
    for (const path of files.map((file) => join(place, file))) {
      if (!/\.(tsx?|json|txt|dat)$/.test(path)) continue
      for (const character of readFileSync(path, 'utf8')) characters.add(character)
    }
  }
  return [...characters].filter((character) => character >= ' ').sort().join('')
}

/** A TrueType font with the given characters, as far as the typeface has them. */
export async function makeFont(typeface: Typeface, characters: string): Promise<Buffer> {
  const { folder, style } = typefaces[typeface]
  const parts = readFileSync(join(folder, `${style}.css`), 'utf8').split('@font-face').slice(1)
  const codes = [...characters].filter((character) => typeface !== 'GameTitle' || isInTitles(character)).map((character) => character.codePointAt(0)!)
  const subsets = parts.map(async (part) => {
    const file = /url\(\.\/(\S+\.woff2)\)/.exec(part)![1]
    const ranges = rangesOf(/unicode-range: ([^;]+)/.exec(part)![1])
    const wanted = codes.filter((code) => ranges.some(([first, last]) => code >= first && code <= last))
    if (wanted.length === 0) return []
    const text = String.fromCodePoint(...wanted)
    return [await subsetFont(readFileSync(join(folder, file)), text, { targetFormat: 'sfnt', noHinting: true, keepFeatures: [] })]
  })
  return mergeFonts((await Promise.all(subsets)).flat())
}

function rangesOf(list: string): [number, number][] {
  return list.split(',').map((range) => {
    const [first, last] = range.trim().slice(2).split('-').map((code) => parseInt(code, 16)) as [number, number?]
    return [first, last ?? first]
  })
}

/** The same font as browsers load it. */
export function compressFont(font: Buffer, characters: string): Promise<Buffer> {
  return subsetFont(font, characters, { targetFormat: 'woff2' })
}
