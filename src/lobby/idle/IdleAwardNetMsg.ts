import type { IdleAwardType, TakeIdleAwardType } from '../../../common/lobby/IdleAwardConst'
import { Singleton } from '../../../common/Singleton'
import { MsgDef, type Message } from '../../../protocol/messages'
import { AppFacade } from '../../framework/AppFacade'
import { GameNetWork } from '../../net/GameNetWork'
import { OpenRequest } from '../../net/OpenRequest'
import { IdleAwardData } from './IdleAwardData'
import { IdleAwardNotification } from './IdleAwardNotification'

const { cl2gs } = MsgDef

/** Speaks with the game server about idle rewards. An answer is the record as it is then. */
export class IdleAwardNetMsg extends Singleton {
  private readonly openTake = new OpenRequest()

  registerSocketCallback(): void {
    const network = GameNetWork.GetInstance()
    network.addSocketCallback(cl2gs.sc_all_hang_up_data, this, this.onAllData)
    network.addSocketCallback(cl2gs.sc_hang_up_data, this, this.onOneData)
  }

  /** Only a quick take has a price. */
  sendGetIdleAward(hangUpType: IdleAwardType, costType?: TakeIdleAwardType): void {
    this.openTake.send(cl2gs.cs_hang_up_award, { hangUpType, ...(costType && { costType }) })
  }

  onAllData(message: Message<typeof cl2gs.sc_all_hang_up_data>): void {
    console.log('all idle data: ', message)
    IdleAwardData.GetInstance().setAllData(message)
    AppFacade.ins.sendNotification(IdleAwardNotification.UPDATE_ALL_IDLE_DATA, message)
  }

  onOneData(message: Message<typeof cl2gs.sc_hang_up_data>): void {
    console.log('idle data: ', message)
    this.openTake.end()
    IdleAwardData.GetInstance().setOneData(message)
    AppFacade.ins.sendNotification(IdleAwardNotification.UPDATE_ONE_IDLE_DATA, message)
  }
}
