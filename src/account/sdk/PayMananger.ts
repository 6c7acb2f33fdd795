import { MsgDef } from '../../../protocol/messages'
import { isReached } from '../../engine/timers'
import { GameVars } from '../../framework/GameVars'
import { Singleton } from '../../framework/Singleton'
import { GameNetWork } from '../../net/GameNetWork'

/** Seconds in which a second tap counts as the same purchase. */
const shortestPause = 1

/** Buys what costs money. The goods come later, as messages of the game server. */
export class PayMananger extends Singleton {
  /** Run time of the last purchase. */
  private _payTime = 0

  /** Asks the game server directly: without the phone's SDK there is nobody who takes money. */
  buyMallItem(productIndex: number): void {
    const now = GameVars.timer.getRunTime()
    if (!isReached(now - this._payTime, shortestPause)) return
    const message = { itemIndex: productIndex, diamondCount: 0 }
    if (GameNetWork.GetInstance().sendRequest(MsgDef.cl2gs.cs_diamond_store_buy_item, message)) this._payTime = now
  }
}
