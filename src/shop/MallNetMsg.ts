import { MsgDef, type Message } from '../../protocol/messages'
import { AppFacade } from '../framework/AppFacade'
import { GameVars } from '../framework/GameVars'
import { GameNetWork } from '../net/GameNetWork'
import { MallData } from './MallData'
import { MallNotification } from './MallNotification'

const { cl2gs } = MsgDef

/** Seconds between two purchases. */
const BUY_INTERVAL = 3

/** Speaks with the game server about the goods of the shop. */
export class MallNetMsg {
  private static instance: MallNetMsg | null = null

  /** Run time at the last purchase. */
  private lastBuyTime = 0

  static GetInstance(): MallNetMsg {
    return (this.instance ??= new MallNetMsg())
  }

  registerSocketCallback(): void {
    const network = GameNetWork.GetInstance()
    network.addSocketCallback(cl2gs.sc_all_role_mall_data, this, this.onReceiveMallAllData)
    network.addSocketCallback(cl2gs.sc_role_mall_items, this, this.onReceiveMallItems)
    network.addSocketCallback(cl2gs.sc_mall_role_buy_item_ret, this, this.onMallBuyItemRet)
  }

  sendRequestMallData(): void {
    GameNetWork.GetInstance().sendMessage(cl2gs.cs_request_mall_data)
  }

  /** A tap too soon after the last purchase does nothing. */
  sendMallBuyItem(mallType: number, index: number): void {
    const now = GameVars.timer.getRunTime()
    if (now - this.lastBuyTime < BUY_INTERVAL) return
    this.lastBuyTime = now
    GameNetWork.GetInstance().sendMessage(cl2gs.cs_mall_role_buy_item, { mallType, index })
  }

  onReceiveMallAllData(message: Message<typeof cl2gs.sc_all_role_mall_data>): void {
    console.log('mall data: ', message)
    MallData.GetInstance().setMallData(message.mallBase)
    AppFacade.ins.sendNotification(MallNotification.UPDATE_MALL_DATA)
  }

  onReceiveMallItems(message: Message<typeof cl2gs.sc_role_mall_items>): void {
    console.log('mall items: ', message)
    MallData.GetInstance().setMallItems(message)
    AppFacade.ins.sendNotification(MallNotification.UPDATE_MALL_TYPE_DATA, message.mallType)
  }

  onMallBuyItemRet(message: Message<typeof cl2gs.sc_mall_role_buy_item_ret>): void {
    MallData.GetInstance().updateMallItemBuyCount(message)
    AppFacade.ins.sendNotification(MallNotification.UPDATE_MALL_ITEM, message)
  }
}
