import { PurchaseResult } from '../../common/shop/MallConst'
import { Singleton } from '../../common/Singleton'
import { MsgDef, type Message } from '../../protocol/messages'
import { AppFacade } from '../framework/AppFacade'
import { GameUtils } from '../framework/GameUtils'
import { GameVars } from '../framework/GameVars'
import { ModuleDefine } from '../framework/ModuleDefine'
import { UIContainerType } from '../framework/UIContainer'
import { UIManager } from '../framework/UIManager'
import { BagData } from '../inventory/BagData'
import { GameNetWork } from '../net/GameNetWork'
import { OpenRequest } from '../net/OpenRequest'
import { GiftData } from './GiftData'
import { MallData } from './MallData'
import { MallNotification } from './MallNotification'

const { cl2gs } = MsgDef

/** Seconds between two purchases. */
const BUY_INTERVAL = 3

/** Why a product was not bought. */
const refusals: Readonly<Record<number, string>> = {
  [PurchaseResult.NO_PAYMENT]: '当前版本暂不支持充值',
  [PurchaseResult.NOT_ON_SALE]: '该商品现在无法购买',
}

/** Speaks with the game server about the goods of the shop. */
export class MallNetMsg extends Singleton {
  /** Run time at the last purchase. */
  private lastBuyTime = 0
  private readonly openDraw = new OpenRequest(() => BagData.GetInstance().awaitCards())
  private readonly openRefresh = new OpenRequest()

  registerSocketCallback(): void {
    const network = GameNetWork.GetInstance()
    network.addSocketCallback(cl2gs.sc_role_lottery_data, this, this.onRoleLotteryData)
    network.addSocketCallback(cl2gs.sc_role_lottery_ret, this, this.onRoleLotteryRet)
    network.addSocketCallback(cl2gs.sc_all_role_mall_data, this, this.onReceiveMallAllData)
    network.addSocketCallback(cl2gs.sc_role_mall_items, this, this.onReceiveMallItems)
    network.addSocketCallback(cl2gs.sc_mall_role_buy_item_ret, this, this.onMallBuyItemRet)
    network.addSocketCallback(cl2gs.sc_diamond_store_buy_item_ret, this, this.onMallBuyDiamondItemRet)
  }

  sendRequestMallData(): void {
    GameNetWork.GetInstance().sendMessage(cl2gs.cs_request_mall_data)
  }

  /** A tap too soon after the last purchase does nothing. */
  sendMallBuyItem(mallType: number, index: number): void {
    const now = GameVars.timer.getRunTime()
    if (now - this.lastBuyTime < BUY_INTERVAL) return
    if (GameNetWork.GetInstance().sendRequest(cl2gs.cs_mall_role_buy_item, { mallType, index })) this.lastBuyTime = now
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

  /** The boxes see it when they are shown next. */
  onRoleLotteryData(message: Message<typeof cl2gs.sc_role_lottery_data>): void {
    console.log('lottery data: ', message)
    MallData.GetInstance().setLimitLotteryData(message)
  }

  /** The cards are in the bag already. */
  onRoleLotteryRet(message: Message<typeof cl2gs.sc_role_lottery_ret>): void {
    console.log('lottery result: ', message)
    this.openDraw.end()
    BagData.GetInstance().takeAwaitedCards()
    MallData.GetInstance().updateLottertProtectOpenTimes(message.boxLevel, message.protectTimes)
    AppFacade.ins.sendNotification(MallNotification.ON_BOX_LOTTERY_RET, message)
    // The shop shows the cards; who has left it meanwhile sees them as well.
    const isElsewhere = UIManager.getScreen(ModuleDefine.HallUI) && !UIManager.getScreen(ModuleDefine.MallUI)
    if (isElsewhere) UIManager.open(ModuleDefine.LotteryRewardUI, UIContainerType.popUIType, message)
  }

  onReceiveMallAllData(message: Message<typeof cl2gs.sc_all_role_mall_data>): void {
    console.log('mall data: ', message)
    MallData.GetInstance().setMallData(message.mallBase)
    AppFacade.ins.sendNotification(MallNotification.UPDATE_MALL_DATA)
  }

  onReceiveMallItems(message: Message<typeof cl2gs.sc_role_mall_items>): void {
    console.log('mall items: ', message)
    this.openRefresh.end()
    MallData.GetInstance().setMallItems(message)
    AppFacade.ins.sendNotification(MallNotification.UPDATE_MALL_TYPE_DATA, message.mallType)
  }

  onMallBuyItemRet(message: Message<typeof cl2gs.sc_mall_role_buy_item_ret>): void {
    MallData.GetInstance().updateMallItemBuyCount(message)
    AppFacade.ins.sendNotification(MallNotification.UPDATE_MALL_ITEM, message)
  }

  /** The goods, and what else the purchase changes, come as messages of their own. */
  onMallBuyDiamondItemRet(message: Message<typeof cl2gs.sc_diamond_store_buy_item_ret>): void {
    console.log('product purchase: ', message)
    if (message.result !== PurchaseResult.BOUGHT) {
      GameUtils.PopCenterTips(refusals[message.result] ?? '购买失败')
      return
    }
    GiftData.GetInstance().updateGiftData(message)
    MallData.GetInstance().updateDiamondItemBuyCount(message)
    AppFacade.ins.sendNotification(MallNotification.ON_DIAMOND_STORE_BUY_ITEM_RET, message)
  }
}
