/*
 * Sends the claim for an award and brings the server's messages into DailyRechargeData, from where
 * the screen reads them.
 */
import { MsgDef } from '../../../protocol/messages'
import { AppFacade } from '../../framework/AppFacade'
import { PopOutManager } from '../../framework/PopOutManager'
import { GameNetWork } from '../../net/GameNetWork'
import { NetMsg } from '../../net/NetMsg'
import { DailyRechargeData } from './DailyRechargeData'
import { DailyRechargeNotification } from './DailyRechargeNotification'

const { cl2gs } = MsgDef
const News = DailyRechargeNotification

/** Speaks with the game server about the awards for days on which enough was spent. */
export class DailyRechargeNetMsg extends NetMsg {
  private readonly data = DailyRechargeData.GetInstance()

  /**
   * Only asks; the day counts as taken once `onDailyRechargeGiftRet` has arrived.
   */
  sendGetAward(giftType: number, giftDay: number): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_require_daily_recharge_gift, { giftType, giftDay })
  }

  /**
   * The data must be stored before the notification goes out, because DailyRechargeUI reads it
   * again as soon as it hears of it.
   */
  readonly onDailyRechargeData = this.answer(cl2gs.sc_all_daily_recharge_data, (message) => {
    this.data.onDailyRechargeData(message)
    AppFacade.ins.sendNotification(News.ON_DAILY_RECHARGE_DATA, message)
    PopOutManager.GetInstance().report(cl2gs.sc_all_daily_recharge_data)
  })

  readonly onDailyRechargeGiftRet = this.answer(cl2gs.sc_require_daily_recharge_gift_ret, (message) => this.data.onDailyRechargeGiftRet(message), News.ON_DAILY_RECHARGE_GIFT_RET)
}
