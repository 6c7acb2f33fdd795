import type { LabelListItem } from '../../framework/lists/LabelListItem'

export type TextLine = Parameters<LabelListItem['initView']>[0]

/** Cuts a long text into the rows of a list: at its own line ends, and where a line is full. */
export function textLines(text: string, isFull: (line: string) => boolean): TextLine[] {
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
