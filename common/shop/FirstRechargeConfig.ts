import { ItemTypeId } from '../inventory/ItemConst'
import { makeTable } from '../table'

/** Which award each login day of a bought gift brings. */
export interface FirstRechargeRow {
  /** The item that says that it was bought. */
  readonly item_index: number
  readonly award_days: Readonly<Record<number, number>>
}

const gift = (item_index: number, price: number): FirstRechargeRow => {
  return { item_index, award_days: { 1: price * 1000 + 1, 2: price * 1000 + 2, 3: price * 1000 + 3 } }
}

export const FirstRechargeConfig = makeTable('FirstRechargeConfig', [
  gift(ItemTypeId.FIRST_RECHARGE_1, 6),
  gift(ItemTypeId.FIRST_RECHARGE_2, 30),
  gift(ItemTypeId.FIRST_RECHARGE_3, 68),
])
