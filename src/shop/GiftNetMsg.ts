/*
 * Takes two messages from the game server about offered gifts and puts both through
 * `setAllGiftData`, which writes record by record, so gifts that a message leaves out stay as they
 * were.
 */
import { MsgDef } from '../../protocol/messages'
import { NetMsg } from '../net/NetMsg'
import { GiftData } from './GiftData'
import { GiftNotification } from './GiftNotification'

const { cl2gs } = MsgDef
const News = GiftNotification

/** Hears from the game server which gifts are offered. */
export class GiftNetMsg extends NetMsg {
  private readonly data = GiftData.GetInstance()

  readonly onOneGiftData = this.answer(cl2gs.sc_add_gift_data, (message) => this.data.setAllGiftData(message), News.UPDATE_ALL_GIFT_DATA)
  readonly onAllGiftData = this.answer(cl2gs.sc_all_gift_data, (message) => this.data.setAllGiftData(message), News.UPDATE_ALL_GIFT_DATA)
}
