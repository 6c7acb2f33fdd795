import type { ItemRecord } from '../../inventory/BagConst'
import { ItemTypeId } from '../../inventory/ItemConst'
import { item } from '../items'
import { makeTable } from '../table'

/** What it costs to bring a card back to level 1. */
export interface CardResetCostRow {
  readonly cost: readonly Readonly<ItemRecord>[]
}

export const CardResetCost = makeTable<CardResetCostRow>('CardResetCost', [{ cost: [item(ItemTypeId.DIAMOND, 20)] }])
