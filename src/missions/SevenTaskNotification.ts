/**
 * Names the news of a chosen day tab and types its body as a number.
 */
export const SevenTaskNotification = {
  /** Body: the day. */
  CLICK_SEVEN_TASK_TAB: 'CLICK_SEVEN_TASK_TAB',
} as const

declare module '../framework/AppFacade' {
  interface NotificationBodies {
    CLICK_SEVEN_TASK_TAB: number
  }
}
