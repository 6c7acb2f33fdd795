import type { ModuleId } from '../../common/account/ModuleId'
import { RoundActiveModuleType } from '../../common/missions/RoundActiveConst'
import { TaskModule } from '../../common/missions/TaskConst'
import { WeekTaskDBData } from '../../common/missions/WeekTaskDBData'
import { services } from '../framework/services'
import { RoundTaskData } from './RoundTaskData'
import type { TaskInfo } from './TaskData'

/** One of the things that a week can be about: in other weeks there is nothing of it. */
export abstract class WeekRoundData extends RoundTaskData {
  protected readonly getActivities = WeekTaskDBData.GetWeeklyActivityConfig
  protected readonly getTaskRows = WeekTaskDBData.GetWeeklyTaskIDConfig

  constructor(feature: ModuleId) {
    super(TaskModule.WeekActivity, RoundActiveModuleType.Week, feature)
  }

  /** Whether weeks with this index belong here. */
  protected abstract isOwn(week: number): boolean

  private get isOwnWeek(): boolean {
    return this.record !== undefined && this.isOwn(this.record.index)
  }

  /** The missions of all weeks come under one module. */
  protected override get tasks(): TaskInfo[] {
    return this.isOwnWeek ? super.tasks : []
  }

  override checkIsOpen(isTipShown = false): boolean {
    return super.checkIsOpen(isTipShown) && services.serverTime() < this.getEndTime()
  }

  override getEndTime(): number {
    return this.isOwnWeek ? super.getEndTime() : 0
  }

  override getGiftList(arePurchasesCounted = false): { index: number }[] {
    return this.isOwnWeek ? super.getGiftList(arePurchasesCounted) : []
  }
}
