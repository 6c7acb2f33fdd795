/*
 * Lists the three packs of coins that diamonds buy.
 */
import type { ItemRecord } from '../inventory/BagConst'
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { makeTable } from '../table'

/** A pack of coins for diamonds. */
export interface CoinMallRow {
  readonly index: number
  readonly item: readonly Readonly<ItemRecord>[]
  readonly cost: readonly Readonly<ItemRecord>[]
}

/**
 * Wraps both amounts as item lists, the form that `CoinMallRow` asks for. The index is given by
 * hand, so reordering the packs does not renumber them.
 */
const pack = (index: number, coins: number, diamonds: number): CoinMallRow => ({
  index, item: [item(ItemTypeId.COIN, coins)], cost: [item(ItemTypeId.DIAMOND, diamonds)],
})

export const CoinMallConfig = makeTable('CoinMallConfig', [pack(1, 2500, 99), pack(2, 5000, 400), pack(3, 10000, 600)], 'MallConfig')
