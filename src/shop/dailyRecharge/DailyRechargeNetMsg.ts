import { Singleton } from '../../../common/Singleton'
import { MsgDef, type Message } from '../../../protocol/messages'
import { AppFacade } from '../../framework/AppFacade'
import { PopOutManager } from '../../framework/PopOutManager'
import { GameNetWork } from '../../net/GameNetWork'
import { DailyRechargeData } from './DailyRechargeData'
import { DailyRechargeNotification } from './DailyRechargeNotification'

const { cl2gs } = MsgDef

/** Speaks with the game server about the awards for days on which enough was spent. */
export class DailyRechargeNetMsg extends Singleton {
  registerSocketCallback(): void {
    const network = GameNetWork.GetInstance()
    network.addSocketCallback(cl2gs.sc_all_daily_recharge_data, this, this.onDailyRechargeData)
    network.addSocketCallback(cl2gs.sc_require_daily_recharge_gift_ret, this, this.onDailyRechargeGiftRet)
  }

  sendGetAward(giftType: number, giftDay: number): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_require_daily_recharge_gift, { giftType, giftDay })
  }

  private onDailyRechargeData(message: Message<typeof cl2gs.sc_all_daily_recharge_data>): void {
    console.log('daily recharge data: ', message)
    DailyRechargeData.GetInstance().onDailyRechargeData(message)
    AppFacade.ins.sendNotification(DailyRechargeNotification.ON_DAILY_RECHARGE_DATA, message)
    PopOutManager.GetInstance().report(cl2gs.sc_all_daily_recharge_data)
  }

  private onDailyRechargeGiftRet(message: Message<typeof cl2gs.sc_require_daily_recharge_gift_ret>): void {
    console.log('daily recharge award: ', message)
    DailyRechargeData.GetInstance().onDailyRechargeGiftRet(message)
    AppFacade.ins.sendNotification(DailyRechargeNotification.ON_DAILY_RECHARGE_GIFT_RET, message)
  }
}
