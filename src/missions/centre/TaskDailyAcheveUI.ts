/*
 * Runs the popup of daily missions and achievements. `switchTab` chooses what is visible and fills
 * it; news about either module then refreshes the list and the red dots. Points take a longer way:
 * `setPoints` gives them to the flight, and only what the flight counts comes back through
 * `showPoints` to the text, the bar and the box. The state itself stays in `TaskDailyData` and
 * `TaskAcheveData`, and the screen remembers just its tab.
 */
import { TaskModule } from '../../../common/missions/TaskConst'
import type { Node } from '../../engine/Node'
import type { ProgressBar } from '../../engine/ProgressBar'
import type { Label } from '../../engine/visuals'
import { CommonNotice } from '../../framework/CommonNotice'
import { GameUtils } from '../../framework/GameUtils'
import type { ScrollListView } from '../../framework/lists/ScrollListView'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { services } from '../../framework/services'
import { UIBase } from '../../framework/UIBase'
import { tellPopupClosed } from '../../hall/tellPopupClosed'
import type { Countdown, TabRow } from '../../ui'
import type { ActiveBox } from '../rows/ActiveBox'
import type { PointFlight } from '../rows/PointFlight'
import { onOwnMissions } from '../onOwnMissions'
import { TaskAcheveData } from '../TaskAcheveData'
import { TaskDailyData } from '../TaskDailyData'
import type { TaskListItemData } from '../TaskModuleData'

const modules: readonly number[] = [TaskModule.DailyTask, TaskModule.AchieveTask]
const DAILY = 1

/** The missions of the day with their box, and the achievements. */
export class TaskDailyAcheveUI extends UIBase {
  leftTimeTxt!: Countdown
  progressTxt!: Label
  progressBar!: ProgressBar
  /** What stands above the daily list. */
  dailyTopNode!: Node
  box!: ActiveBox
  flight!: PointFlight
  scrollListViewDaily!: ScrollListView<TaskListItemData>
  scrollListViewAchieve!: ScrollListView<TaskListItemData>
  /** A list with all around it, by tab. */
  listNodes: Node[] = []
  toggleTab!: TabRow
  /**
   * Counted from 1, so that 0 can stand for no tab yet.
   */
  private curTab = 0

  protected override readonly reactions = {
    ...onOwnMissions((module) => modules.includes(module), {
      CLOSE_TASK_UI: () => this.onClickClose(),
      UPDATE_ALL_TASK_DATA: () => this.showNews(),
      UPDATE_ONE_TASK_DATA: () => this.showNews(),
      // Only this message marks the points as claimed; a change of the active data or of the tab
      // hands them over without that mark.
      UPDATE_TASK_MODULE_POINT: () => this.setPoints(true),
      UPDATE_TASK_ACTIVE_DATA: () => this.setPoints(),
    }),
    // Stands outside `onOwnMissions`, so it is not filtered by module. The flight waits for the
    // award window to close before it is told to fly.
    [CommonNotice.AWARD_UI_CLOSE]: () => this.flight.fly(),
  }

  override onShow(): void {
    // Without this the guard in `switchTab` would end the call below when the popup is shown again
    // on the daily tab, and the lists would keep their old content.
    this.curTab = 0
    this.switchTab(DAILY)
    this.setRedPoint()
  }

  /** Tabs are counted from 1. */
  switchTab(tab: number): void {
    if (tab === this.curTab) return
    // Must be set before `showList` and `setPoints`, which both decide by it.
    this.curTab = tab
    this.toggleTab.select(tab - 1)
    this.dailyTopNode.active = tab === DAILY
    this.flight.node.active = tab === DAILY
    this.listNodes.forEach((node, index) => { node.active = index === tab - 1 })
    this.showList()
    this.setPoints()
    if (tab === DAILY) this.countToMidnight()
  }

  /** Every change leads back to the top, where the next award waits. */
  private showList(): void {
    const isDaily = this.curTab === DAILY
    const list = isDaily ? this.scrollListViewDaily : this.scrollListViewAchieve
    list.setDataList(isDaily ? TaskDailyData.GetInstance().getDataList() : TaskAcheveData.GetInstance().getDataList())
    list.scrollToIndex(0)
  }

  private setPoints(areClaimed = false): void {
    // Achievements have no points on display, so on their tab nothing is handed over. Going back
    // to the daily tab catches up, because `switchTab` calls this again.
    if (this.curTab === DAILY) this.flight.setPoints(TaskDailyData.GetInstance().getActivePoint(), areClaimed)
  }

  /** The box opens when all points are there. */
  showPoints(points: number): void {
    const data = TaskDailyData.GetInstance()
    const max = data.getMaxActivePoint()
    // The flight may report counts on the way to the total. With 30 points in the data, a report
    // of 20 moves the bar but leaves the box alone, and 30 updates the box as well.
    if (points === data.getActivePoint()) this.box.show()
    this.progressTxt.text = `${points}/${max}`
    // The divisor is never 0, as `getMaxActivePoint` falls back to 1 when there are no boxes. With
    // 30 of 100 the text is `30/100` and the bar stands at 0.3.
    this.progressBar.progress = points / max
  }

  private setRedPoint(): void {
    // In the order of the names given to `Tabs`: a change there has to be made here too.
    const [daily, achievements] = this.toggleTab.redDots
    daily!.active = TaskDailyData.GetInstance().getRedPoint()
    achievements!.active = TaskAcheveData.GetInstance().getRedPoint()
  }

  countToMidnight(): void {
    // Measured from the server's time, so the clock of the device does not matter for the target.
    this.leftTimeTxt.countTo(GameUtils.GetTargetTimeAfterDayEndTime(services.serverTime(), 1))
  }

  /**
   * Leaves the points alone, since they come with messages of their own.
   */
  private showNews(): void {
    this.showList()
    this.setRedPoint()
  }

  override onClose(): void {
    tellPopupClosed(ModuleDefine.TaskDailyAcheveUI, TaskDailyData.GetInstance(), TaskAcheveData.GetInstance())
  }
}
