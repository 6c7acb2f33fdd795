import type { cl2gs_role_sign } from '../../../protocol/generated/schema'

/** Body: the server's message. */
export const SignSevenNotification = {
  /** A new day, with its round. */
  UPDATE_SIGN_SEVEN_ALL_DATA: 'UPDATE_SIGN_SEVEN_ALL_DATA',
  /** A day was signed. */
  UPDATE_SIGN_SEVEN_DATA: 'UPDATE_SIGN_SEVEN_DATA',
} as const

declare module '../../framework/AppFacade' {
  interface NotificationBodies {
    UPDATE_SIGN_SEVEN_ALL_DATA: cl2gs_role_sign.sc_role_sign_data
    UPDATE_SIGN_SEVEN_DATA: cl2gs_role_sign.sc_role_sign_ret
  }
}
