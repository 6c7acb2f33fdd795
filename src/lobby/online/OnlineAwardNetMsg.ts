import { MsgDef } from '../../../protocol/messages'
import { GameNetWork } from '../../net/GameNetWork'
import { NetMsg } from '../../net/NetMsg'
import { OnlineAwardData } from './OnlineAwardData'
import { OnlineAwardNotification } from './OnlineAwardNotification'

const { cl2gs } = MsgDef

/** Speaks with the game server about the awards for time online. */
export class OnlineAwardNetMsg extends NetMsg {
  private readonly data = OnlineAwardData.GetInstance()

  /** Takes the next one in their order. */
  sendGetAward(): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_role_get_online_award)
  }

  readonly onOnlineAwardRet = this.answer(cl2gs.sc_role_get_online_award_ret, (message) => this.data.onOnlineAwardRet(message), OnlineAwardNotification.ON_ONLINE_AWARD_RET)
}
