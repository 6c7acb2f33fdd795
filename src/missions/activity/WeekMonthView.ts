import { ActivityTab } from '../../../common/missions/RoundActiveConst'
import type { Node } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import type { ScrollListView } from '../../framework/lists/ScrollListView'
import { ViewBase } from '../../framework/ViewBase'
import type { Countdown } from '../../ui'
import { MonthTaskData } from '../MonthTaskData'
import type { TaskListItemData } from '../TaskModuleData'
import { TaskNotification } from '../TaskNotification'
import { WeekTaskData } from '../WeekTaskData'
import type { TabData } from './ActivityTabItem'

/** What the week or the month is about, with its missions. */
export class WeekMonthView extends ViewBase<TabData> {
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
  private isWeek = true

  protected override readonly reactions = {
    [TaskNotification.UPDATE_ALL_TASK_DATA]: this.onTaskNews,
    [TaskNotification.UPDATE_ONE_TASK_DATA]: this.onTaskNews,
  }

  override initView({ index }: TabData = { index: ActivityTab.Week }): void {
    this.isWeek = index === ActivityTab.Week
    const { data } = this
    this.weekNode.active = this.isWeek
    this.monthNode.active = !this.isWeek
    this.showList()
    this.scene.frame = this.isWeek ? 'mission/keys' : 'mission/training'
    this.titleTxt.text = data.getTitle()
    this.descTxt.text = data.getDesc()
    this.loopNode.active = this.isWeek
    this.loopNumTxt.text = WeekTaskData.GetInstance().getLoopTimeStr()
    this.leftTimeTxt.countTo(data.getEndTime())
  }

  private get data(): WeekTaskData | MonthTaskData {
    return this.isWeek ? WeekTaskData.GetInstance() : MonthTaskData.GetInstance()
  }

  private showList(): void {
    const list = this.isWeek ? this.scrollListViewWeek : this.scrollListViewMonth
    list.setDataList(this.data.getDataList())
    list.scrollToIndex(0)
  }

  private onTaskNews({ moduleType }: { moduleType: number }): void {
    if (moduleType === this.data.taskModule) this.showList()
  }
}
