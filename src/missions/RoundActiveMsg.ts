/*
 * Passes two server messages on to the stores: the running round to RoundActiveData, the gift
 * purchases to GiftData. Each is tied to the news that carries it to the screens.
 */
import { MsgDef } from '../../protocol/messages'
import { NetMsg } from '../net/NetMsg'
import { GiftData } from '../shop/GiftData'
import { RoundActiveData } from './RoundActiveData'
import { RoundActiveNotification } from './RoundActiveNotification'

const { cl2gs } = MsgDef
const News = RoundActiveNotification

/** Hears from the game server which activities run, and what was bought in them. */
export class RoundActiveMsg extends NetMsg {
  private readonly data = RoundActiveData.GetInstance()

  /**
   * A record replaces the earlier one of the same module type.
   */
  readonly onRoundActiveData = this.answer(cl2gs.sc_send_time_round_data, (message) => this.data.setRoundAcitveData(message), News.UPDATE_ROUND_ACTIVE_DATA)
  readonly onRoundActiveGift = this.answer(cl2gs.sc_send_all_gift_data, (message) => GiftData.GetInstance().updateRoundActiveGiftData(message), News.UPDATE_ROUND_ACTIVE_GIFT_DATA)
}
