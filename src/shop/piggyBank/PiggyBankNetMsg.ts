/*
 * Takes the server's piggy bank message, stores it through PiggyBankData and names the
 * notification that goes with it, to which PiggyBankUI reacts.
 */
import { MsgDef } from '../../../protocol/messages'
import { NetMsg } from '../../net/NetMsg'
import { PiggyBankData } from './PiggyBankData'
import { PiggyBankNotification } from './PiggyBankNotification'

const { cl2gs } = MsgDef

/** Hears from the game server about the piggy bank. */
export class PiggyBankNetMsg extends NetMsg {
  private readonly data = PiggyBankData.GetInstance()

  readonly onPiggyBankData = this.answer(cl2gs.sc_piggy_bank_data, (message) => this.data.onPiggyBankData(message), PiggyBankNotification.ON_PIGGY_BANK_DATA)
}
