import { Singleton } from '../../../common/Singleton'
import { MsgDef, type Message } from '../../../protocol/messages'
import { AppFacade } from '../../framework/AppFacade'
import { GameNetWork } from '../../net/GameNetWork'
import { MonthCardData } from './MonthCardData'
import { MonthCardNotification } from './MonthCardNotification'

const { cl2gs } = MsgDef

/** Speaks with the game server about month cards. */
export class MonthCardNetMsg extends Singleton {
  registerSocketCallback(): void {
    const network = GameNetWork.GetInstance()
    network.addSocketCallback(cl2gs.sc_all_month_card_data, this, this.onAllMonthCardData)
    network.addSocketCallback(cl2gs.sc_one_month_card_data, this, this.onOneMonthCardData)
  }

  sendTaskMonthCardAward(index: number): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_take_month_card_gift, { itemIndex: index })
  }

  private onAllMonthCardData(message: Message<typeof cl2gs.sc_all_month_card_data>): void {
    console.log('month cards: ', message)
    MonthCardData.GetInstance().setAllMonthCardData(message)
    AppFacade.ins.sendNotification(MonthCardNotification.UPDATE_ALL_MONTH_CARD_DATA, message)
  }

  private onOneMonthCardData(message: Message<typeof cl2gs.sc_one_month_card_data>): void {
    console.log('month card: ', message)
    MonthCardData.GetInstance().setOneMonthCardData(message)
    AppFacade.ins.sendNotification(MonthCardNotification.UPDATE_ONE_MONTH_CARD_DATA, message)
  }
}
