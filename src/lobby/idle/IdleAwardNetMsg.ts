import type { IdleAwardType, TakeIdleAwardType } from '../../../common/lobby/IdleAwardConst'
import { MsgDef } from '../../../protocol/messages'
import { NetMsg } from '../../net/NetMsg'
import { OpenRequest } from '../../net/OpenRequest'
import { IdleAwardData } from './IdleAwardData'
import { IdleAwardNotification } from './IdleAwardNotification'

const { cl2gs } = MsgDef
const News = IdleAwardNotification

/** Speaks with the game server about idle rewards. An answer is the record as it is then. */
export class IdleAwardNetMsg extends NetMsg {
  private readonly data = IdleAwardData.GetInstance()
  private readonly openTake = new OpenRequest()

  /** Only a quick take has a price. */
  sendGetIdleAward(hangUpType: IdleAwardType, costType?: TakeIdleAwardType): void {
    this.openTake.send(cl2gs.cs_hang_up_award, { hangUpType, ...(costType && { costType }) })
  }

  readonly onAllData = this.answer(cl2gs.sc_all_hang_up_data, (message) => this.data.setAllData(message), News.UPDATE_ALL_IDLE_DATA)

  readonly onOneData = this.answer(cl2gs.sc_hang_up_data, (message) => this.data.setOneData(message), News.UPDATE_ONE_IDLE_DATA)
}
