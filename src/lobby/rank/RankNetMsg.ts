/*
 * Asks the server for boards and box awards and passes the answers to RankData. Screens hear of
 * them through notifications and read the values back from RankData.
 */
import { MsgDef } from '../../../protocol/messages'
import { AppFacade } from '../../framework/AppFacade'
import { GameNetWork } from '../../net/GameNetWork'
import { NetMsg } from '../../net/NetMsg'
import { RankData } from './RankData'
import { RankNotification } from './RankNotification'

const { cl2gs } = MsgDef
const News = RankNotification

/** Speaks with the game server about the boards. */
export class RankNetMsg extends NetMsg {
  private readonly data = RankData.GetInstance()

  /** The server sends only what is new. */
  reqRankData(topType: number): void {
    // A board not yet known sends version 0, as getVersion has nothing else to give.
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_request_top_data, { topType, topVersion: this.data.getVersion(topType) })
  }

  /**
   * Changes nothing locally; the box counts as taken once the answer has reached RankData.
   */
  sendGetAward(topType: number): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_request_role_top_award, { topType })
  }

  /**
   * Notifies by hand so that an unchanged version causes no redraw. The data is stored first,
   * because RankUI.showBoard reads RankData and not the message.
   */
  readonly onRankData = this.answer(cl2gs.sc_send_top_data, (message) => {
    if (message.topVersion === this.data.getVersion(message.topType)) return
    this.data.onRankData(message)
    AppFacade.ins.sendNotification(News.ON_RANK_DATA, message)
  })

  readonly onRankAwardRet = this.answer(cl2gs.sc_request_role_top_award_ret, (message) => this.data.onRankAwardRet(message), News.ON_RANK_AWARD_RET)
  readonly onRankAwardRecord = this.answer(cl2gs.sc_role_top_award_record, (message) => this.data.onRankAwardRecord(message), News.ON_RANK_RECORD)
}
