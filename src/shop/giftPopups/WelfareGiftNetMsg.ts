/*
 * Asks for a welfare gift and stores the states that the server reports. The request itself
 * changes no state; each of the two answers goes to a setter of WelfareGiftData and is tied to a
 * notice for the popup.
 */
import { MsgDef } from '../../../protocol/messages'
import { GameNetWork } from '../../net/GameNetWork'
import { NetMsg } from '../../net/NetMsg'
import { WelfareGiftData } from './WelfareGiftData'
import { WelfareGiftNotification } from './WelfareGiftNotification'

const { cl2gs } = MsgDef
const News = WelfareGiftNotification

/** Speaks with the game server about the welfare gift. */
export class WelfareGiftNetMsg extends NetMsg {
  private readonly data = WelfareGiftData.GetInstance()

  sendTakeWelfareGift(id: number): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_take_welfare_gift, { id })
  }

  /**
   * The states are merged by id: a gift that the message leaves out keeps the state it had.
   */
  readonly onAllWelfareGiftData = this.answer(cl2gs.sc_all_welfare_gift_data, (message) => this.data.setAllWelfareGiftData(message), News.UPDATE_ALL_WELFARE_GIFT_DATA)
  readonly onOneWelfareGiftData = this.answer(cl2gs.sc_one_welfare_gift_data, (message) => this.data.setOneWelfareGiftData(message), News.UPDATE_ONE_WELFARE_GIFT_DATA)
}
