/** Chinese characters count 2, Latin letters 1. */
export function byteLength(text: string): number {
  let length = 0
  for (let at = 0; at < text.length; at++) length += text.charCodeAt(at) > 127 || text[at] === '^' ? 2 : 1
  return length
}
