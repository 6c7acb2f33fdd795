import type { LabelListItem } from '../../framework/lists/LabelListItem'

export type TextLine = Parameters<LabelListItem['initView']>[0]

/** Chinese characters in a line. */
const LINE_LENGTH = 23

/** Cuts a long text into the rows of a list: at its own line ends, and where a line is full. */
export function textLines(text: string, isFull = (line: string) => line.length >= LINE_LENGTH): TextLine[] {
  const lines: TextLine[] = []
  let line = ''
  for (const character of text) {
    if (character !== '\n' && character !== '\r') line += character
    if (character !== '\n' && !isFull(line)) continue
    lines.push({ txt: line })
    line = ''
  }
  return [...lines, { txt: line }]
}
