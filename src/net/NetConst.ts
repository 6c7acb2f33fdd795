/** Notifications about the connection; their body is the address. */
export const NetConst = {
  NET_WORK_CONNCET_SUCCESS: 'NET_WORK_CONNCET_SUCCESS',
  /** After a close and after an error. */
  NET_WORK_CONNCET_CLOSE: 'NET_WORK_CONNCET_CLOSE',
  NET_WORK_CONNCET_FAILED: 'NET_WORK_CONNCET_FAILED',
  NET_WORK_CONNCET_ERROR: 'NET_WORK_CONNCET_ERROR',
} as const

/** What the player reads when he asks for something while there is no way to the server. */
export const CONNECTING_TIP = '网络不稳定，正在连接……'

/** Seconds after which nobody waits for an answer any longer. */
export const LONGEST_WAIT = 10

/** What goes out unanswered on so many connections in a row the server fails at: nothing more will come of it. */
export const MOST_SILENCES = 5

export const NetWorkState = {
  /** No connection was ever started. */
  NONE: 0,
  CONNNECTING: 1,
  OPEN: 2,
  CLOSE: 3,
  ERROR: 4,
} as const
export type NetWorkState = (typeof NetWorkState)[keyof typeof NetWorkState]

declare module '../framework/AppFacade' {
  interface NotificationBodies {
    NET_WORK_CONNCET_SUCCESS: string
    NET_WORK_CONNCET_CLOSE: string
    NET_WORK_CONNCET_FAILED: string
    NET_WORK_CONNCET_ERROR: string
  }
}
