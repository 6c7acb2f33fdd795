import { type Message, type MessageDraft, MsgDef, type MsgId } from '../../protocol/messages'
import type { ClientSocket } from '../engine/ClientSocket'
import { GameVars } from '../framework/GameVars'
import { GameNetWork } from './GameNetWork'
import { HeartBeat } from './HeartBeat'

const { common } = MsgDef

/** Seconds after which another tap was no slip of the finger: the player is told why nothing comes. */
const SILENT_WAIT = 1
/** Seconds after which a tap asks for a new connection: that shows what became of the request, but loses an answer that is still on its way. */
const PATIENCE = 90

/**
 * A request that goes out again only when the server is done with it, or its connection has ended: no second tap pays twice.
 * Other requests can bring the same messages: only the number that has gone ahead of this one tells its answer.
 */
export class OpenRequest {
  private static count = 0
  /** 0 when nothing is under way. */
  private number = 0
  /** Run time. */
  private sentAt = 0
  private socket: ClientSocket | null = null

  constructor(private readonly patience = PATIENCE) {}

  /** Whether its answer is still to come. */
  get isOpen(): boolean {
    const network = GameNetWork.GetInstance()
    return this.number > 0 && this.socket === network.ws && network.checkInGame(false)
  }

  /** Whether a tap has to wait for the answer; after a second the player is told so. */
  holdsBack(): boolean {
    if (!this.isOpen) return false
    const waited = GameVars.timer.getRunTime() - this.sentAt
    if (waited > SILENT_WAIT) GameNetWork.GetInstance().tellSlowLine()
    if (waited > this.patience) HeartBeat.GetInstance().renewConnection()
    return true
  }

  /** Answers whether it is under way now. */
  send<Id extends MsgId>(msgId: Id, message: MessageDraft<Id>): boolean {
    if (this.holdsBack()) return true
    const network = GameNetWork.GetInstance()
    network.addSocketCallback(common.sc_request_done, this, this.onRequestDone)
    const number = ++OpenRequest.count
    if (!network.sendRequest(msgId, message, number)) return false
    this.number = number
    this.sentAt = GameVars.timer.getRunTime()
    this.socket = network.ws
    this.onSent()
    return true
  }

  private onRequestDone({ number }: Message<typeof common.sc_request_done>): void {
    if (number !== this.number) return
    this.number = 0
    this.onDone()
  }

  /** It has really gone out. */
  protected onSent(): void {}

  /** All that came of it is there. */
  protected onDone(): void {}
}
