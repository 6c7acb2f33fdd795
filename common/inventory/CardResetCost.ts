import { item } from '../items'
import { makeTable } from '../table'
import type { ItemRecord } from './BagConst'
import { ItemTypeId } from './ItemConst'

/** What it costs to bring a card back to level 1. */
export interface CardResetCostRow {
  readonly cost: readonly Readonly<ItemRecord>[]
}

export const CardResetCost = makeTable<CardResetCostRow>('CardResetCost', [{ cost: [item(ItemTypeId.DIAMOND, 20)] }])
