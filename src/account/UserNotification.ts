export const UserNotification = {
  /** The player's values have changed. */
  ON_USER_DATA_UPDATE: 'ON_USER_DATA_UPDATE',
} as const

declare module '../framework/AppFacade' {
  interface NotificationBodies {
    ON_USER_DATA_UPDATE: undefined
  }
}
