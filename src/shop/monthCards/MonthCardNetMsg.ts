/*
 * Sends the request for a month card's award and takes in the server's messages about the cards.
 * Each message is tied to a setter of MonthCardData and to the notification that goes with it.
 */
import { MsgDef } from '../../../protocol/messages'
import { GameNetWork } from '../../net/GameNetWork'
import { NetMsg } from '../../net/NetMsg'
import { MonthCardData } from './MonthCardData'
import { MonthCardNotification } from './MonthCardNotification'

const { cl2gs } = MsgDef
const News = MonthCardNotification

/** Speaks with the game server about month cards. */
export class MonthCardNetMsg extends NetMsg {
  private readonly data = MonthCardData.GetInstance()

  sendTaskMonthCardAward(index: number): void {
    // Nothing is marked as taken here; that waits for card data from the server.
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_take_month_card_gift, { itemIndex: index })
  }

  readonly onAllMonthCardData = this.answer(cl2gs.sc_all_month_card_data, (message) => this.data.setAllMonthCardData(message), News.UPDATE_ALL_MONTH_CARD_DATA)
  readonly onOneMonthCardData = this.answer(cl2gs.sc_one_month_card_data, (message) => this.data.setOneMonthCardData(message), News.UPDATE_ONE_MONTH_CARD_DATA)
}
