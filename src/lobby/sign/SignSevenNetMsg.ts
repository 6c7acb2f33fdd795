import { MsgDef } from '../../../protocol/messages'
import { GameNetWork } from '../../net/GameNetWork'
import { NetMsg } from '../../net/NetMsg'
import { SignSevenData } from './SignSevenData'
import { SignSevenNotification } from './SignSevenNotification'

const { cl2gs } = MsgDef
const News = SignSevenNotification

/** Speaks with the game server about the daily sign-in. */
export class SignSevenNetMsg extends NetMsg {
  private readonly data = SignSevenData.GetInstance()

  /** Today's free sign; it takes the earliest day without one. */
  sendSignSeven(signIndex: number): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_role_sign, { signIndex })
  }

  readonly onSignData = this.answer(cl2gs.sc_role_sign_data, (message) => this.data.setSignSevenData(message), News.UPDATE_SIGN_SEVEN_ALL_DATA)
  readonly onSignRet = this.answer(cl2gs.sc_role_sign_ret, (message) => this.data.setStateList(message.signAwardBit), News.UPDATE_SIGN_SEVEN_DATA)
}
