import { StageType } from '../../../common/stages/StageConst'
import { Component } from '../../engine/Component'
import type { ProgressBar } from '../../engine/ProgressBar'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import { StageData } from '../StageData'
import type { DayBox } from './StageDayAwardItem'

/** How far the player has come in a main stage, with the boxes of the days that he gets something for. */
export class StageDayAwardView extends Component {
  stageProgressBar!: ProgressBar
  boxList!: CustomLayout<DayBox>

  init(stageId: number): void {
    const stages = StageData.GetInstance()
    const days = stages.getStageTotalDays(StageType.Main, stageId)
    this.stageProgressBar.progress = stages.getStageHistoryMaxDay(StageType.Main, stageId) / days
    const gifts = stages.getStageDaysAwardConfig(StageType.Main, stageId) ?? []
    const placeOf = (day: number) => this.stageProgressBar.length * (day / days - 0.5)
    this.boxList.setDataList(gifts.map((gift, index) => ({ ...gift, stageId, x: placeOf(gift.day), isLast: index === gifts.length - 1 })))
  }
}
