import { Singleton } from '../../../common/Singleton'
import { MsgDef, type Message } from '../../../protocol/messages'
import { AppFacade } from '../../framework/AppFacade'
import { GameNetWork } from '../../net/GameNetWork'
import { WelfareGiftData } from './WelfareGiftData'
import { WelfareGiftNotification } from './WelfareGiftNotification'

const { cl2gs } = MsgDef

/** Speaks with the game server about the welfare gift. */
export class WelfareGiftNetMsg extends Singleton {
  registerSocketCallback(): void {
    const network = GameNetWork.GetInstance()
    network.addSocketCallback(cl2gs.sc_all_welfare_gift_data, this, this.onAllWelfareGiftData)
    network.addSocketCallback(cl2gs.sc_one_welfare_gift_data, this, this.onOneWelfareGiftData)
  }

  sendTakeWelfareGift(id: number): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_take_welfare_gift, { id })
  }

  onAllWelfareGiftData(message: Message<typeof cl2gs.sc_all_welfare_gift_data>): void {
    console.log('welfare gifts: ', message)
    WelfareGiftData.GetInstance().setAllWelfareGiftData(message)
    AppFacade.ins.sendNotification(WelfareGiftNotification.UPDATE_ALL_WELFARE_GIFT_DATA, message)
  }

  onOneWelfareGiftData(message: Message<typeof cl2gs.sc_one_welfare_gift_data>): void {
    console.log('welfare gift: ', message)
    WelfareGiftData.GetInstance().setOneWelfareGiftData(message)
    AppFacade.ins.sendNotification(WelfareGiftNotification.UPDATE_ONE_WELFARE_GIFT_DATA, message)
  }
}
