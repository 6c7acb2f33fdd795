import type { cl2gs_cycle_gift } from '../../protocol/generated/schema'

export const CycleGfitNotification = {
  /** A new day, week or month, or a day with a purchase. */
  ON_CYCLE_GIFT_DATA: 'ON_CYCLE_GIFT_DATA',
  /** A gift was bought. */
  ON_CYCLE_GIFT_DATA_RET: 'ON_CYCLE_GIFT_DATA_RET',
  /** An award of the track was taken. */
  ON_CYCLE_GIFT_AWARD_RET: 'ON_CYCLE_GIFT_AWARD_RET',
} as const

declare module '../framework/AppFacade' {
  interface NotificationBodies {
    ON_CYCLE_GIFT_DATA: cl2gs_cycle_gift.sc_sync_cycle_gift_data
    ON_CYCLE_GIFT_DATA_RET: cl2gs_cycle_gift.sc_cycle_gift_data_ret
    ON_CYCLE_GIFT_AWARD_RET: cl2gs_cycle_gift.sc_take_accumulate_award_ret
  }
}
