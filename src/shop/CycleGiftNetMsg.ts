/*
 * Pairs each of three server messages with the change it makes to the gift data and the news that
 * belongs to it; requests to take an award go out separately.
 */
import { MsgDef } from '../../protocol/messages'
import { GameNetWork } from '../net/GameNetWork'
import { NetMsg } from '../net/NetMsg'
import { CycleGfitData } from './CycleGfitData'
import { CycleGfitNotification } from './CycleGfitNotification'

const { cl2gs } = MsgDef
const News = CycleGfitNotification

/** Speaks with the game server about the gifts of each day, week and month. */
export class CycleGiftNetMsg extends NetMsg {
  private readonly data = CycleGfitData.GetInstance()

  /**
   * Marks nothing as taken: the day keeps its state until the server's answer or a full sync adds
   * it.
   */
  sendTakeAward(day: number): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_take_accumulate_award, { day })
  }

  readonly onCycleGiftData = this.answer(cl2gs.sc_sync_cycle_gift_data, (message) => this.data.onCycleGiftData(message), News.ON_CYCLE_GIFT_DATA)
  /**
   * The count replaces the stored one, so a repeated message adds nothing.
   */
  readonly onCycleGiftDataRet = this.answer(cl2gs.sc_cycle_gift_data_ret, (message) => this.data.onCycleGiftDataRet(message), News.ON_CYCLE_GIFT_DATA_RET)
  readonly onCycleGiftAwardRet = this.answer(cl2gs.sc_take_accumulate_award_ret, (message) => this.data.onCycleGiftAwardRet(message), News.ON_CYCLE_GIFT_AWARD_RET)
}
