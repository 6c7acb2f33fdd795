/*
 * Names the notice of a handled redeem code and types the message it carries.
 */
import type { cl2gs_gift_card } from '../../../protocol/generated/schema'

export const GiftCardNotification = { ON_USE_GIFT_CARD_RET: 'ON_USE_GIFT_CARD_RET' } as const

declare module '../../framework/AppFacade' {
  interface NotificationBodies { ON_USE_GIFT_CARD_RET: cl2gs_gift_card.sc_role_use_gift_card_ret }
}
