/*
 * Names the notifications of the daily recharge and gives each one the type of its body.
 */
import type { cl2gs_daily_recharge } from '../../../protocol/generated/schema'

export const DailyRechargeNotification = {
  ON_DAILY_RECHARGE_DATA: 'ON_DAILY_RECHARGE_DATA',
  /** An award was taken. */
  ON_DAILY_RECHARGE_GIFT_RET: 'ON_DAILY_RECHARGE_GIFT_RET',
  /** The player goes to the shop. */
  ON_CLOSE_DAILY_RECHARGE: 'ON_CLOSE_DAILY_RECHARGE',
} as const

/**
 * Merged into the interface of AppFacade for type checking only. The keys must equal the strings
 * above.
 */
declare module '../../framework/AppFacade' {
  interface NotificationBodies {
    ON_DAILY_RECHARGE_DATA: cl2gs_daily_recharge.sc_all_daily_recharge_data
    ON_DAILY_RECHARGE_GIFT_RET: cl2gs_daily_recharge.sc_require_daily_recharge_gift_ret
    ON_CLOSE_DAILY_RECHARGE: undefined
  }
}
