import type { cl2gs_time_round_active } from '../../protocol/generated/schema'

export const RoundActiveNotification = {
  /** Another activity may run, or the same one anew. */
  UPDATE_ROUND_ACTIVE_DATA: 'UPDATE_ROUND_ACTIVE_DATA',
  /** How often the gifts of the activities were bought. */
  UPDATE_ROUND_ACTIVE_GIFT_DATA: 'UPDATE_ROUND_ACTIVE_GIFT_DATA',
} as const

declare module '../framework/AppFacade' {
  interface NotificationBodies {
    UPDATE_ROUND_ACTIVE_DATA: cl2gs_time_round_active.sc_send_time_round_data
    UPDATE_ROUND_ACTIVE_GIFT_DATA: cl2gs_time_round_active.sc_send_all_gift_data
  }
}
