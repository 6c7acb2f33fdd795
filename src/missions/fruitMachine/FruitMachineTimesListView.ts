import type { ProgressBar } from '../../engine/ProgressBar'
import { ScrollListView } from '../../framework/lists/ScrollListView'
import { FruitMachineAwardState, FruitMachineData, type FruitMachineMilestone } from './FruitMachineData'

/** The bar goes on a little behind the milestone that is reached. */
const OVERHANG = 16

/** The milestones of spins side by side, over a bar that grows from one to the next. */
export class FruitMachineTimesListView extends ScrollListView<FruitMachineMilestone> {
  /** As long as the view is wide. */
  progressBar!: ProgressBar

  init(): void {
    const milestones = FruitMachineData.GetInstance().getTotalTimesDataList()
    this.setDataList(milestones)
    this.setToIndex(Math.max(0, milestones.findIndex(({ state }) => state === FruitMachineAwardState.CanGet)))
    this.setProgressBar()
  }

  override onScrolling(): void {
    super.onScrolling()
    this.setProgressBar()
  }

  private setProgressBar(): void {
    const spins = FruitMachineData.GetInstance().getTotalTimes()
    const { width } = this.progressBar.node
    this.progressBar.progress = spins > 0 ? (this.placeOf(spins) + OVERHANG) / width : 0
  }

  /** How far along the bar so many spins are. */
  private placeOf(spins: number): number {
    const times = this._dataList.map((milestone) => milestone.times)
    const reached = times.filter((each) => each <= spins).length - 1
    const from = reached < 0 ? { x: 0, times: 0 } : { x: this.centreOf(reached), times: times[reached] }
    const next = times[reached + 1]
    if (next === undefined) return from.x
    return from.x + ((this.centreOf(reached + 1) - from.x) * (spins - from.times)) / (next - from.times)
  }

  private centreOf(index: number): number {
    const { x, y } = this.getItemPosition(index)
    const world = this.rootNode.toWorld(x, y)
    const bar = this.progressBar.node
    return bar.toLocal(world.x, world.y).x + bar.width / 2
  }
}
