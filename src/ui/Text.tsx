/*
 * Makes a label from the style of a look; props given by the caller are spread last and so win
 * over the style's.
 */
import type { Place } from '../engine/jsxRuntime'
import { Label } from '../engine/visuals'
import { textStyles, type TextLook } from './theme'

export type TextProps = Place &
  Partial<Pick<Label, 'text' | 'align' | 'wrap' | 'shrink' | 'rich'>> & {
    look?: TextLook
    ref?: (label: Label) => void
  }

/** A text in one of the game's looks. */
export function Text({ look = 'body', ...props }: TextProps) {
  return <Label {...textStyles[look]} {...props} />
}
