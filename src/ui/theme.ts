import { palette } from '../../art/palette'
import { parseColor } from '../engine/textLayout'
import type { Label } from '../engine/visuals'

// The look of the whole game in one place. Screens name a look and never write a colour or a size of letters.

export const colors = {
  /** Letters on paper. */
  ink: 0x7a4a20,
  /** Side notes on paper. */
  faint: 0x82562c,
  /** What an empty field asks for: no brown, as what is typed there. */
  hint: 0x706c66,
  /** Thin lines on paper. */
  paperLine: parseColor(palette.creamEdge),
  white: parseColor(palette.white),
  gold: 0xffe27a,
  /** Golden light. */
  amber: parseColor(palette.gold),
  rare: 0x7fe0ff,
  elite: 0xff8aff,
  /** Letters on paper that tell good and bad news. */
  good: 0x2c6b14,
  bad: parseColor(palette.redEdge),
  /** Letters on pale blue. */
  water: 0x2a6a9e,
  /** The line around bright letters. */
  line: parseColor(palette.ink),
  experience: parseColor(palette.experience),
  health: parseColor(palette.health),
  danger: parseColor(palette.danger),
} as const

export { landColors, type LandColors } from '../../art/palette'

type TextStyle = Partial<Pick<Label, 'font' | 'size' | 'color' | 'outline' | 'outlineColor'>>
const outlined = { color: colors.white, outline: 3, outlineColor: colors.line }

export const textStyles = {
  /** The name of the game, a victory. */
  banner: { ...outlined, font: 'title', size: 88, outline: 7 },
  /** The name of a screen. */
  title: { ...outlined, font: 'title', size: 44, outline: 4 },
  heading: { size: 32, color: colors.ink },
  body: { size: 26, color: colors.ink },
  /** Long texts, 23 characters to a line. */
  reading: { size: 24, color: colors.ink },
  note: { size: 22, color: colors.faint },
  /** Can be tapped. */
  link: { size: 24, color: colors.water },
  good: { size: 26, color: colors.good },
  bad: { size: 26, color: colors.bad },
  button: { ...outlined, size: 34 },
  /** Short texts straight on a picture: names, levels, amounts. */
  label: { ...outlined, size: 24 },
  /** What is to be read first on a picture. */
  gold: { ...outlined, size: 30, color: colors.gold },
  /** The names of the blue and the purple quality. */
  rare: { ...outlined, size: 26, color: colors.rare },
  elite: { ...outlined, size: 26, color: colors.elite },
} as const satisfies Record<string, TextStyle>
export type TextLook = keyof typeof textStyles

/** Lets the numbers of a text stand out; the text must be `rich`. */
export function emphasize(text: string): string {
  const color = palette.orangeEdge
  return text.replace(/\(x\d+\)|[+-]?\d+(\.\d+)?%?/g, (number) => `<color=${color}><b>${number}</b></color>`)
}
