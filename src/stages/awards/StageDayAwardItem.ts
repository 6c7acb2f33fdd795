/*
 * Gives the award box its place and answers from StageData whether its day is reached or taken,
 * what it holds and how it is claimed.
 */
import type { Item } from '../../../common/inventory/Bag'
import type { DayGift } from '../../../common/stages/StageAwardConfig'
import { StageType } from '../../../common/stages/StageConst'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import { StageData } from '../StageData'
import { StageNetMsg } from '../StageNetMsg'
import { AwardBox } from './AwardBox'

export interface DayBox extends DayGift {
  readonly stageId: number
  /** From the middle of the bar. */
  readonly x: number
  /**
   * The box that has this set hides its progressSign.
   */
  readonly isLast: boolean
}

/** The box of one day's award. */
export class StageDayAwardItem extends AwardBox<DayBox> {
  override initView({ day, x, isLast }: DayBox): void {
    this.node.x = x
    this.dayTxt.text = `第${day}波`
    this.progressSign.active = !isLast
    this.showState()
  }

  /**
   * The day itself counts: for a gift of day 5, a record of 5 reaches it and a record of 4 does
   * not.
   */
  protected get isReached(): boolean {
    return StageData.GetInstance().getStageHistoryMaxDay(StageType.Main, this._data.stageId) >= this._data.day
  }

  protected get isTaken(): boolean {
    return StageData.GetInstance().checkStageDayAwardReceivedByDay(StageType.Main, this._data.stageId, this._data.day)
  }

  protected get awards(): readonly Item[] {
    return StageData.GetInstance().getAwardConfigById(this._data.award_id)
  }

  /**
   * Nothing is sent if CheckCardRoom turns the awards down, and the box is not marked as taken
   * here.
   */
  protected claim(): void {
    if (ItemGlobal.CheckCardRoom(this.awards)) StageNetMsg.GetInstance().sendTakeDayGift(this._data.stageId, this._data.day)
  }
}
