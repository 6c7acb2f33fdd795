/** Where the device keeps which heroes the player has looked at. */
export const HeroDevelopLocalKey = { HERO_DEVELOP_HERO_RED_POINT: 'HERO_DEVELOP_HERO_RED_POINT' } as const

export const HeroDevelopNotice = {
  /** Body: the row that was tapped. */
  HERO_DEVELOP_SWITCH_SHOW_HERO_LIST_ITEM: 'HERO_DEVELOP_SWITCH_SHOW_HERO_LIST_ITEM',
  HERO_DEVELOP_UPDATE_RED_POINT: 'HERO_DEVELOP_UPDATE_RED_POINT',
} as const

declare module '../../framework/AppFacade' {
  interface NotificationBodies {
    HERO_DEVELOP_SWITCH_SHOW_HERO_LIST_ITEM: number
    HERO_DEVELOP_UPDATE_RED_POINT: undefined
  }
}
