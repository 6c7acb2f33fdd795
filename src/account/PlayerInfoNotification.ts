export const PlayerInfoNotification = {
  /** Body: the avatar's id. */
  ON_SELECT_PLAYER_HEADER: 'ON_SELECT_PLAYER_HEADER',
  /** Body: the new name. */
  ON_MODITY_NICK_NAME_SUCCESS: 'ON_MODITY_NICK_NAME_SUCCESS',
} as const

declare module '../framework/AppFacade' {
  interface NotificationBodies {
    ON_SELECT_PLAYER_HEADER: number
    ON_MODITY_NICK_NAME_SUCCESS: string
  }
}
