/** The activities that come in turn. */
export const RoundActiveModuleType = { Week: 1, Month: 2 } as const
export type RoundActiveModuleType = (typeof RoundActiveModuleType)[keyof typeof RoundActiveModuleType]

/** What a week can be about. */
export const WeekActiveType = {
  /** Boxes to be opened with rainbow keys. */
  Week: 1,
  FruitMachine: 2,
} as const
export type WeekActiveType = (typeof WeekActiveType)[keyof typeof WeekActiveType]

/** The tabs of the activities' screen. */
export const ActivityTab = { Week: 1, Month: 2, WeekGifts: 3, MonthGifts: 4 } as const
export type ActivityTab = (typeof ActivityTab)[keyof typeof ActivityTab]
