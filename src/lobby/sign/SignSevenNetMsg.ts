import { Singleton } from '../../../common/Singleton'
import { MsgDef, type Message } from '../../../protocol/messages'
import { AppFacade } from '../../framework/AppFacade'
import { GameNetWork } from '../../net/GameNetWork'
import { SignSevenData } from './SignSevenData'
import { SignSevenNotification } from './SignSevenNotification'

const { cl2gs } = MsgDef

/** Speaks with the game server about the daily sign-in. */
export class SignSevenNetMsg extends Singleton {
  registerSocketCallback(): void {
    const network = GameNetWork.GetInstance()
    network.addSocketCallback(cl2gs.sc_role_sign_data, this, this.onSignData)
    network.addSocketCallback(cl2gs.sc_role_sign_ret, this, this.onSignRet)
  }

  /** Today's free sign; it takes the earliest day without one. */
  sendSignSeven(signIndex: number): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_role_sign, { signIndex })
  }

  onSignData(message: Message<typeof cl2gs.sc_role_sign_data>): void {
    console.log('sign data: ', message)
    SignSevenData.GetInstance().setSignSevenData(message)
    AppFacade.ins.sendNotification(SignSevenNotification.UPDATE_SIGN_SEVEN_ALL_DATA, message)
  }

  onSignRet(message: Message<typeof cl2gs.sc_role_sign_ret>): void {
    console.log('sign ret: ', message)
    SignSevenData.GetInstance().setStateList(message.signAwardBit)
    AppFacade.ins.sendNotification(SignSevenNotification.UPDATE_SIGN_SEVEN_DATA, message)
  }
}
