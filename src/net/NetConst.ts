/** Notifications about the connection; their body is the address. */
export const NetConst = {
  NET_WORK_CONNCET_SUCCESS: 'NET_WORK_CONNCET_SUCCESS',
  /** After a close and after an error. */
  NET_WORK_CONNCET_CLOSE: 'NET_WORK_CONNCET_CLOSE',
  NET_WORK_CONNCET_FAILED: 'NET_WORK_CONNCET_FAILED',
  NET_WORK_CONNCET_ERROR: 'NET_WORK_CONNCET_ERROR',
} as const

export const NetWorkState = {
  /** No connection was ever started. */
  NONE: 0,
  CONNNECTING: 1,
  OPEN: 2,
  CLOSE: 3,
  ERROR: 4,
} as const
export type NetWorkState = (typeof NetWorkState)[keyof typeof NetWorkState]
