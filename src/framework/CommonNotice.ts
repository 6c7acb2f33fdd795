/** Notifications that cross features. */
export const CommonNotice = {
  /** Body: the permission. */
  ANDROID_PERMISSION_APLLY_SUCCESS: 'ANDROID_PERMISSION_APLLY_SUCCESS',
  ANDROID_PERMISSION_APLLY_FAILD: 'ANDROID_PERMISSION_APLLY_FAILD',
  /** Body: the picture. */
  ANDROID_SELECT_PICTURE_SUCCESS: 'ANDROID_SELECT_PICTURE_SUCCESS',
  OPEN_GALLERY_SUCCESS: 'OPEN_GALLERY_SUCCESS',
  AWARD_UI_CLOSE: 'AWARD_UI_CLOSE',
  /** The tutorial's progress has arrived from the server. */
  RECEIVED_GUIDE_DATA: 'RECEIVED_GUIDE_DATA',
  /** Body: { guidePhase, stepIndex }. */
  GUIDE_STEP_COMPLETED: 'GUIDE_STEP_COMPLETED',
  /** Body: true when the unfinished battle goes on. */
  ON_FIGHT_RESUME_UI_CLOSE: 'ON_FIGHT_RESUME_UI_CLOSE',
} as const

declare module './AppFacade' {
  interface NotificationBodies {
    ANDROID_PERMISSION_APLLY_SUCCESS: string
    ANDROID_PERMISSION_APLLY_FAILD: string
    ANDROID_SELECT_PICTURE_SUCCESS: string
    OPEN_GALLERY_SUCCESS: undefined
    AWARD_UI_CLOSE: undefined
    RECEIVED_GUIDE_DATA: undefined
    GUIDE_STEP_COMPLETED: { guidePhase: number; stepIndex: number }
    ON_FIGHT_RESUME_UI_CLOSE: boolean
  }
}
