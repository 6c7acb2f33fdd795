import { MsgDef, type Message } from '../../../protocol/messages'
import { AppFacade } from '../../framework/AppFacade'
import { PlayerData } from '../../framework/PlayerData'
import { GameNetWork } from '../../net/GameNetWork'
import { RankData } from './RankData'
import { RankNotification } from './RankNotification'

const { cl2gs } = MsgDef

/** Speaks with the game server about the boards. */
export class RankNetMsg extends PlayerData {
  /** Of the boards that were received; the server sends only what is new. */
  private readonly versions = new Map<number, number>()

  reset(): void {
    this.versions.clear()
  }

  registerSocketCallback(): void {
    const network = GameNetWork.GetInstance()
    network.addSocketCallback(cl2gs.sc_send_top_data, this, this.onRankData)
    network.addSocketCallback(cl2gs.sc_request_role_top_award_ret, this, this.onRankAwardRet)
    network.addSocketCallback(cl2gs.sc_role_top_award_record, this, this.onRankAwardRecord)
  }

  reqRankData(topType: number): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_request_top_data, { topType, topVersion: this.versions.get(topType) ?? 0 })
  }

  sendGetAward(topType: number): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_request_role_top_award, { topType })
  }

  onRankData(message: Message<typeof cl2gs.sc_send_top_data>): void {
    console.log('rank data: ', message)
    const { topType, topVersion } = message
    if (topVersion === (this.versions.get(topType) ?? 0)) return
    this.versions.set(topType, topVersion)
    RankData.GetInstance().onRankData(message)
    AppFacade.ins.sendNotification(RankNotification.ON_RANK_DATA, message)
  }

  onRankAwardRet(message: Message<typeof cl2gs.sc_request_role_top_award_ret>): void {
    console.log('rank award ret: ', message)
    RankData.GetInstance().onRankAwardRet(message)
    AppFacade.ins.sendNotification(RankNotification.ON_RANK_AWARD_RET, message)
  }

  onRankAwardRecord(message: Message<typeof cl2gs.sc_role_top_award_record>): void {
    console.log('rank award record: ', message)
    RankData.GetInstance().onRankAwardRecord(message)
    AppFacade.ins.sendNotification(RankNotification.ON_RANK_RECORD, message)
  }
}
