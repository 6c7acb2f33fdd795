import { TaskModule } from '../../../common/missions/TaskConst'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIBase } from '../../framework/UIBase'
import { tellPopupClosed } from '../../hall/tellPopupClosed'
import type { ActivityTabItem, TabData } from '../activity/ActivityTabItem'
import { onOwnMissions } from '../onOwnMissions'
import { TaskNotification } from '../TaskNotification'
import { LevelPassPortData } from './LevelPassPortData'
import type { PassPortView } from './PassPortView'
import { StagePassPortData } from './StagePassPortData'

declare module '../../framework/ModuleDefine' {
  interface ScreenData {
    /** The tab that is to be shown. */
    PassPortUI: TabData | undefined
  }
}

const modules: readonly number[] = [TaskModule.LevelPassport, TaskModule.StagePassport]

/** Both passes, side by side. */
export class PassPortUI extends UIBase<TabData> {
  /** In the order of the passes, as the views. */
  readonly tabs: ActivityTabItem[] = []
  readonly views: PassPortView[] = []
  readonly passes = [LevelPassPortData.GetInstance(), StagePassPortData.GetInstance()]
  private curTab = 0

  protected override readonly reactions = {
    ...onOwnMissions((module) => modules.includes(module), {
      CLOSE_TASK_UI: () => this.onClickClose(),
      UPDATE_ALL_TASK_DATA: () => this.setRedPoint(),
      UPDATE_ONE_TASK_DATA: () => this.setRedPoint(),
    }),
    [TaskNotification.ADD_TASK_DATA]: this.setRedPoint,
  }

  override onShow(data?: TabData): void {
    this.curTab = 0
    this.passes.forEach((pass, place) => { this.tabs[place].node.active = pass.checkIsOpen() })
    this.switchTab(data?.index || 1)
    this.setRedPoint()
  }

  /** Counted from 1. */
  switchTab(index: number): void {
    if (index === this.curTab) return
    this.curTab = index
    this.tabs.forEach((tab, place) => tab.select(place + 1 === index))
    this.views.forEach((view, place) => { view.node.active = place + 1 === index })
    // Of two views by the same name only the first would hear what happens.
    this.views[index - 1]?.init(`${this.getMediatorName()}_${index}`)
  }

  private setRedPoint(): void {
    this.passes.forEach((pass, place) => { this.tabs[place].redPoint.active = pass.getRedPoint() })
  }

  override onClose(): void {
    tellPopupClosed(ModuleDefine.PassPortUI, ...this.passes)
  }
}
