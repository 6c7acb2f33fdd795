import { ActivityTab } from '../../../common/missions/RoundActiveConst'
import { TaskModule } from '../../../common/missions/TaskConst'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIBase } from '../../framework/UIBase'
import { tellPopupClosed } from '../../hall/tellPopupClosed'
import { MonthTaskData } from '../MonthTaskData'
import { onOwnMissions } from '../onOwnMissions'
import { RoundActiveNotification } from '../RoundActiveNotification'
import type { RoundTaskData } from '../RoundTaskData'
import { WeekTaskData } from '../WeekTaskData'
import type { ActivityTabItem, TabData } from './ActivityTabItem'
import type { WeekMonthView } from './WeekMonthView'
import type { WekkMonthGiftView } from './WekkMonthGiftView'

const { Week, Month, WeekGifts, MonthGifts } = ActivityTab
const modules: readonly number[] = [TaskModule.WeekActivity, TaskModule.MonthActivity]

declare module '../../framework/ModuleDefine' {
  interface ScreenData {
    /** The tab that is to be shown. */
    WeekMonthActivityUI: TabData | undefined
  }
}

/** The activities of the week and the month: their missions, and what is sold meanwhile. */
export class WeekMonthActivityUI extends UIBase<TabData> {
  /** By their `ActivityTab`. */
  readonly toggleTab: ActivityTabItem[] = []
  weekMonthView!: WeekMonthView
  weekMonthGiftView!: WekkMonthGiftView
  private curTab = 0

  protected override readonly reactions = {
    ...onOwnMissions((module) => modules.includes(module), {
      CLOSE_TASK_UI: () => this.onClickClose(),
      UPDATE_ALL_TASK_DATA: () => this.showNews(),
      UPDATE_ONE_TASK_DATA: () => this.showNews(),
    }),
    [RoundActiveNotification.UPDATE_ROUND_ACTIVE_DATA]: this.onNewRound,
  }

  override onShow(data?: TabData): void {
    this.curTab = 0
    this.setTabs()
    this.selectTab(data?.index || firstTab())
    this.setRedPoint()
  }

  selectTab(tab: number): void {
    if (tab === this.curTab) return
    this.curTab = tab
    this.toggleTab.forEach((item, index) => item.select(index === tab))
    const hasMissions = tab === Week || tab === Month
    const view = hasMissions ? this.weekMonthView : this.weekMonthGiftView
    this.weekMonthView.node.active = hasMissions
    this.weekMonthGiftView.node.active = !hasMissions
    view.init(this.getMediatorName(), activityOf(tab))
  }

  /** Which tabs there are now. */
  private setTabs(): void {
    for (const tab of [Week, Month]) this.toggleTab[tab].node.active = activityOf(tab).checkIsOpen()
    for (const tab of [WeekGifts, MonthGifts]) {
      this.toggleTab[tab].node.active = activityOf(tab).getGiftList().length > 0
      this.toggleTab[tab].label.text = activityOf(tab).getGiftTagName()
    }
  }

  /** Who has the screen open has seen what runs, also when a new day begins meanwhile. */
  private setRedPoint(): void {
    for (const tab of [Week, Month]) {
      activityOf(tab).setIsFirst(false)
      this.toggleTab[tab].redPoint.active = activityOf(tab).getRedPoint()
    }
  }

  private showNews(): void {
    this.setRedPoint()
    this.setTabs()
  }

  /** What runs now may be something else than what is shown, and the tab may have gone with its week. */
  private onNewRound(): void {
    const tab = this.curTab
    this.setTabs()
    this.curTab = 0
    this.selectTab(this.toggleTab[tab].node.active ? tab : firstTab())
    this.setRedPoint()
  }

  override onClose(): void {
    tellPopupClosed(ModuleDefine.WeekMonthActivityUI, WeekTaskData.GetInstance(), MonthTaskData.GetInstance())
  }
}

/** Whose missions or gifts a tab shows. */
function activityOf(tab: number): RoundTaskData {
  return tab === Week || tab === WeekGifts ? WeekTaskData.GetInstance() : MonthTaskData.GetInstance()
}

/** Some weeks are about something that has a screen of its own. */
function firstTab(): ActivityTab {
  return WeekTaskData.GetInstance().checkIsOpen() ? Week : Month
}
