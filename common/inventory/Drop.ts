import { RoleQuality } from '../battle/FighterConst'
import { item } from '../items'
import { range } from '../range'
import { makeTable } from '../table'
import type { ItemRecord } from './BagConst'
import { CardType, cardTypeId } from './CardConst'

/** One card that the fusion of a chip may give. */
export interface DropRow {
  /** The pool. */
  readonly index: number
  readonly item: readonly Readonly<ItemRecord>[]
  readonly weight: number
}

const { Rare, Elite } = RoleQuality

/** Pools by id: the quality of their cards and the role groups, some of them twice to come up more often. */
const pools: readonly (readonly [pool: number, quality: number, groups: readonly number[]])[] = [
  [61001, Rare, range(1, 20)],
  [61002, Elite, range(9, 20)],
  [62001, Rare, [1, 7, 12, 20, 12, 20]],
  [62002, Rare, [4, 16, 18, 16, 18]],
  [62003, Rare, [5, 11, 17, 11, 17]],
  [62004, Rare, [2, 14, 19, 14, 19]],
  [62005, Rare, [6, 9, 15, 9, 15]],
  [62006, Rare, [3, 8, 10, 13, 10, 13]],
  [62007, Elite, [12, 20]],
  [62008, Elite, [16, 18]],
  [62009, Elite, [11, 17]],
  [62010, Elite, [14, 19]],
  [62011, Elite, [9, 15]],
  [62012, Elite, [10, 13]],
  ...rolePools(63001, Rare),
  ...rolePools(63013, Elite),
]

/** One pool for each of the groups 9 to 20. */
function rolePools(first: number, quality: number) {
  return range(9, 20).map((group, index) => [first + index, quality, [group]] as const)
}

const rows = pools.flatMap(([index, quality, groups]) =>
  groups.map((group): DropRow => ({ index, item: [item(cardTypeId(CardType.Role, group), 1, quality)], weight: 1000 })),
)

export const Drop = makeTable('Drop', rows)
