import { Singleton } from '../../../common/Singleton'
import { MsgDef, type Message } from '../../../protocol/messages'
import { AppFacade } from '../../framework/AppFacade'
import { GameNetWork } from '../../net/GameNetWork'
import { PiggyBankData } from './PiggyBankData'
import { PiggyBankNotification } from './PiggyBankNotification'

const { cl2gs } = MsgDef

/** Hears from the game server about the piggy bank. */
export class PiggyBankNetMsg extends Singleton {
  registerSocketCallback(): void {
    GameNetWork.GetInstance().addSocketCallback(cl2gs.sc_piggy_bank_data, this, this.onPiggyBankData)
  }

  private onPiggyBankData(message: Message<typeof cl2gs.sc_piggy_bank_data>): void {
    console.log('piggy bank: ', message)
    PiggyBankData.GetInstance().onPiggyBankData(message)
    AppFacade.ins.sendNotification(PiggyBankNotification.ON_PIGGY_BANK_DATA, message)
  }
}
