import type { MessageDraft, MsgId } from '../../protocol/messages'
import type { ClientSocket } from '../engine/ClientSocket'
import { GameVars } from '../framework/GameVars'
import { GameNetWork } from './GameNetWork'
import { HeartBeat } from './HeartBeat'

/** Seconds after which another tap was no slip of the finger: the player is told why nothing comes. */
const SILENT_WAIT = 1
/** Seconds after which a tap asks for a new connection: that shows what became of the request, but loses an answer that is still on its way. */
const PATIENCE = 90

/** A request that goes out again only when the last one was answered, or its connection has ended: no second tap pays twice. */
export class OpenRequest {
  /** Run time. */
  private sentAt = -Infinity
  private socket: ClientSocket | null = null

  /** `onSent` is called whenever it really goes out. */
  constructor(private readonly onSent = () => {}, private readonly patience = PATIENCE) {}

  /** Whether its answer is still to come. */
  get isOpen(): boolean {
    const network = GameNetWork.GetInstance()
    return this.sentAt > -Infinity && this.socket === network.ws && network.checkInGame(false)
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
    if (!network.sendRequest(msgId, message)) return false
    this.sentAt = GameVars.timer.getRunTime()
    this.socket = network.ws
    this.onSent()
    return true
  }

  /** The answer is there. */
  end(): void {
    this.sentAt = -Infinity
  }
}
