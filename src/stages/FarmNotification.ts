/** What the screens of the stages tell each other. */
export const FarmNotification = {
  ON_ALL_STAGE_DATA_UPDATE: 'ON_ALL_STAGE_DATA_UPDATE',
  /** Body: the stage type. */
  ON_STAGE_DATA_UPDATE: 'ON_STAGE_DATA_UPDATE',
  UPDATE_SHOW_WEAK_GUIDE: 'UPDATE_SHOW_WEAK_GUIDE',
  /** A kind of cell was tapped in the stage's description. Body: its place in the list. */
  STAGE_INFO_SELECT_GRID_TIP: 'STAGE_INFO_SELECT_GRID_TIP',
} as const

declare module '../framework/AppFacade' {
  interface NotificationBodies {
    ON_ALL_STAGE_DATA_UPDATE: undefined
    ON_STAGE_DATA_UPDATE: number
    UPDATE_SHOW_WEAK_GUIDE: undefined
    STAGE_INFO_SELECT_GRID_TIP: number
  }
}
