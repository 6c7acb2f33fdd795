import type { Reading } from './EditedText'

/** The lines by which git tells two versions apart. */
const conflictMarks = /^(?:[<|>]{7} .*|={7})$\r?\n?/gm

/** A text as an editor has saved it, perhaps on Windows, or as an update has left it. */
export function readText(content: Buffer): Reading {
  if (content.length === 0) return { text: '', fault: 'it is empty or cannot be read' }
  const { text, fault } = decode(content)
  const conflict = /^[<>]{7} /m.exec(text)
  if (!conflict) return { text, fault }
  return { text: text.replace(conflictMarks, ''), fault: `line ${lineAt(text, conflict.index)}: an update has left two versions here` }
}

export function lineAt(text: string, place: number): number {
  return text.slice(0, place).split('\n').length
}

function decode(content: Buffer): Reading {
  try {
    // The last letter may be half there.
    return { text: new TextDecoder('utf-8', { fatal: true }).decode(content, { stream: true }) }
  } catch {
    return { text: new TextDecoder(content[0] === 0xff ? 'utf-16le' : 'gb18030').decode(content), fault: 'it must be saved as UTF-8' }
  }
}
