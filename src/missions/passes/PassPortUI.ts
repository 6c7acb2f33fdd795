/*
 * Holds the level pass and the stage pass as tabs. Opening it hides the tabs of passes that are
 * not open, and mission news renews the red dots; the contents of each tab are kept up to date by
 * its own PassPortView.
 */
import { TaskModule } from '../../../common/missions/TaskConst'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { tellPopupClosed } from '../../hall/tellPopupClosed'
import type { TabData } from '../activity/ActivityTabItem'
import { TabbedUI } from '../activity/TabbedUI'
import { onOwnMissions } from '../onOwnMissions'
import { TaskNotification } from '../TaskNotification'
import { LevelPassPortData } from './LevelPassPortData'
import { StagePassPortData } from './StagePassPortData'

declare module '../../framework/ModuleDefine' {
  interface ScreenData {
    /** The tab that is to be shown. */
    PassPortUI: TabData | undefined
  }
}

const modules: readonly number[] = [TaskModule.LevelPassport, TaskModule.StagePassport]

/** Both passes, side by side. */
export class PassPortUI extends TabbedUI {
  /** In the order of the tabs. */
  readonly passes = [LevelPassPortData.GetInstance(), StagePassPortData.GetInstance()]

  protected override readonly reactions = {
    ...onOwnMissions((module) => modules.includes(module), {
      // Arrows, because onOwnMissions calls them without a receiver.
      CLOSE_TASK_UI: () => this.onClickClose(),
      UPDATE_ALL_TASK_DATA: () => this.setRedPoint(),
      UPDATE_ONE_TASK_DATA: () => this.setRedPoint(),
    }),
    [TaskNotification.ADD_TASK_DATA]: this.setRedPoint,
  }

  override onShow(data?: TabData): void {
    // Done before super.onShow, so that the tabs are already shown or hidden when the base class
    // deals with them.
    this.passes.forEach((pass, place) => { this.tabs[place].node.active = pass.checkIsOpen() })
    super.onShow(data)
    this.setRedPoint()
  }

  private setRedPoint(): void {
    // Passes and tabs are matched by place alone, so both must keep one order.
    this.passes.forEach((pass, place) => { this.tabs[place].redPoint.active = pass.getRedPoint() })
  }

  override onClose(): void {
    tellPopupClosed(ModuleDefine.PassPortUI, ...this.passes)
  }
}
