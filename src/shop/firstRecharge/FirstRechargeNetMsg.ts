import { MsgDef } from '../../../protocol/messages'
import { GameNetWork } from '../../net/GameNetWork'
import { NetMsg } from '../../net/NetMsg'
import { FirstRechargeData } from './FirstRechargeData'
import { FirstRechargeNotification } from './FirstRechargeNotification'

const { cl2gs } = MsgDef
const News = FirstRechargeNotification

/** Speaks with the game server about the login gifts of the first recharge. */
export class FirstRechargeNetMsg extends NetMsg {
  private readonly data = FirstRechargeData.GetInstance()

  /** The server knows which day is next. */
  sendGetAward(tier: number): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_require_first_recharge_gift, { giftType: tier })
  }

  readonly onFirstRechargeData = this.answer(cl2gs.sc_all_first_recharge_data, (message) => this.data.onFirstRechargeData(message), News.ON_FIRST_RECHARGE_DATA)
  readonly onFirstRechargeGiftRet = this.answer(cl2gs.sc_require_first_recharge_gift_ret, (message) => this.data.onFirstRechargeGiftRet(message), News.ON_FIRST_RECHARGE_GIFT_RET)
}
