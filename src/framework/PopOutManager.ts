import { MsgDef } from '../../protocol/messages'
import { tellChange } from '../engine/lastChange'
import type { Node } from '../engine/Node'
import { TIP_TIME } from './CenterTipsUI'
import { GameUtils } from './GameUtils'
import { GameVars } from './GameVars'
import type { ScreenEntry } from './ModuleDefine'
import { PlayerData } from './PlayerData'
import { UIContainerType } from './UIContainer'
import { UIManager } from './UIManager'

const { cl2gs } = MsgDef
const { popUIType } = UIContainerType

/** Without these an offer could not know whether it is wanted. */
const awaited = [cl2gs.sc_all_daily_recharge_data, cl2gs.sc_send_bag_items, cl2gs.sc_all_guide_data] as const
type AwaitedMessage = (typeof awaited)[number]

export interface PopOutOffer {
  readonly screen: ScreenEntry
  checkPopOut(): boolean
}

/** Opens by itself what nobody has tapped for: one thing after the other, and only when the hall is in view with nothing over it. */
export class PopOutManager extends PlayerData {
  /** Of these one opens after the login, once in a run of the game. In the order in which they are tried. */
  offers: readonly PopOutOffer[] = []
  /** Shows goods that were paid for and have come since; false if there are none. */
  showPaidGoods = (): boolean => false
  /** What was open when the player paid: over that he waits for his goods. */
  private paidAt: readonly Node[] = []
  private readonly received = new Set<AwaitedMessage>()
  private hasPopped = false
  /** An offer opens as soon as the hall is free. */
  private isOfferDue = false
  /** Run time at which the player has read what stands in the middle of the hall. */
  private readUntil = 0
  private readonly waiting: { readonly screen: ScreenEntry; readonly data: unknown }[] = []

  reset(): void {
    this.isOfferDue = false
    this.waiting.length = 0
    this.paidAt = []
  }

  /** The hall is shown anew: only what arrives from now on counts. */
  resetReciveMap(): void {
    this.received.clear()
    this.isOfferDue = false
  }

  updateReciveMap(message: AwaitedMessage, isReceived: boolean): void {
    if (isReceived) this.received.add(message)
    else this.received.delete(message)
  }

  getIsRecive(message: AwaitedMessage): boolean {
    return this.received.has(message)
  }

  /** Called after the work on an awaited message. */
  report(message: AwaitedMessage): void {
    if (this.getIsRecive(message)) return
    this.updateReciveMap(message, true)
    this.checkPopOut()
  }

  checkPopOut(): void {
    this.isOfferDue ||= !this.hasPopped && GameVars.guideMgr.checkGuideFinished() && this.received.size === awaited.length
  }

  /** Opens a screen over the hall as soon as that is free. */
  popOut<Data>(screen: ScreenEntry<Data>, ...[data]: undefined extends Data ? [data?: Data] : [data: Data]): void {
    this.waiting.push({ screen, data })
    // No tap pays for another of it in the moment until it is there.
    tellChange()
  }

  /** A tip that belongs to what waits to be opened: first it is read. */
  popTip(text: string): void {
    GameUtils.PopCenterTips(text)
    this.readUntil = GameVars.timer.getRunTime() + TIP_TIME
  }

  /** The player has paid just now. */
  awaitPaidGoods(): void {
    this.paidAt = UIManager.openPopups()
  }

  /** In every frame of the hall. */
  showNext(): void {
    const popups = UIManager.openPopups()
    const isWhereHePaid = popups.every((popup) => this.paidAt.includes(popup))
    if (isWhereHePaid && GameVars.guideMgr.checkGuideFinished() && this.showPaidGoods()) return
    if (popups.length > 0 || GameVars.timer.getRunTime() < this.readUntil) return
    this.paidAt = []
    const next = this.waiting.shift()
    if (next) UIManager.openUnasked(next.screen, popUIType, next.data)
    else if (this.isOfferDue) this.showOffer()
  }

  private showOffer(): void {
    this.isOfferDue = false
    const offer = this.offers.find((each) => each.checkPopOut())
    if (!offer) return
    this.hasPopped = true
    UIManager.openUnasked(offer.screen, popUIType)
  }
}
