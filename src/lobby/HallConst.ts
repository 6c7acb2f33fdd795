/** The tabs of the hall. */
export const HallModuleIndex = {
  NONE: -1,
  Mall: 0,
  Card: 1,
  Farm: 2,
  Boss: 3,
  SpecialStage: 4,
  HeroDevelop: 5,
  Temple: 6,
} as const
export type HallModuleIndex = (typeof HallModuleIndex)[keyof typeof HallModuleIndex]
