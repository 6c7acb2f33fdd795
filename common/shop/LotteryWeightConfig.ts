import type { ItemRecord } from '../inventory/BagConst'
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { makeTable } from '../table'

export interface LotteryTier {
  readonly quality: number
  readonly weight: number
  readonly pool_id: number
}

/** One of the card-draw boxes. */
export interface LotteryWeightRow {
  readonly box_level: number
  /** A draw picks a tier first, and then a card of its pool. */
  readonly quality_pool: readonly LotteryTier[]
  readonly cost: readonly Readonly<ItemRecord>[]
  readonly cost_ten_times: readonly Readonly<ItemRecord>[]
  /** So many draws at most lie between two cards of the guarantee's pool. */
  readonly protect_times: number
  readonly protect_pool_id: number
}

export const tiersOf = (...pools: readonly number[]): readonly LotteryTier[] =>
  pools.map((pool_id, i) => ({ quality: i + 1, weight: [500, 50, 10][i], pool_id }))

const box = (box_level: number, key: number): LotteryWeightRow => ({
  box_level,
  quality_pool: tiersOf(box_level * 3 - 2, box_level * 3 - 1, box_level * 3),
  cost: [item(key, 1)],
  cost_ten_times: [item(key, 10)],
  protect_times: 25,
  protect_pool_id: 10 + box_level,
})

export const LotteryWeightConfig = makeTable(
  'LotteryWeightConfig',
  [box(1, ItemTypeId.KEY_01), box(2, ItemTypeId.KEY_02), box(3, ItemTypeId.KEY_03)],
  'LotteryConfig',
)
