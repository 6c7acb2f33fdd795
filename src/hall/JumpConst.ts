/** Kinds of places to which links lead. They have the ids of the features there. */
export const JumpType = {
  Farm: 1,
  Card: 2,
  Shop: 3,
  Boss: 4,
  Activity: 5,
  SignSeven: 6,
  SevenTask: 7,
  StagePassPort: 8,
  LevelPassPort: 9,
  PointPassPort: 10,
  MonthCard: 11,
  IdleAward: 12,
  Bag: 13,
  Task: 14,
  More: 15,
  WeekActivity: 16,
  MonthActivity: 17,
  FruitMachine: 33,
  MaxModuleID: 1000,
} as const
export type JumpType = (typeof JumpType)[keyof typeof JumpType]
