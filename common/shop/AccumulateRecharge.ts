import type { ItemRecord } from '../inventory/BagConst'
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { makeTable } from '../table'

/** What so many days with a purchase bring within one month. */
export interface AccumulateRechargeRow {
  readonly day: number
  readonly award: readonly Readonly<ItemRecord>[]
}

export const AccumulateRecharge = makeTable(
  'AccumulateRecharge',
  [1, 2, 4, 6, 8, 10, 12, 14].map((day): AccumulateRechargeRow => ({ day, award: [item(ItemTypeId.KEY_04, 10)] })),
)
