/*
 * Writes the server's pass data and purchase results into PassPortData. Both messages name the
 * same notification, so PassPortView has one reaction that renews list, offer and countdown after
 * either.
 */
import { MsgDef } from '../../../protocol/messages'
import { NetMsg } from '../../net/NetMsg'
import { PassPortData } from './PassPortData'
import { PassPortNotification } from './PassPortNotification'

const { cl2gs } = MsgDef
const News = PassPortNotification

/** Hears from the game server about the passes; their tasks are missions. */
export class PassPortNetMsg extends NetMsg {
  private readonly data = PassPortData.GetInstance()

  readonly onPassPortData = this.answer(cl2gs.sc_send_passport_data, (message) => this.data.setPassPostData(message), News.UPDATE_ALL_PASS_PORT_DATA)
  readonly onBuyPassPort = this.answer(cl2gs.sc_send_passport_buy_ret, (message) => this.data.updateBuyPassPost(message), News.UPDATE_ALL_PASS_PORT_DATA)
}
