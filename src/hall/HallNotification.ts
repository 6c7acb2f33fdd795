import type { HallModuleIndex, TabRequest } from './HallConst'

/** What the hall and the features around it tell each other. */
export const HallNotification = {
  /** A battle begins: the hall closes. */
  GOTO_BATTLEFIELD: 'GOTO_BATTLEFIELD',
  CLOSE_HALL_VIEW: 'CLOSE_HALL_VIEW',
  /** Asks for a tab. Body: a `TabRequest`. */
  SHOW_HALL_SCENE_MODULE: 'SHOW_HALL_SCENE_MODULE',
  /** A tab is in its place. Body: its `HallModuleIndex`. */
  ON_HALL_MODULE_SHOW: 'ON_HALL_MODULE_SHOW',
  /** A feature's popup has closed. Body: the name of its prefab. */
  REFRESH_HALL_REDPOINT: 'REFRESH_HALL_REDPOINT',
} as const

declare module '../framework/AppFacade' {
  interface NotificationBodies {
    GOTO_BATTLEFIELD: undefined
    CLOSE_HALL_VIEW: undefined
    SHOW_HALL_SCENE_MODULE: TabRequest
    ON_HALL_MODULE_SHOW: HallModuleIndex
    REFRESH_HALL_REDPOINT: string
  }
}
