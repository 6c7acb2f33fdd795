import type { IncomingMessage } from 'node:http'
import type { Socket } from 'node:net'
import type { WebSocket } from 'ws'
import { encodeFrame, HEADER_LENGTH, readHeader } from '../protocol/frame'
import { messageType, messageTypes, type MessageDraft, type MsgId } from '../protocol/messages'
import { addressOf, isOwnMachine, originOf, type Origin } from './origin'

/** Bytes of answers that a client may leave unread before it counts as gone. */
const MAX_BACKLOG = 1024 * 1024
/** Bytes of memory that each of them takes beside its own. */
const ANSWER_COST = 512

/** Milliseconds in which a client logs in, which it does at once when it has connected. */
const LOGIN_TIME = 30_000

/** The server that a connection has reached. */
export interface Listener {
  receive(id: number, message: unknown): void
  closed?(): void
}

/** One client's socket. What its first message is decides which server it talks to. */
export class Connection {
  /** The address under which the client sees this machine. */
  readonly origin: Origin
  readonly address: string
  readonly isOwnMachine: boolean
  private listener: Listener | undefined
  private readonly line: Socket
  /** The answers since the system last had taken all. */
  private unread = 0

  constructor(
    private readonly socket: WebSocket,
    /** What the client has asked for to get here. */
    request: IncomingMessage,
    private readonly listen: (id: number, connection: Connection) => Listener | undefined,
  ) {
    this.line = request.socket
    this.origin = originOf(request)
    this.address = addressOf(request)
    this.isOwnMachine = isOwnMachine(request)
    socket.on('message', (data, isBinary) => {
      if (isBinary) this.receive(data as Buffer)
    })
    const patience = setTimeout(() => this.listener ?? this.close(), LOGIN_TIME).unref()
    socket.on('close', () => {
      // It would keep all that the connection knows in memory.
      clearTimeout(patience)
      this.listener?.closed?.()
    })
    // A frame that breaks the protocol or its limits ends the connection by itself.
    socket.on('error', () => {})
  }

  get isOpen(): boolean {
    return this.socket.readyState === this.socket.OPEN
  }

  send<Id extends MsgId>(id: Id, message: MessageDraft<Id>): void {
    this.sendFrames([encodeFrame(id, messageType(id), message)])
  }

  /**
   * All in one write to the system, which costs more than anything else in a small request. However much it is, it goes out
   * to whoever has read what came before.
   */
  sendFrames(frames: readonly Uint8Array[]): void {
    if (!this.isOpen) return
    if (this.socket.bufferedAmount === 0) this.unread = 0
    if (this.socket.bufferedAmount + this.unread * ANSWER_COST > MAX_BACKLOG) return this.socket.terminate()
    this.unread += frames.length
    this.line.cork()
    for (const frame of frames) this.socket.send(frame)
    this.line.uncork()
  }

  /** Ends the connection for good: the client does not come back by itself. */
  close(): void {
    this.socket.close(1000)
  }

  /** Ends the connection so that the client logs in anew and gets its data afresh. */
  drop(): void {
    this.socket.close(1011)
  }

  /** Whatever is no whole, known message is left unheard. */
  private receive(frame: Buffer): void {
    const header = readHeader(frame)
    if (!header || header.length !== frame.length) return
    const type = messageTypes.get(header.id)
    if (!type) return
    let message: unknown
    try {
      message = type.decode(frame.subarray(HEADER_LENGTH))
    } catch {
      return
    }
    try {
      this.listener ??= this.listen(header.id, this)
      this.listener?.receive(header.id, message)
    } catch (error) {
      console.error(`Message ${header.id}:`, error)
      this.drop()
    }
  }
}
