/*
 * Asks the server for collection awards and passes its messages about them to CardCollectionData,
 * each named with its notification.
 */
import { MsgDef } from '../../protocol/messages'
import { CardNotification } from '../inventory/CardNotification'
import { GameNetWork } from '../net/GameNetWork'
import { NetMsg } from '../net/NetMsg'
import { CardCollectionData } from './CardCollectionData'

const { cl2gs } = MsgDef
const News = CardNotification

export class CardCollectionNetMsg extends NetMsg {
  private readonly data = CardCollectionData.GetInstance()

  sendTakeAward(cardGroupID: number, cardGroupLevel: number): void {
    // Nothing is marked as taken here. That waits for the server's message, so a request that
    // fails leaves the award open.
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_get_collect_awards, { cardGroupID, cardGroupLevel })
  }

  readonly onAwardRet = this.answer(cl2gs.sc_get_collect_awards_ret, (message) => this.data.onAwardRet(message), News.ON_CARD_COLLECTION_AWARD_RET)
  readonly onCardCollectionData = this.answer(cl2gs.sc_sync_card_collect_data, (message) => this.data.onCardCollectionData(message), News.ON_CARD_COLLECTION_DATA)
}
