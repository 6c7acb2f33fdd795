import { ModuleId } from '../../common/account/ModuleId'
import { MonthTaskDBData } from '../../common/missions/MonthTaskDBData'
import { RoundActiveModuleType } from '../../common/missions/RoundActiveConst'
import { TaskModule } from '../../common/missions/TaskConst'
import { RoundTaskData } from './RoundTaskData'

/** The activity of the month, whose missions can be done again and again. */
export class MonthTaskData extends RoundTaskData {
  protected readonly getActivities = MonthTaskDBData.GetMonthActivityConfig
  protected readonly getTaskRows = MonthTaskDBData.GetMonthTaskIDConfig

  constructor() {
    super(TaskModule.MonthActivity, RoundActiveModuleType.Month, ModuleId.MonthActivity)
  }
}
