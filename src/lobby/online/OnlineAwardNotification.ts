/*
 * Names the notifications of the online awards and adds the types of their bodies to the facade's
 * NotificationBodies, where the count down has none.
 */
import type { cl2gs_funfair } from '../../../protocol/generated/schema'

export const OnlineAwardNotification = {
  ON_ONLINE_AWARD_RET: 'ON_ONLINE_AWARD_RET',
  /** The time for the next award is reached. */
  ON_ONLINE_AWARD_COUNT_DOWN_OVER: 'ON_ONLINE_AWARD_COUNT_DOWN_OVER',
} as const

declare module '../../framework/AppFacade' {
  interface NotificationBodies {
    ON_ONLINE_AWARD_RET: cl2gs_funfair.sc_role_get_online_award_ret
    ON_ONLINE_AWARD_COUNT_DOWN_OVER: undefined
  }
}
