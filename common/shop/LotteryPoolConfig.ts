/*
 * Spells out the cards of every draw pool, one row per card, from a compact list of shares. The
 * boxes refer to pools by number, both for their tiers and for their guarantee.
 */
import type { ItemRecord } from '../inventory/BagConst'
import { CardType, cardTypeId } from '../inventory/CardConst'
import { range } from '../range'
import { makeTable } from '../table'

/** A card that a draw from its pool may give: an item record with a weight. */
export interface LotteryPoolRow extends Readonly<ItemRecord> {
  readonly pool_id: number
  readonly weight: number
}

/** Roles of one quality, each with the same weight. */
type Share = readonly [quality: number, groups: readonly number[], weight: number]

const common = range(1, 8)
const rare = range(9, 20)

/**
 * A pool's number is its place plus one, so the order is fixed. Box 2 draws from pools 4 to 6 and
 * has pool 12 as its guarantee; the limited box uses 10, 15 and 16, with 14.
 */
const pools: readonly (readonly Share[])[] = [
  [[1, common, 500], [2, rare, 50]],
  [[1, common, 500], [2, rare, 500]],
  [[1, common, 100], [2, rare, 500]],
  [[2, rare, 500], [4, rare, 50]],
  [[2, rare, 500], [4, rare, 250]],
  [[2, rare, 250], [4, range(9, 19), 500]],
  [[2, rare, 500], [4, rare, 50]],
  [[2, rare, 500], [4, rare, 250]],
  [[2, rare, 100], [4, rare, 500]],
  [[1, common, 300], [2, rare, 500], [4, rare, 100]],
  [[2, rare, 500]],
  [[4, rare, 500]],
  [[4, [10, 11, 15, 17, 18], 500]],
  [[4, [...range(9, 22), 24, 25, 27], 300], [4, [26], 100], [4, [30, 31], 10]],
  [[1, common, 200], [2, [9], 200], [2, range(10, 20), 500], [4, rare, 300], [4, [21, 22, 24, 27], 50], [4, [25], 100], [4, [26, 30, 31], 10]],
  [[1, common, 10], [2, [9], 10], [2, range(10, 20), 50], [4, rare, 200], [4, [21, 22, 24, 25, 27], 100], [4, [26, 30, 31], 50]],
]

/**
 * The weight goes to each card, not to the share as a whole: pool 1 gets 8 rows of 500 and 12 of
 * 50, or 4000 against 600.
 */
export const LotteryPoolConfig = makeTable(
  'LotteryPoolConfig',
  pools.flatMap((shares, i) => shares.flatMap(([quality, groups, weight]) => groups.map((group): LotteryPoolRow => {
    // Plain keys, as in `item`.
    return { 1001: cardTypeId(CardType.Role, group), 3002: 1, 3004: quality, pool_id: i + 1, weight }
  }))),
  'LotteryConfig',
)
