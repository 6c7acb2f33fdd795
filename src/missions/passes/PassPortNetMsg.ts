import { Singleton } from '../../../common/Singleton'
import { MsgDef, type Message } from '../../../protocol/messages'
import { AppFacade } from '../../framework/AppFacade'
import { GameNetWork } from '../../net/GameNetWork'
import { PassPortData } from './PassPortData'
import { PassPortNotification } from './PassPortNotification'

const { cl2gs } = MsgDef

/** Hears from the game server about the passes; their tasks are missions. */
export class PassPortNetMsg extends Singleton {
  registerSocketCallback(): void {
    const network = GameNetWork.GetInstance()
    network.addSocketCallback(cl2gs.sc_send_passport_data, this, this.onPassPortData)
    network.addSocketCallback(cl2gs.sc_send_passport_buy_ret, this, this.onBuyPassPort)
  }

  onPassPortData(message: Message<typeof cl2gs.sc_send_passport_data>): void {
    console.log('pass: ', message)
    PassPortData.GetInstance().setPassPostData(message)
    AppFacade.ins.sendNotification(PassPortNotification.UPDATE_ALL_PASS_PORT_DATA, message)
  }

  onBuyPassPort(message: Message<typeof cl2gs.sc_send_passport_buy_ret>): void {
    console.log('gold pass: ', message)
    PassPortData.GetInstance().updateBuyPassPost(message)
    AppFacade.ins.sendNotification(PassPortNotification.UPDATE_ALL_PASS_PORT_DATA, message)
  }
}
