import { Singleton } from '../../common/Singleton'
import { MsgDef, type Message } from '../../protocol/messages'
import { AppFacade } from '../framework/AppFacade'
import { GameNetWork } from '../net/GameNetWork'
import { GiftData } from '../shop/GiftData'
import { RoundActiveData } from './RoundActiveData'
import { RoundActiveNotification } from './RoundActiveNotification'

const { cl2gs } = MsgDef

/** Hears from the game server which activities run, and what was bought in them. */
export class RoundActiveMsg extends Singleton {
  registerSocketCallback(): void {
    const network = GameNetWork.GetInstance()
    network.addSocketCallback(cl2gs.sc_send_time_round_data, this, this.onRoundActiveData)
    network.addSocketCallback(cl2gs.sc_send_all_gift_data, this, this.onRoundActiveGift)
  }

  onRoundActiveData(message: Message<typeof cl2gs.sc_send_time_round_data>): void {
    console.log('round of an activity: ', message)
    RoundActiveData.GetInstance().setRoundAcitveData(message)
    AppFacade.ins.sendNotification(RoundActiveNotification.UPDATE_ROUND_ACTIVE_DATA, message)
  }

  onRoundActiveGift(message: Message<typeof cl2gs.sc_send_all_gift_data>): void {
    console.log('gifts of the activities: ', message)
    GiftData.GetInstance().updateRoundActiveGiftData(message)
    AppFacade.ins.sendNotification(RoundActiveNotification.UPDATE_ROUND_ACTIVE_GIFT_DATA, message)
  }
}
