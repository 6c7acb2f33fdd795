import type { MessageType } from '../../protocol/codec'
import { type Message, type MessageDraft, MsgDef, type MsgId } from '../../protocol/messages'
import { guarded } from '../engine/guard'
import { Node } from '../engine/Node'
import { platform } from '../engine/platform'
import { CONNECTING_TIP, LONGEST_WAIT } from './NetConst'
import { NetDispatcher, type MessageHandler } from './NetDispatcher'
import { NetEvent } from './NetEvent'
import { netServices } from './netServices'
import { NetWork } from './NetWork'

/** The id under which the opening of a connection is told. */
export const CONNECTION_OPENED = -1

type Handler<Id> = Id extends MsgId ? (message: Message<Id>) => void : () => void

/** What the server says nothing to, or nothing as long as there is nothing new. */
const UNANSWERED: readonly MsgId[] = [
  MsgDef.common.cs_heart_beat_pone, MsgDef.cl2gs.cs_one_guide_data, MsgDef.cl2gs.cs_request_top_data, MsgDef.cl2gs.cs_orders_seen,
]

/** What a player who waits for an answer sees nothing of. */
const NO_ANSWERS: readonly number[] = [MsgDef.common.sc_heart_beat_ping, MsgDef.common.sc_request_done]

/** Seconds after which a player should hear why nothing comes of his tap. Slow lines need nearly as long as a rule. */
const SILENCE = 2
/** Seconds for which he remembers it, whatever else he waits for. */
const MEMORY = 30

const SENDS_PER_FRAME = 3
const RECEIPTS_PER_FRAME = 30

/** The connection that every feature sends through and listens to. */
export class GameNetWork extends NetWork {
  static readonly netWorkds = new Map<string, GameNetWork>()

  readonly netDispatchMap = new Map<number, NetDispatcher>()
  /** The game server has let the player in, as the road into the game tells. */
  isInGameServer = false
  /** What he owns is still on its way: on a slow line that takes a while, in which no tap of his could be judged. */
  isPlayerDue = false
  /** What he has bought follows only when the hall is shown. */
  arePurchasesDue = false
  /** Frames written, and messages taken out of the queue, since the last frame began. */
  sendCount = 0
  receiveCount = 0
  /** When the server was asked for something, by the device's clock, until it says something. */
  private askedAt = -Infinity
  /** Seconds until the player hears that the line is slow; without end while he waits for nothing. */
  private patience = Infinity
  /** Seconds in which he need not hear it again. */
  private memory = 0

  static GetInstance(name = 'default'): GameNetWork {
    let network = this.netWorkds.get(name)
    if (!network) {
      const node = new Node(`GameNetWork_${name}`)
      network = node.add(new GameNetWork())
      netServices.commonNode().addChild(node)
      this.netWorkds.set(name, network)
    }
    return network
  }

  /** Whether somebody still waits for an answer. */
  get isAnswerDue(): boolean {
    return platform.now() - this.askedAt < LONGEST_WAIT * 1000
  }

  override connect(url: string): void {
    this.isInGameServer = this.isPlayerDue = false
    this.askedAt = platform.now()
    super.connect(url)
  }

  override close(reason?: string): void {
    this.patience = Infinity
    super.close(reason)
  }

  /** Goes out at once, unless this frame has sent its share; lost while there is no connection. */
  sendMessage<Id extends MsgId>(msgId: Id, message: MessageDraft<Id> = {}): void {
    if (!UNANSWERED.includes(msgId)) this.askedAt = platform.now()
    this.queue(msgId, message)
    this.update(0)
  }

  private queue<Id extends MsgId>(msgId: Id, message: MessageDraft<Id>): void {
    const envelope = NetEvent.getFromPool(msgId)
    envelope.msg = message
    this.wsSendList.push(envelope)
  }

  /** Whether requests reach the game server. While the connection is lost or on its way back they do not, and the player is told. */
  checkInGame(isTipShown = true): boolean {
    const isInGame = this.checkNetWorkOpen(false) && this.isInGameServer && !this.isPlayerDue
    if (!isInGame && isTipShown) netServices.showTip(CONNECTING_TIP)
    return isInGame
  }

  /**
   * A player's request. If it would not reach the game server, nothing goes out: he is told so, and the answer is false.
   * If nothing is heard for long, he is told as well: his tap would seem lost. A number goes right ahead of it, and comes back
   * when the server is done with it.
   */
  sendRequest<Id extends MsgId>(msgId: Id, message: MessageDraft<Id> = {}, number = 0): boolean {
    if (!this.checkInGame()) return false
    if (number > 0) this.queue(MsgDef.common.cs_request_number, { number })
    this.sendMessage(msgId, message)
    if (!UNANSWERED.includes(msgId)) this.patience = Math.min(this.patience, Math.max(SILENCE, this.memory))
    return true
  }

  /** Tells the player that the line is slow: what he has asked for is still on its way. */
  tellSlowLine(): void {
    this.patience = Infinity
    this.memory = MEMORY
    netServices.showTip(CONNECTING_TIP)
  }

  registerMsgType(msgId: number, type: MessageType): void {
    this.msgDic.set(msgId, type)
  }

  /** For the rest of the run; the same pair again changes nothing. */
  addSocketCallback<Id extends MsgId | typeof CONNECTION_OPENED>(msgId: Id, target: object | null, handler: Handler<Id>): void {
    const dispatcher = this.netDispatchMap.get(msgId) ?? new NetDispatcher(msgId)
    this.netDispatchMap.set(msgId, dispatcher)
    dispatcher.addListener(target, handler as MessageHandler)
  }

  /** Works off both queues as far as the frame's share goes; only a real frame, with a time above 0, begins a new one. */
  override update(dt: number): void {
    if (dt > 0) this.sendCount = this.receiveCount = 0
    for (let waiting = this.wsSendList.length; waiting > 0 && this.sendCount < SENDS_PER_FRAME; waiting--) {
      const envelope = this.wsSendList.shift()
      if (!envelope) break
      this.sendCount += 1
      guarded(() => this.sendWSMessage(envelope))
      NetEvent.revertToPool(envelope)
    }
    for (let waiting = this.wsReceiveList.length; waiting > 0 && this.receiveCount < RECEIPTS_PER_FRAME; waiting--) {
      const envelope = this.wsReceiveList.shift()
      if (!envelope) break
      this.receiveCount += 1
      if (!NO_ANSWERS.includes(envelope.msgId)) {
        this.askedAt = -Infinity
        this.patience = Infinity
      }
      this.netDispatchMap.get(envelope.msgId)?.dispatchMsg(envelope)
      NetEvent.revertToPool(envelope)
    }
    this.memory -= dt
    this.patience -= dt
    if (this.patience <= 0) this.tellSlowLine()
  }

  override onWSOpen(): void {
    super.onWSOpen()
    this.netDispatchMap.get(CONNECTION_OPENED)?.dispatchMsg()
  }
}
