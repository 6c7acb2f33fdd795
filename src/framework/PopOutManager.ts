import { Singleton } from '../../common/Singleton'
import { MsgDef } from '../../protocol/messages'
import { GameVars } from './GameVars'
import { ModuleDefine, type ScreenEntry } from './ModuleDefine'
import { UIContainerType } from './UIContainer'
import { UIManager } from './UIManager'

const { cl2gs } = MsgDef

/** Without these an offer could not know whether it is wanted. */
const awaited = [cl2gs.sc_all_daily_recharge_data, cl2gs.sc_send_bag_items, cl2gs.sc_all_guide_data] as const
type AwaitedMessage = (typeof awaited)[number]

export interface PopOutOffer {
  readonly screen: ScreenEntry
  checkPopOut(): boolean
}

/** Opens one offer by itself in a run of the game, after the login. */
export class PopOutManager extends Singleton {
  /** In the order in which they are tried. */
  offers: readonly PopOutOffer[] = []
  private readonly received = new Set<AwaitedMessage>()
  private hasPopped = false

  /** The hall is shown anew: only what arrives from now on counts. */
  resetReciveMap(): void {
    this.received.clear()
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
    if (this.hasPopped || !GameVars.guideMgr.checkGuideFinished() || this.received.size < awaited.length) return
    // The player may have gone into a battle already.
    if (!UIManager.getScreen(ModuleDefine.HallUI)) return
    const offer = this.offers.find((each) => each.checkPopOut())
    if (!offer) return
    this.hasPopped = true
    UIManager.openAny(offer.screen, UIContainerType.popUIType)
  }
}
