import type { cl2gs_gift } from '../../protocol/generated/schema'

export const GiftNotification = {
  /** Gifts were triggered, or all are known after the login. */
  UPDATE_ALL_GIFT_DATA: 'UPDATE_ALL_GIFT_DATA',
  UPDATE_ONE_GIFT_DATA: 'UPDATE_ONE_GIFT_DATA',
} as const

declare module '../framework/AppFacade' {
  interface NotificationBodies {
    UPDATE_ALL_GIFT_DATA: cl2gs_gift.sc_all_gift_data
    UPDATE_ONE_GIFT_DATA: cl2gs_gift.sc_one_gift_data
  }
}
