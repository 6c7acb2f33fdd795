/*
 * Names the notices for welfare gift states, one for the full set and one for a single gift, and
 * types the message each carries.
 */
import type { cl2gs_welfare } from '../../../protocol/generated/schema'

export const WelfareGiftNotification = {
  UPDATE_ALL_WELFARE_GIFT_DATA: 'UPDATE_ALL_WELFARE_GIFT_DATA',
  UPDATE_ONE_WELFARE_GIFT_DATA: 'UPDATE_ONE_WELFARE_GIFT_DATA',
} as const

declare module '../../framework/AppFacade' {
  interface NotificationBodies {
    UPDATE_ALL_WELFARE_GIFT_DATA: cl2gs_welfare.sc_all_welfare_gift_data
    UPDATE_ONE_WELFARE_GIFT_DATA: cl2gs_welfare.sc_one_welfare_gift_data
  }
}
