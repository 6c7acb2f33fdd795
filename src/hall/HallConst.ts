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

/** Where the screen of a tab stands, and from where it slides in. */
export const HallModuleEndPosition = { x: 0, y: 0, z: 0 } as const
export const HallModuleLeftStartPosition = { x: -720, y: 0, z: 0 } as const
export const HallModuleRightStartPosition = { x: 720, y: 0, z: 0 } as const

/** Asks for a tab; the shop also hears where to go in it. */
export interface TabRequest {
  readonly index: HallModuleIndex
  readonly mallTabIndex?: number
  readonly goToMallType?: number
  readonly offset?: number
}
