import { Component } from '../../engine/Component'
import type { ProgressBar } from '../../engine/ProgressBar'
import type { Label } from '../../engine/visuals'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import type { Countdown } from '../../ui'
import { CycleGfitData, type DayAward } from '../CycleGfitData'

/** The awards for the days of a month on which the player has bought something. */
export class CycleGiftTotalChargeView extends Component {
  totalDayTxt!: Label
  leftTimeTxt!: Countdown
  cycleGiftDayListView!: CustomLayout<DayAward>
  progressBar!: ProgressBar

  init(): void {
    const data = CycleGfitData.GetInstance()
    const awards = data.getDayAwardList()
    this.cycleGiftDayListView.setDataList(awards)
    this.totalDayTxt.text = String(data.getBuyDay())
    this.progressBar.progress = progressOf(awards.map(({ day }) => day), data.getBuyDay())
    this.leftTimeTxt.countTo(data.getEndTime())
  }
}

/** The bar fills up to the middle of the cell that is reached; between two of them it stands in between. */
function progressOf(days: readonly number[], day: number): number {
  const reached = days.filter((step) => step <= day).length
  const before = days[reached - 1] ?? 0
  const next = days[reached]
  const cells = next === undefined ? days.length : reached + (day - before) / (next - before)
  return Math.max(0, Math.min(1, (cells - 0.5) / days.length))
}
