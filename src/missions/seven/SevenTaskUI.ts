/*
 * Shows the missions of one chosen day, with day tabs, and the points and boxes that are shared by
 * all days. What is drawn is read from SevenTaskData at that moment; curDay is the state that
 * setTabs and showList share, so it has to be set before either runs. Notifications drive the
 * redraws: task news renews list and tabs, while point news hands the stored total to the flight,
 * and showPoints puts the number it is given on label and bar.
 */
import { TaskModule } from '../../../common/missions/TaskConst'
import { UserNotification } from '../../account/UserNotification'
import type { ProgressBar } from '../../engine/ProgressBar'
import type { Label } from '../../engine/visuals'
import { CommonNotice } from '../../framework/CommonNotice'
import type { ScrollListView } from '../../framework/lists/ScrollListView'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIBase } from '../../framework/UIBase'
import { tellPopupClosed } from '../../hall/tellPopupClosed'
import type { Countdown } from '../../ui'
import { onOwnMissions } from '../onOwnMissions'
import type { ActiveBox } from '../rows/ActiveBox'
import type { PointFlight } from '../rows/PointFlight'
import { SEVEN_DAYS, SevenTaskData } from '../SevenTaskData'
import { SevenTaskNotification } from '../SevenTaskNotification'
import type { TaskListItemData } from '../TaskModuleData'
import type { SevenTaskTabItem } from './SevenTaskTabItem'

/** The missions of the first seven days, and the boxes that all of them fill together. */
export class SevenTaskUI extends UIBase {
  leftTimesTxt!: Countdown
  pointNumTxt!: Label
  progressBar!: ProgressBar
  scrollListView!: ScrollListView<TaskListItemData>
  /** By day and by box, from 1 on. */
  readonly dayTabItemList: SevenTaskTabItem[] = []
  readonly boxes: ActiveBox[] = []
  flight!: PointFlight
  /**
   * The day on show, counted from 1; 0 matches no tab.
   */
  private curDay = 0

  protected override readonly reactions = {
    [SevenTaskNotification.CLICK_SEVEN_TASK_TAB]: this.selectDay,
    ...onOwnMissions((module) => module === TaskModule.SevenTask, {
      CLOSE_TASK_UI: () => this.onClickClose(),
      UPDATE_ALL_TASK_DATA: () => this.showNews(),
      UPDATE_ONE_TASK_DATA: () => this.showNews(),
      UPDATE_TASK_MODULE_POINT: () => this.setPoints(true),
      UPDATE_TASK_ACTIVE_DATA: () => this.setPoints(),
    }),
    [CommonNotice.AWARD_UI_CLOSE]: () => this.flight.fly(),
    // Midnight brings new values of the player, and opens the next day.
    [UserNotification.ON_USER_DATA_UPDATE]: this.setTabs,
  }

  override onShow(): void {
    // Without this, reopening on the same day would end at the first check of selectDay, and
    // neither tabs nor list would be drawn anew.
    this.curDay = 0
    // The cap counts once the current day has run past the last tab: with 7 entries in SEVEN_DAYS,
    // day 9 selects 7.
    this.selectDay(Math.min(SevenTaskData.GetInstance().getCurDay(), SEVEN_DAYS.length))
    this.setPoints()
    this.leftTimesTxt.countTo(SevenTaskData.GetInstance().getEndTime())
  }

  selectDay(day: number): void {
    if (day === this.curDay) return
    this.curDay = day
    this.setTabs()
    this.showList()
  }

  private setTabs(): void {
    const data = SevenTaskData.GetInstance()
    const today = data.getCurDay()
    this.dayTabItemList.forEach((tab, place) => {
      const index = place + 1
      // On day 3 the tabs 1 to 3 are open and 4 is not.
      tab.updateData({ index, isCheck: index === this.curDay, isOpen: index <= today })
      tab.redPoint.active = data.getRedPointByIndex(index)
    })
  }

  private showList(): void {
    this.scrollListView.setDataList(SevenTaskData.GetInstance().getDataList(this.curDay))
    this.scrollListView.scrollToIndex(0)
  }

  private setPoints(areClaimed = false): void {
    this.flight.setPoints(SevenTaskData.GetInstance().getActivePoint(), areClaimed)
  }

  /** Boxes open when all points are there. */
  showPoints(points: number): void {
    const data = SevenTaskData.GetInstance()
    // A number short of the stored total moves label and bar alone: with 40 stored, 25 leaves the
    // boxes as they are.
    if (points === data.getActivePoint()) for (const box of this.boxes) box.show()
    this.pointNumTxt.text = String(points)
    this.progressBar.progress = points / data.getMaxActivePoint()
  }

  /**
   * The list also jumps back to its top, because showList scrolls there.
   */
  private showNews(): void {
    this.showList()
    this.setTabs()
  }

  override onClose(): void {
    tellPopupClosed(ModuleDefine.SevenTaskUI, SevenTaskData.GetInstance())
  }
}
