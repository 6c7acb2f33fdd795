import { Singleton } from '../../../common/Singleton'
import { MsgDef, type Message } from '../../../protocol/messages'
import { AppFacade } from '../../framework/AppFacade'
import { GameNetWork } from '../../net/GameNetWork'
import { FirstRechargeData } from './FirstRechargeData'
import { FirstRechargeNotification } from './FirstRechargeNotification'

const { cl2gs } = MsgDef

/** Speaks with the game server about the login gifts of the first recharge. */
export class FirstRechargeNetMsg extends Singleton {
  registerSocketCallback(): void {
    const network = GameNetWork.GetInstance()
    network.addSocketCallback(cl2gs.sc_all_first_recharge_data, this, this.onFirstRechargeData)
    network.addSocketCallback(cl2gs.sc_require_first_recharge_gift_ret, this, this.onFirstRechargeGiftRet)
  }

  /** The server knows which day is next. */
  sendGetAward(tier: number): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_require_first_recharge_gift, { giftType: tier })
  }

  private onFirstRechargeData(message: Message<typeof cl2gs.sc_all_first_recharge_data>): void {
    console.log('first recharge data: ', message)
    FirstRechargeData.GetInstance().onFirstRechargeData(message)
    AppFacade.ins.sendNotification(FirstRechargeNotification.ON_FIRST_RECHARGE_DATA, message)
  }

  private onFirstRechargeGiftRet(message: Message<typeof cl2gs.sc_require_first_recharge_gift_ret>): void {
    console.log('first recharge award: ', message)
    FirstRechargeData.GetInstance().onFirstRechargeGiftRet(message)
    AppFacade.ins.sendNotification(FirstRechargeNotification.ON_FIRST_RECHARGE_GIFT_RET, message)
  }
}
