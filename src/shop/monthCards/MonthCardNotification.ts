/*
 * Names the two notifications about month cards and gives each the type of its body, which is the
 * server message itself.
 */
import type { cl2gs_month_card } from '../../../protocol/generated/schema'

export const MonthCardNotification = {
  UPDATE_ALL_MONTH_CARD_DATA: 'UPDATE_ALL_MONTH_CARD_DATA',
  /** One was bought, or its award taken. */
  UPDATE_ONE_MONTH_CARD_DATA: 'UPDATE_ONE_MONTH_CARD_DATA',
} as const

/**
 * The keys must match the strings above; a new name needs its entry here too.
 */
declare module '../../framework/AppFacade' {
  interface NotificationBodies {
    UPDATE_ALL_MONTH_CARD_DATA: cl2gs_month_card.sc_all_month_card_data
    UPDATE_ONE_MONTH_CARD_DATA: cl2gs_month_card.sc_one_month_card_data
  }
}
