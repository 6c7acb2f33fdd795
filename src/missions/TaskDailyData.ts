/*
 * Ties the general mission handling to the daily missions: it names their module, their boxes and
 * their table of rows, while the base class does the listing.
 */
import { ModuleId } from '../../common/account/ModuleId'
import { DailyTaskPointConfig } from '../../common/missions/DailyTaskPointConfig'
import { TaskModule } from '../../common/missions/TaskConst'
import { TaskDailyDBData } from '../../common/missions/TaskDailyDBData'
import { ModuleData } from '../framework/ModuleData'
import { TaskModuleData, type TaskListItemData } from './TaskModuleData'

/** The missions of the day, whose points open one box. */
export class TaskDailyData extends TaskModuleData {
  override readonly boxes = DailyTaskPointConfig.config

  constructor() {
    super(TaskModule.DailyTask)
  }

  checkIsOpen(isTipShown = false): boolean {
    return ModuleData.GetInstance().checkModuleOpen(ModuleId.Task, isTipShown)
  }

  /**
   * Lists all missions of the module; unlike the achievements, none is held back for a
   * predecessor.
   */
  getDataList(): TaskListItemData[] {
    return this.listOf(this.tasks, TaskDailyDBData.GetSevenDayTaskIDConfig())
  }
}
