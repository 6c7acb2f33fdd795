/*
 * Shows one activity, either the week's or the month's, with its banner, time left and missions.
 * `initView` receives the activity from the screen and fills everything from it; later news about
 * missions of that activity's module refreshes the list alone.
 */
import type { Node } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import type { ScrollListView } from '../../framework/lists/ScrollListView'
import { ViewBase } from '../../framework/ViewBase'
import type { Countdown } from '../../ui'
import { onOwnMissions } from '../onOwnMissions'
import type { RoundTaskData } from '../RoundTaskData'
import type { TaskListItemData } from '../TaskModuleData'
import { WeekTaskData } from '../WeekTaskData'

/** What the week or the month is about, with its missions. */
export class WeekMonthView extends ViewBase<RoundTaskData> {
  scene!: Sprite
  titleTxt!: Label
  descTxt!: Label
  leftTimeTxt!: Countdown
  loopNumTxt!: Label
  loopNode!: Node
  scrollListViewWeek!: ScrollListView<TaskListItemData>
  scrollListViewMonth!: ScrollListView<TaskListItemData>
  weekNode!: Node
  monthNode!: Node
  /**
   * Set by `initView`. The filter below reads it when news comes, not when the view is made, so
   * the view follows whichever activity was shown last.
   */
  private activity!: RoundTaskData

  protected override readonly reactions = onOwnMissions((module) => module === this.activity.taskModule, {
    UPDATE_ALL_TASK_DATA: () => this.showList(),
    UPDATE_ONE_TASK_DATA: () => this.showList(),
  })

  override initView(activity: RoundTaskData = WeekTaskData.GetInstance()): void {
    // Has to come first, since `isWeek` and `showList` both read it.
    this.activity = activity
    const { isWeek } = this
    this.weekNode.active = isWeek
    this.monthNode.active = !isWeek
    this.showList()
    this.scene.frame = isWeek ? 'mission/keys' : 'mission/training'
    this.titleTxt.text = activity.getTitle()
    this.descTxt.text = activity.getDesc()
    this.loopNode.active = isWeek
    // Taken from the week even while the month is shown, which does no harm to the display because
    // its node is hidden then. The text reads like `2/4`.
    this.loopNumTxt.text = WeekTaskData.GetInstance().getLoopTimeStr()
    this.leftTimeTxt.countTo(activity.getEndTime())
  }

  /**
   * Decided by the class of the activity: whatever is not `WeekTaskData` is shown as the month.
   */
  private get isWeek(): boolean {
    return this.activity instanceof WeekTaskData
  }

  private showList(): void {
    const list = this.isWeek ? this.scrollListViewWeek : this.scrollListViewMonth
    list.setDataList(this.activity.getDataList())
    list.scrollToIndex(0)
  }
}
