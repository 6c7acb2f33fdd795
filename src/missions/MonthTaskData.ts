import { ModuleId } from '../framework/ModuleId'
import { MonthTaskDBData } from '../tables/missions/MonthTaskDBData'
import { RoundActiveModuleType } from './RoundActiveConst'
import { RoundTaskData } from './RoundTaskData'
import { TaskModule } from './TaskConst'

/** The activity of the month, whose missions can be done again and again. */
export class MonthTaskData extends RoundTaskData {
  protected readonly getActivities = MonthTaskDBData.GetMonthActivityConfig
  protected readonly getTaskRows = MonthTaskDBData.GetMonthTaskIDConfig

  constructor() {
    super(TaskModule.MonthActivity, RoundActiveModuleType.Month, ModuleId.MonthActivity)
  }
}
