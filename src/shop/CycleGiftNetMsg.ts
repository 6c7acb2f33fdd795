import { Singleton } from '../../common/Singleton'
import { MsgDef, type Message } from '../../protocol/messages'
import { AppFacade } from '../framework/AppFacade'
import { GameNetWork } from '../net/GameNetWork'
import { CycleGfitData } from './CycleGfitData'
import { CycleGfitNotification } from './CycleGfitNotification'

const { cl2gs } = MsgDef

/** Speaks with the game server about the gifts of each day, week and month. */
export class CycleGiftNetMsg extends Singleton {
  registerSocketCallback(): void {
    const network = GameNetWork.GetInstance()
    network.addSocketCallback(cl2gs.sc_sync_cycle_gift_data, this, this.onCycleGiftData)
    network.addSocketCallback(cl2gs.sc_cycle_gift_data_ret, this, this.onCycleGiftDataRet)
    network.addSocketCallback(cl2gs.sc_take_accumulate_award_ret, this, this.onCycleGiftAwardRet)
  }

  sendTakeAward(day: number): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_take_accumulate_award, { day })
  }

  onCycleGiftData(message: Message<typeof cl2gs.sc_sync_cycle_gift_data>): void {
    console.log('cycle gift data: ', message)
    CycleGfitData.GetInstance().onCycleGiftData(message)
    AppFacade.ins.sendNotification(CycleGfitNotification.ON_CYCLE_GIFT_DATA, message)
  }

  onCycleGiftDataRet(message: Message<typeof cl2gs.sc_cycle_gift_data_ret>): void {
    console.log('cycle gift bought: ', message)
    CycleGfitData.GetInstance().onCycleGiftDataRet(message)
    AppFacade.ins.sendNotification(CycleGfitNotification.ON_CYCLE_GIFT_DATA_RET, message)
  }

  onCycleGiftAwardRet(message: Message<typeof cl2gs.sc_take_accumulate_award_ret>): void {
    console.log('cycle gift award: ', message)
    CycleGfitData.GetInstance().onCycleGiftAwardRet(message)
    AppFacade.ins.sendNotification(CycleGfitNotification.ON_CYCLE_GIFT_AWARD_RET, message)
  }
}
