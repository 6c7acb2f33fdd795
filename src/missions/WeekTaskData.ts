import { ModuleId } from '../framework/ModuleId'
import { services } from '../framework/services'
import { WeekTaskDBData } from '../tables/missions/WeekTaskDBData'
import { RoundActiveModuleType, WeekActiveType } from './RoundActiveConst'
import { RoundTaskData } from './RoundTaskData'
import { TaskModule } from './TaskConst'

/** The activity of the week, unless that is the fruit machine, which has screens of its own. */
export class WeekTaskData extends RoundTaskData {
  protected readonly getActivities = WeekTaskDBData.GetWeeklyActivityConfig
  protected readonly getTaskRows = WeekTaskDBData.GetWeeklyTaskIDConfig

  constructor() {
    super(TaskModule.WeekActivity, RoundActiveModuleType.Week, ModuleId.WeekActivity)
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

  /** How often it has run in a row, of how many times. */
  getLoopTimeStr(): string {
    return `${this.record?.resetTimes ?? 0}/${this.activity?.loop_times ?? 0}`
  }

  private get isOwnWeek(): boolean {
    return this.record?.index === WeekActiveType.Week
  }
}
