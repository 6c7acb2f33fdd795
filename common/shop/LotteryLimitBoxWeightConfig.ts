import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { makeTable } from '../table'
import { tiersOf, type LotteryWeightRow } from './LotteryWeightConfig'

/** The box that stands in the shop for a time. */
export interface LotteryLimitBoxWeightRow extends LotteryWeightRow {
  /** Date and time where the server stands. */
  readonly end_time: string
  /** The card that it is about. */
  readonly card_type_id: number
}

export const LotteryLimitBoxWeightConfig = makeTable<LotteryLimitBoxWeightRow>(
  'LotteryLimitBoxWeightConfig',
  [{
    box_level: 4,
    quality_pool: tiersOf(10, 15, 16),
    cost: [item(ItemTypeId.KEY_04, 1)],
    cost_ten_times: [item(ItemTypeId.KEY_04, 9)],
    protect_times: 25,
    protect_pool_id: 14,
    end_time: '2024/01/30 14:00:00',
    card_type_id: 10000026,
  }],
  'LotteryConfig',
)
