/*
 * Stands in for a network connection: what the game sends is kept in a list, and the test plays
 * the server by opening, answering, failing or ending it. A close by the game only notes its
 * arguments and tells no listener; the close event comes when the test ends the connection.
 */
import type { RawSocket } from '../../src/engine/platform'

type Listener = (event: never) => void

/** A connection whose other end is the test. */
export class FakeSocket implements RawSocket {
  /** All that were made, the latest last. */
  static readonly made: FakeSocket[] = []
  static get latest(): FakeSocket {
    return this.made.at(-1)!
  }

  binaryType = ''
  readyState = 0
  readonly sent: Uint8Array[] = []
  closedWith: [code?: number, reason?: string] | undefined
  private readonly listeners = new Map<string, Listener>()

  constructor(readonly url: string) {
    FakeSocket.made.push(this)
  }

  addEventListener(type: string, listener: Listener): void {
    // One listener for each kind: a later one takes the place of the earlier.
    this.listeners.set(type, listener)
  }

  send(data: Uint8Array): void {
    this.sent.push(data)
  }

  close(code?: number, reason?: string): void {
    this.readyState = 3
    this.closedWith = [code, reason]
  }

  open(): void {
    this.readyState = 1
    this.tell('open', {})
  }

  receive(frame: Uint8Array): void {
    // The copy has a buffer with just this frame, even when the frame is a view into a larger one.
    this.tell('message', { data: Uint8Array.from(frame).buffer })
  }

  end(code: number): void {
    this.readyState = 3
    this.tell('close', { code, reason: '' })
  }

  fail(): void {
    this.tell('error', { type: 'error' })
  }

  private tell(type: string, event: unknown): void {
    this.listeners.get(type)?.(event as never)
  }
}
