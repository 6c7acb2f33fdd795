import { UserPropIds } from '../../../common/account/UserConst'
import { ItemTypeId } from '../../../common/inventory/ItemConst'
import { Singleton } from '../../../common/Singleton'
import { MsgDef } from '../../../protocol/messages'
import { isReached } from '../../engine/timers'
import { GameVars } from '../../framework/GameVars'
import { PopOutManager } from '../../framework/PopOutManager'
import { BagData } from '../../inventory/BagData'
import { GameNetWork } from '../../net/GameNetWork'
import { OpenRequest } from '../../net/OpenRequest'
import { UserData } from '../UserData'
import { VexoSDK } from './VexoSDK'
import { VexoSDKHelper } from './VexoSDKHelper'

/** Seconds in which a second tap counts as the same purchase. */
const shortestPause = 1

/** Buys what costs money. The goods come later, as messages of the game server. */
export class PayMananger extends Singleton {
  /** Run time of the last purchase. */
  private _payTime = 0
  private readonly openPurchase = new OpenRequest()

  /** The phone's SDK takes the money. Where there is none, the game server is asked directly. */
  buyMallItem(productIndex: number): void {
    const network = GameNetWork.GetInstance()
    if (this.hasJustBought() || !network.checkInGame()) return
    // He may have paid for it already.
    if (GameVars.isUseSdk && network.arePurchasesDue) return network.tellSlowLine()
    if (GameVars.isUseSdk) this.pay(productIndex)
    else if (!this.openPurchase.send(MsgDef.cl2gs.cs_diamond_store_buy_item, { itemIndex: productIndex, diamondCount: 0 })) return
    this._payTime = GameVars.timer.getRunTime()
  }

  /** Whether a tap still belongs to the last purchase: it neither buys again nor is told that all is sold. */
  hasJustBought(): boolean {
    return !isReached(GameVars.timer.getRunTime() - this._payTime, shortestPause)
  }

  private pay(productIndex: number): void {
    const params = this.createPayParams(productIndex)
    console.log('call pay: ', JSON.stringify(params))
    VexoSDK.GetInstance().pay(params)
    PopOutManager.GetInstance().awaitPaidGoods()
  }

  /** What is bought, and by whom; the SDK knows the price. */
  createPayParams(productIndex: number): object {
    return {
      ...VexoSDKHelper.CreateReportData(),
      product_id: productIndex,
      coin: BagData.GetInstance().getItemCount(ItemTypeId.COIN),
      user_id: UserData.GetInstance().getUserPropValue(UserPropIds.account_id),
    }
  }
}
