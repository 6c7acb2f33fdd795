import { ItemTypeId } from '../inventory/ItemConst'
import { makeTable } from '../table'

export interface ValueLimitRow {
  /** An item's type. */
  readonly index: number
  /** A player can have no more of it. */
  readonly max_value: number
}

export const ValueLimit = makeTable<ValueLimitRow>('ValueLimit', [{ index: ItemTypeId.ENERGY, max_value: 24_200 }])
