import { PurchaseResult } from '../../common/shop/MallConst'
import { MsgDef } from '../../protocol/messages'
import { tellChange } from '../engine/lastChange'
import { AppFacade } from '../framework/AppFacade'
import { GameUtils } from '../framework/GameUtils'
import { GameVars } from '../framework/GameVars'
import { ModuleDefine } from '../framework/ModuleDefine'
import { PopOutManager } from '../framework/PopOutManager'
import { BagData } from '../inventory/BagData'
import { CardRequest } from '../inventory/CardRequest'
import { GameNetWork } from '../net/GameNetWork'
import { NetMsg } from '../net/NetMsg'
import { OpenRequest } from '../net/OpenRequest'
import { GiftData } from './GiftData'
import { MallData } from './MallData'
import { MallNotification } from './MallNotification'
import { PaidOrderData } from './PaidOrderData'

const { cl2gs } = MsgDef
const News = MallNotification

/** Seconds between two purchases. */
const BUY_INTERVAL = 0.6

/** Why a product was not bought. */
const refusals: Readonly<Record<number, string>> = {
  [PurchaseResult.NO_PAYMENT]: '当前版本暂不支持充值',
  [PurchaseResult.NOT_ON_SALE]: '该商品现在无法购买',
}

/** Speaks with the game server about the goods of the shop. */
export class MallNetMsg extends NetMsg {
  private readonly data = MallData.GetInstance()
  /** Run time at the last purchase. */
  private lastBuyTime = 0
  private readonly openPurchase = new CardRequest()
  readonly openDraw = new CardRequest()
  private readonly openRefresh = new OpenRequest()

  sendRequestMallData(): void {
    GameNetWork.GetInstance().sendMessage(cl2gs.cs_request_mall_data)
  }

  /** A tap too soon after the last purchase does nothing. */
  sendMallBuyItem(mallType: number, index: number): void {
    if (this.openPurchase.holdsBack() || GameVars.timer.getRunTime() - this.lastBuyTime < BUY_INTERVAL) return
    if (this.openPurchase.send(cl2gs.cs_mall_role_buy_item, { mallType, index })) this.lastBuyTime = GameVars.timer.getRunTime()
  }

  sendRefreshMallType(mallType: number): void {
    this.openRefresh.send(cl2gs.cs_mall_flush, { mallType })
  }

  /** Answers whether cards are on their way; so does the next one. */
  sendBoxLottery(boxLevel: number, times: number): boolean {
    return this.openDraw.send(cl2gs.cs_role_lottery, { boxLevel, times })
  }

  sendLimitBoxLottery(boxLevel: number, times: number): boolean {
    return this.openDraw.send(cl2gs.cs_role_limit_lottery, { boxLevel, times })
  }

  /** The boxes see it when they are shown next. It is also the answer to a draw that is refused. */
  readonly onRoleLotteryData = this.answer(cl2gs.sc_role_lottery_data, (message) => this.data.setLimitLotteryData(message))

  /** The cards are in the bag already. */
  readonly onRoleLotteryRet = this.answer(cl2gs.sc_role_lottery_ret, (message) => {
    BagData.GetInstance().noteSeenCards()
    this.data.updateLottertProtectOpenTimes(message.boxLevel, message.protectTimes)
    AppFacade.ins.sendNotification(News.ON_BOX_LOTTERY_RET, message)
    if (message.cardIDs.every((id) => BagData.GetInstance().checkIsUnseen(id))) return
    // Cards that are in view come first, with their list. Who is on his way into a fight sees the new ones after it.
    PopOutManager.GetInstance().popOut(ModuleDefine.LotteryRewardUI, message)
  })

  readonly onReceiveMallAllData = this.answer(cl2gs.sc_all_role_mall_data, (message) => {
    const known = this.data.goods
    this.data.setMallData(message.mallBase)
    // They also come after the login, and whenever the shop opens: then nothing has changed under the finger.
    if (known && this.data.goods !== known) tellChange()
    AppFacade.ins.sendNotification(News.UPDATE_MALL_DATA)
  })

  readonly onReceiveMallItems = this.answer(cl2gs.sc_role_mall_items, (message) => {
    tellChange()
    this.data.setMallItems(message)
    AppFacade.ins.sendNotification(News.UPDATE_MALL_TYPE_DATA, message.mallType)
  })

  readonly onMallBuyItemRet = this.answer(cl2gs.sc_mall_role_buy_item_ret, (message) => {
    this.data.updateMallItemBuyCount(message)
    // What was free may cost something now.
    tellChange()
  }, News.UPDATE_MALL_ITEM)

  /** The goods, and what else the purchase changes, come as messages of their own. */
  readonly onMallBuyDiamondItemRet = this.answer(cl2gs.sc_diamond_store_buy_item_ret, (message) => {
    if (message.result !== PurchaseResult.BOUGHT) {
      GameUtils.PopCenterTips(refusals[message.result] ?? '购买失败')
      return
    }
    GiftData.GetInstance().updateGiftData(message)
    this.data.updateDiamondItemBuyCount(message)
    tellChange()
    AppFacade.ins.sendNotification(News.ON_DIAMOND_STORE_BUY_ITEM_RET, message)
  })

  readonly onUnseenOrders = this.answer(cl2gs.sc_unseen_orders, (message) => PaidOrderData.GetInstance().onUnseenOrders(message))
}
