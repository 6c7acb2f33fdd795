import { Singleton } from '../../common/Singleton'
import { MsgDef, type Message } from '../../protocol/messages'
import { AppFacade } from '../framework/AppFacade'
import { CardNotification } from '../inventory/CardNotification'
import { GameNetWork } from '../net/GameNetWork'
import { CardCollectionData } from './CardCollectionData'

const { cl2gs } = MsgDef

export class CardCollectionNetMsg extends Singleton {
  registerSocketCallback(): void {
    const network = GameNetWork.GetInstance()
    network.addSocketCallback(cl2gs.sc_get_collect_awards_ret, this, this.onAwardRet)
    network.addSocketCallback(cl2gs.sc_sync_card_collect_data, this, this.onCardCollectionData)
  }

  sendTakeAward(cardGroupID: number, cardGroupLevel: number): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_get_collect_awards, { cardGroupID, cardGroupLevel })
  }

  onAwardRet(message: Message<typeof cl2gs.sc_get_collect_awards_ret>): void {
    console.log('card collection award ret: ', message)
    CardCollectionData.GetInstance().onAwardRet(message)
    AppFacade.ins.sendNotification(CardNotification.ON_CARD_COLLECTION_AWARD_RET, message)
  }

  onCardCollectionData(message: Message<typeof cl2gs.sc_sync_card_collect_data>): void {
    console.log('card collection data: ', message)
    CardCollectionData.GetInstance().onCardCollectionData(message)
    AppFacade.ins.sendNotification(CardNotification.ON_CARD_COLLECTION_DATA, message)
  }
}
