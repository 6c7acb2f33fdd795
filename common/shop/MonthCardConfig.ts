/*
 * Lists the month cards: each row ties a product to how long it runs and to the items it brings
 * each day. Both cards run equally long and differ only in what they bring.
 */
import type { ItemRecord } from '../inventory/BagConst'
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { makeTable } from '../table'

const { DIAMOND, COIN, SUNNY, GOLDEN_POWDER, KEY_03 } = ItemTypeId
/**
 * 30 days of 86400 seconds make 2592000, whatever the length of the calendar month.
 */
const MONTH = 30 * 86400

export interface MonthCardRow {
  /** The product. */
  readonly index: number
  /** Seconds. */
  readonly duration: number
  /** What it brings each day. */
  readonly item: readonly Readonly<ItemRecord>[]
}

export const MonthCardConfig = makeTable<MonthCardRow>('MonthCardConfig', [
  { index: 10016, duration: MONTH, item: [item(DIAMOND, 100), item(SUNNY, 5000), item(COIN, 2000)] },
  { index: 10017, duration: MONTH, item: [item(KEY_03, 1), item(GOLDEN_POWDER, 2000), item(COIN, 5000)] },
])
