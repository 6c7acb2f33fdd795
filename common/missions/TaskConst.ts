/** The groups of missions, each with its own list: the `moduleType` of every message about them. */
export const TaskModule = {
  SevenTask: 1,
  AchieveTask: 2,
  DailyTask: 3,
  LevelPassport: 4,
  StagePassport: 5,
  /** The weekly activity, also where it is the fruit machine. */
  WeekActivity: 6,
  /** Its missions can be done again and again. */
  MonthActivity: 7,
  BossStageTask: 8,
} as const
export type TaskModule = (typeof TaskModule)[keyof typeof TaskModule]

export const TaskState = {
  InProgress: 1,
  /** Done, and its award waits. */
  Finish: 2,
  /** The award was taken. */
  Gated: 3,
} as const
export type TaskState = (typeof TaskState)[keyof typeof TaskState]

/** The boxes that open at so many activity points. */
export const TaskActiveBoxState = {
  InProgress: 1,
  Finish: 2,
  /** Opened. */
  Gated: 3,
} as const
export type TaskActiveBoxState = (typeof TaskActiveBoxState)[keyof typeof TaskActiveBoxState]

/** The values of a mission, as they travel. */
export const TaskProperty = {
  TaskID: 42001,
  TaskType: 42002,
  ModuleType: 43001,
  Process: 43002,
  /** Its row in the module's table. */
  Index: 43003,
  /** The day of a seven-day mission. */
  PageIndex: 43004,
  TaskStatus: 43005,
  /** How often the award of a mission that can be repeated was taken. */
  TakeTimes: 43006,
} as const
export type TaskProperty = (typeof TaskProperty)[keyof typeof TaskProperty]

/** What a mission asks for: its `task_type`. The last number of its `condition` is the target, but for the single fights of `TaskRules`. */
export const TaskType = {
  /** Item type, count. */
  GetItem: 1,
  CostItem: 2,
  OpenBox: 3,
  /** Box level, count. */
  OpenOneBox: 4,
  /** Card quality, count. */
  GetRole: 5,
  FightWin: 6,
  KillMonster: 7,
  GetTotalHero: 8,
  GetTotalRole: 9,
  UpgradeRole: 10,
  WatchAd: 11,
  ClearStage: 12,
  UserLevel: 13,
  Stage_Win: 14,
  /** These three name an element; the damage then its share in per cent. */
  Win_With_Role_1008: 15,
  Win_With_Role_1008_Damage: 16,
  Win_Without_Role_1008: 17,
} as const
export type TaskType = (typeof TaskType)[keyof typeof TaskType]
