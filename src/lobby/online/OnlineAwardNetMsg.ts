import { Singleton } from '../../../common/Singleton'
import { MsgDef, type Message } from '../../../protocol/messages'
import { AppFacade } from '../../framework/AppFacade'
import { GameNetWork } from '../../net/GameNetWork'
import { OnlineAwardData } from './OnlineAwardData'
import { OnlineAwardNotification } from './OnlineAwardNotification'

const { cl2gs } = MsgDef

/** Speaks with the game server about the awards for time online. */
export class OnlineAwardNetMsg extends Singleton {
  registerSocketCallback(): void {
    GameNetWork.GetInstance().addSocketCallback(cl2gs.sc_role_get_online_award_ret, this, this.onOnlineAwardRet)
  }

  /** Takes the next one in their order. */
  sendGetAward(): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_role_get_online_award)
  }

  onOnlineAwardRet(message: Message<typeof cl2gs.sc_role_get_online_award_ret>): void {
    console.log('online award ret: ', message)
    OnlineAwardData.GetInstance().onOnlineAwardRet(message)
    AppFacade.ins.sendNotification(OnlineAwardNotification.ON_ONLINE_AWARD_RET, message)
  }
}
