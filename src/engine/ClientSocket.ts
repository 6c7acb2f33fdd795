import { guarded } from './guard'
import { platform, type RawSocket } from './platform'

export interface SocketClose {
  code: number
  reason: string
}

/** Own closes that have not been reported yet. */
let ownCloses: (() => void)[] = []
function reportOwnCloses(): void {
  const reports = ownCloses
  ownCloses = []
  for (const report of reports) guarded(report)
}

const openState = 1

/** One connection that carries binary messages. It starts to connect when it is made. */
export class ClientSocket {
  onOpen: (() => void) | null = null
  onMessage: ((bytes: Uint8Array) => void) | null = null
  onClose: ((event: SocketClose) => void) | null = null
  onError: ((event: unknown) => void) | null = null
  private raw: RawSocket | null = null

  constructor(url: string) {
    try {
      this.raw = platform.createSocket(url)
    } catch (error) {
      // An address that is none fails like a server that does not answer.
      setTimeout(() => {
        this.onError?.(error)
        this.onClose?.({ code: 1006, reason: '' })
      })
      return
    }
    const { raw } = this
    raw.binaryType = 'arraybuffer'
    let hasSpoken = false
    const heard = <Event>(handle: (event: Event) => void) => (event: Event) => {
      reportOwnCloses()
      if (this.raw === raw) guarded(handle, event)
    }
    raw.addEventListener('open', heard(() => this.onOpen?.()))
    raw.addEventListener('message', heard(({ data }: { data: unknown }) => {
      hasSpoken = true
      if (data instanceof ArrayBuffer) this.onMessage?.(new Uint8Array(data))
    }))
    raw.addEventListener('error', heard((event) => this.onError?.(event)))
    raw.addEventListener('close', heard(({ code, reason }: SocketClose) => {
      this.raw = null
      // A server that ends what it has never spoken on has waited in vain: a phone may have slept through the opening.
      this.onClose?.({ code: hasSpoken ? code : 1006, reason })
    }))
  }

  get isOpen(): boolean {
    return this.raw?.readyState === openState
  }

  /** A message to a connection that is not open is lost. */
  send(bytes: Uint8Array): void {
    if (this.isOpen) this.raw?.send(bytes)
  }

  /** Ends the connection. It is reported once, with code 1000, after the running code and before any other socket's event. */
  close(reason = ''): void {
    if (!this.raw) return
    this.raw.close(1000, reason)
    this.raw = null
    ownCloses.push(() => this.onClose?.({ code: 1000, reason }))
    setTimeout(reportOwnCloses)
  }

  /** Ends the connection without a word: nothing is delivered any more. */
  dispose(): void {
    this.onOpen = this.onMessage = this.onClose = this.onError = null
    this.close()
  }
}
