import { AchieveTaskIDConfig } from '../../common/missions/AchieveTaskIDConfig'
import { DailyTaskIDConfig } from '../../common/missions/DailyTaskIDConfig'
import { DailyTaskPointConfig } from '../../common/missions/DailyTaskPointConfig'
import { LevelPassConfig, LevelPassTaskIDConfig } from '../../common/missions/LevelPassConfig'
import { MonthTaskDBData } from '../../common/missions/MonthTaskDBData'
import { MonthTaskIDConfig } from '../../common/missions/MonthTaskIDConfig'
import { isGoldTask } from '../../common/missions/passRow'
import { SevenDayConfig } from '../../common/missions/SevenDayConfig'
import { SevenDayTaskConfig } from '../../common/missions/SevenDayTaskConfig'
import { SevenDayTaskIDConfig } from '../../common/missions/SevenDayTaskIDConfig'
import { StagePassConfig, StagePassTaskIDConfig } from '../../common/missions/StagePassConfig'
import { TaskModule } from '../../common/missions/TaskConst'
import type { ActiveBoxRow, TaskRow } from '../../common/missions/taskRow'
import { WeeklyActivityConfig } from '../../common/missions/WeeklyActivityConfig'
import { WeeklyTaskIDConfig } from '../../common/missions/WeeklyTaskIDConfig'
import { BossStageTaskIDConfig } from '../../common/stages/BossStageTaskIDConfig'
import { StageDBData } from '../../common/stages/StageDBData'
import type { Player } from '../Player'
import { accountDay } from './cycleGifts'
import { endSeason, ownsGoldPass, passSeason, seasonDays, type PassModule } from './passes'
import { activityOfWeek, FIRST_MONTH, monthRound, weekRound } from './rounds'
import { todaysBoss } from './stageProgress'

/** The missions of one module: which there are, when they begin anew, and who may take their awards. */
export interface MissionSet {
  readonly module: TaskModule
  readonly tasks: readonly TaskRow[]
  /** Those that run in this period, which is the last one that has begun; all, where this is missing. */
  running?(player: Player, period: number): readonly TaskRow[]
  /** When this number changes, everything begins anew: progress, awards, points and boxes. Without it they last for ever. */
  period?(player: Player): number
  /** What has ended stays so, even if another clock tells an earlier number. */
  readonly isOnce?: boolean
  /** What a period is about or how long it is, where an update can change that: then everything begins anew too. */
  activity?(player: Player): number
  /** The same by one of its missions, for older records. */
  activityWith?(task: number): number | undefined
  /** Whether he may take the award of a finished mission; he may, where this is missing. */
  mayTake?(player: Player, task: TaskRow): boolean
  /** The missions of an ended period whose awards he still gets, with the boxes that they fill; where this is missing, all is lost. */
  outlasting?(player: Player, period: number, activity?: number): readonly TaskRow[]
  /** Called after that: the missions that go on into the next period. Their awards are given once in both. */
  goingOn?(player: Player, period: number, activity?: number): readonly TaskRow[]
  /** The day of a mission, where they have one. */
  pageOf?(task: TaskRow): number
  /** What its activity points open. */
  readonly boxes?: readonly ActiveBoxRow[]
  /** Progress is not told, only what is finished: for sets in which one gain moves dozens of missions. */
  readonly isQuiet?: boolean
}

const SEVEN_DAYS = 7
const dayOfTask = new Map(SevenDayTaskConfig.config.flatMap(({ day, task_list }) => task_list.map((index) => [index, day])))
const sevenDayTasks = (_player: Player, period: number) => (period === 0 ? SevenDayTaskIDConfig.config : [])
const sevenDayPage = ({ index }: TaskRow) => dayOfTask.get(index) ?? 0

/** The tasks of a list of their indexes. */
function pick(tasks: readonly TaskRow[], list: readonly number[] = []): readonly TaskRow[] {
  return tasks.filter(({ index }) => list.includes(index))
}

/** How long the seasons were before records told it. */
const FIRST_SEASON_DAYS = 30

/** The tasks of a pass: all that the player has reached already is finished when a season begins. */
function passSet(module: PassModule, tasks: readonly TaskRow[], boxes: readonly ActiveBoxRow[]): MissionSet {
  return {
    module,
    tasks,
    boxes,
    isQuiet: true,
    period: (player) => passSeason(player, module).number,
    activity: () => seasonDays(module),
    activityWith: () => FIRST_SEASON_DAYS,
    mayTake: (player, { index }) => !isGoldTask(index) || ownsGoldPass(player, module),
    outlasting: (player, season) => tasks.filter(({ index }) => !isGoldTask(index) || ownsGoldPass(player, module, season)),
    goingOn: (player, season, days) => (endSeason(player, module, season, days!) ? tasks.filter(({ index }) => isGoldTask(index)) : []),
  }
}

export const missionSets: readonly MissionSet[] = [
  {
    module: TaskModule.SevenTask,
    tasks: SevenDayTaskIDConfig.config,
    // Not by his day: another clock can bring the seventh one back.
    running: sevenDayTasks,
    period: (player) => (accountDay(player) <= SEVEN_DAYS ? 0 : 1),
    isOnce: true,
    mayTake: (player, task) => sevenDayPage(task) <= accountDay(player),
    outlasting: sevenDayTasks,
    pageOf: sevenDayPage,
    boxes: SevenDayConfig.config,
  },
  { module: TaskModule.AchieveTask, tasks: AchieveTaskIDConfig.config },
  {
    module: TaskModule.DailyTask,
    tasks: DailyTaskIDConfig.config,
    period: (player) => player.today,
    boxes: DailyTaskPointConfig.config,
  },
  passSet(TaskModule.LevelPassport, LevelPassTaskIDConfig.config, LevelPassConfig.config),
  passSet(TaskModule.StagePassport, StagePassTaskIDConfig.config, StagePassConfig.config),
  {
    module: TaskModule.WeekActivity,
    tasks: WeeklyTaskIDConfig.config,
    running: (player) => pick(WeeklyTaskIDConfig.config, weekRound(player).activity.task_list),
    period: (player) => weekRound(player).number,
    activity: (player) => weekRound(player).activity.index,
    activityWith: (task) => WeeklyActivityConfig.config.find(({ task_list }) => task_list.includes(task))?.index,
    outlasting: (player, week, activity) => pick(WeeklyTaskIDConfig.config, activityOfWeek(player, week, activity).task_list),
  },
  {
    module: TaskModule.MonthActivity,
    tasks: MonthTaskIDConfig.config,
    running: (player) => pick(MonthTaskIDConfig.config, monthRound(player).activity.task_list),
    period: (player) => monthRound(player).number,
    activity: (player) => monthRound(player).activity.index,
    activityWith: () => FIRST_MONTH,
    outlasting: (_player, _month, activity) => pick(MonthTaskIDConfig.config, MonthTaskDBData.GetMonthActivityConfig().get(activity!)?.task_list),
  },
  {
    module: TaskModule.BossStageTask,
    tasks: BossStageTaskIDConfig.config,
    running: (player) => pick(BossStageTaskIDConfig.config, StageDBData.GetBossStageTaskConfig().get(todaysBoss(player))?.task_list),
    period: (player) => player.today,
  },
]
