import type { MessageType } from './codec'

/** Message id (2 bytes), length of header and body (4 bytes), four zero bytes; all little-endian. */
export const HEADER_LENGTH = 10
const emptyHeader = new Uint8Array(HEADER_LENGTH)

export function encodeFrame(id: number, type: MessageType, message: object): Uint8Array<ArrayBuffer> {
  const frame = type.encode(message, emptyHeader)
  writeBytes(frame, 0, 2, id)
  writeBytes(frame, 2, 4, frame.length)
  return frame
}

/** What the header says; nothing when there are too few bytes for one. */
export function readHeader(frame: Uint8Array): { id: number, length: number } | undefined {
  if (frame.length < HEADER_LENGTH) return undefined
  return { id: readBytes(frame, 0, 2), length: readBytes(frame, 2, 4) }
}

// Byte by byte: a DataView on a small frame costs more than the whole encoding.
function writeBytes(frame: Uint8Array, start: number, count: number, value: number): void {
  for (let i = 0; i < count; i++) frame[start + i] = value >>> (8 * i)
}

function readBytes(frame: Uint8Array, start: number, count: number): number {
  let value = 0
  for (let i = count - 1; i >= 0; i--) value = value * 256 + frame[start + i]
  return value
}
