import { Singleton } from '../../common/Singleton'
import { MsgDef, type Message } from '../../protocol/messages'
import { AppFacade } from '../framework/AppFacade'
import { GameNetWork } from '../net/GameNetWork'
import { GiftData } from './GiftData'
import { GiftNotification } from './GiftNotification'

const { cl2gs } = MsgDef

/** Hears from the game server which gifts are offered. */
export class GiftNetMsg extends Singleton {
  registerSocketCallback(): void {
    const network = GameNetWork.GetInstance()
    network.addSocketCallback(cl2gs.sc_add_gift_data, this, this.onOneGiftData)
    network.addSocketCallback(cl2gs.sc_all_gift_data, this, this.onAllGiftData)
  }

  onOneGiftData(message: Message<typeof cl2gs.sc_add_gift_data>): void {
    this.onAllGiftData(message)
  }

  onAllGiftData(message: Message<typeof cl2gs.sc_all_gift_data>): void {
    console.log('gift data: ', message)
    GiftData.GetInstance().setAllGiftData(message)
    AppFacade.ins.sendNotification(GiftNotification.UPDATE_ALL_GIFT_DATA, message)
  }
}
