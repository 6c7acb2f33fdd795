import type { MessageDraft, MsgId } from '../../protocol/messages'
import type { ClientSocket } from '../engine/ClientSocket'
import { GameVars } from '../framework/GameVars'
import { GameNetWork } from './GameNetWork'
import { LONGEST_WAIT } from './NetConst'

/** Seconds after which another tap was no slip of the finger: the player is told why nothing comes. */
const SILENT_WAIT = 1

/** A request that goes out again only when the last one was answered, or its connection has ended: no second tap pays twice. */
export class OpenRequest {
  /** Run time. */
  private sentAt = -Infinity
  private socket: ClientSocket | null = null

  /** `onSent` is called whenever it really goes out. */
  constructor(private readonly onSent = () => {}) {}

  /** Answers whether it is under way now. */
  send<Id extends MsgId>(msgId: Id, message: MessageDraft<Id>): boolean {
    const network = GameNetWork.GetInstance()
    const now = GameVars.timer.getRunTime()
    const waited = now - this.sentAt
    const isOpen = waited < LONGEST_WAIT && this.socket === network.ws && network.checkInGame(false)
    if (isOpen) {
      if (waited > SILENT_WAIT) network.tellSlowLine()
      return true
    }
    if (!network.sendRequest(msgId, message)) return false
    this.sentAt = now
    this.socket = network.ws
    this.onSent()
    return true
  }

  /** The answer is there. */
  end(): void {
    this.sentAt = -Infinity
  }
}
