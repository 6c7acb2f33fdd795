/** Numerals of the weekdays, Monday as 1. */
export const WeekDayText = { 1: '一', 2: '二', 3: '三', 4: '四', 5: '五', 6: '六', 7: '日' } as const

/** Effects that are played by their fixed ids. */
export const ConstEffectID = {
  TouchEffectID: 5000001,
  HeroEnterEffectID: 5000002,
  HeroExitEffectID: 5000003,
  RoleDisappearEffectID: 5000004,
  RoleShowEffectID: 5000005,
  Fight_Start: 5000006,
  Maze_Open_Grid: 5000007,
} as const
