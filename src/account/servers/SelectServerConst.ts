/** The place of each state's icon in the lists of icons. */
export const serverState = { New: 0, Normal: 1, Maintenance: 2 } as const
export type serverState = (typeof serverState)[keyof typeof serverState]

export const SelectServerNotification = {
  /** The body is the tab's index. */
  CLICK_SELECT_SERVER_TAB: 'CLICK_SELECT_SERVER_TAB',
  /** The body is the id of the chosen server. */
  CLICK_SELECT_SERVER: 'CLICK_SELECT_SERVER',
} as const

/** What the player reads when he chooses a server that is closed. */
export const CLOSED_SERVER_TIP = '维护中'

/** A lamp for each state. */
export const stateFrames = ['login/server_new', 'login/server_normal', 'login/server_maintenance'] as const

declare module '../../framework/AppFacade' {
  interface NotificationBodies {
    CLICK_SELECT_SERVER_TAB: number
    CLICK_SELECT_SERVER: number
  }
}
