export const BagUINotification = {
  /** An item has taken the player elsewhere: the bag closes, and what it was opened from. */
  CLOSE_BAG_UI: 'CLOSE_BAG_UI',
} as const

declare module '../framework/AppFacade' {
  interface NotificationBodies {
    CLOSE_BAG_UI: undefined
  }
}
