import { BagItemIdx, type ItemRecord } from '../inventory/BagConst'
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { range } from '../range'
import { indexBy, makeTable } from '../table'

const MAX_COST_LEVEL = 199

export interface UpLevelRow {
  readonly level: number
  /** One record: the experience that fills the bar of this level. */
  readonly cost: readonly Readonly<ItemRecord>[]
}

const firstCounts = [
  5, 38, 55, 55, 56, 56, 57, 73, 74, 74, 75, 75,
  92, 92, 93, 93, 94, 110, 111, 111, 112, 112, 129, 129,
  130, 130, 131, 147, 148, 148, 149, 149, 166, 166, 167, 167,
  168, 184, 185, 185, 186, 186, 203, 203, 204, 204, 205, 221,
]

/** Later levels grow by one for every second level. */
function countOf(level: number): number {
  return firstCounts[level - 1] ?? 222 + Math.floor((level - 49) / 2)
}

export const UpLevel = makeTable<UpLevelRow>('UpLevel', range(1, MAX_COST_LEVEL).map((level) => {
  return { level, cost: [item(ItemTypeId.EXP, countOf(level))] }
}))

const levels = indexBy('level', UpLevel)

/** The experience that fills the bar of this level; none after the last one. */
export function experienceOf(level: number): number | undefined {
  return levels().get(level)?.cost[0][BagItemIdx.count]
}
