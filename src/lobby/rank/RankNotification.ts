import type { cl2gs_top } from '../../../protocol/generated/schema'

export const RankNotification = {
  ON_RANK_DATA: 'ON_RANK_DATA',
  /** A board's box was taken. */
  ON_RANK_AWARD_RET: 'ON_RANK_AWARD_RET',
  /** Which boxes were taken today. */
  ON_RANK_RECORD: 'ON_RANK_RECORD',
} as const

declare module '../../framework/AppFacade' {
  interface NotificationBodies {
    ON_RANK_DATA: cl2gs_top.sc_send_top_data
    ON_RANK_AWARD_RET: cl2gs_top.sc_request_role_top_award_ret
    ON_RANK_RECORD: cl2gs_top.sc_role_top_award_record
  }
}
