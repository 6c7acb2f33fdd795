/*
 * Prices lottery keys that a player lacks: each row ties one key type to the cost of a single key.
 */
import type { ItemRecord } from '../inventory/BagConst'
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { makeTable } from '../table'

/** The price of one missing key. */
export interface CurrencyExchangeRow {
  readonly before_type_id: number
  readonly cost: Readonly<ItemRecord>
}

const { KEY_01, KEY_02, KEY_03, KEY_04, COIN, DIAMOND } = ItemTypeId

/**
 * `keyPrice` multiplies the count, so three missing KEY_02 cost 300 diamonds.
 */
export const CurrencyExchange = makeTable<CurrencyExchangeRow>('CurrencyExchange', [
  { before_type_id: KEY_01, cost: item(COIN, 2000) },
  { before_type_id: KEY_02, cost: item(DIAMOND, 100) },
  { before_type_id: KEY_03, cost: item(DIAMOND, 200) },
  { before_type_id: KEY_04, cost: item(DIAMOND, 200) },
])
