import type { ItemRecord } from '../inventory/BagConst'
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { makeTable } from '../table'

export interface HeroReviveRow {
  /** Revives allowed in one fight. */
  readonly revive_times: number
  /** The price of one revive. */
  readonly cost: readonly Readonly<ItemRecord>[]
}

export const HeroReviveConfig = makeTable<HeroReviveRow>('HeroReviveConfig', [
  { revive_times: 1, cost: [item(ItemTypeId.DIAMOND, 30)] },
])
