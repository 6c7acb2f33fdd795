import { ModuleId } from '../../common/account/ModuleId'
import { WeekActiveType } from '../../common/missions/RoundActiveConst'
import { WeekRoundData } from './WeekRoundData'

/** The activity of the week, unless that is the fruit machine, which has screens of its own. */
export class WeekTaskData extends WeekRoundData {
  constructor() {
    super(ModuleId.WeekActivity)
  }

  protected override isOwn(week: number): boolean {
    return week !== WeekActiveType.FruitMachine
  }

  /** How often it has run in a row, of how many times. */
  getLoopTimeStr(): string {
    return `${this.record?.resetTimes ?? 0}/${this.activity?.loop_times ?? 0}`
  }
}
