import type { cl2gs_mission } from '../../../protocol/generated/schema'

export const PassPortNotification = {
  /** A pass has begun, or its gold side was bought. */
  UPDATE_ALL_PASS_PORT_DATA: 'UPDATE_ALL_PASS_PORT_DATA',
} as const

declare module '../../framework/AppFacade' {
  interface NotificationBodies {
    UPDATE_ALL_PASS_PORT_DATA: cl2gs_mission.sc_send_passport_buy_ret
  }
}
