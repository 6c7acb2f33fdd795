/*
 * Names the two notices of the first recharge and ties each to the server message it carries, so
 * that FirstRechargeUI can refresh on either.
 */
import type { cl2gs_first_recharge } from '../../../protocol/generated/schema'

export const FirstRechargeNotification = {
  ON_FIRST_RECHARGE_DATA: 'ON_FIRST_RECHARGE_DATA',
  /** An award was taken. */
  ON_FIRST_RECHARGE_GIFT_RET: 'ON_FIRST_RECHARGE_GIFT_RET',
} as const

declare module '../../framework/AppFacade' {
  interface NotificationBodies {
    ON_FIRST_RECHARGE_DATA: cl2gs_first_recharge.sc_all_first_recharge_data
    ON_FIRST_RECHARGE_GIFT_RET: cl2gs_first_recharge.sc_require_first_recharge_gift_ret
  }
}
