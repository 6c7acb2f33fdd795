/*
 * Sets up the pages of the shop: their names, their order and how their goods are refreshed. What
 * is sold on them stands in tables of their own.
 */
import type { ItemRecord } from '../inventory/BagConst'
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { makeTable } from '../table'
import { MallSubType } from './MallConst'

/** One page of the shop. */
export interface MallRow {
  readonly mall_type: MallSubType
  readonly name: string
  /**
   * Independent of the row order below: the item page is the last row but has order 2.
   */
  readonly order: number
  /**
   * Empty for a page that has no paid refresh; those rows leave out `max_flush_times` too.
   */
  readonly refresh_cost: readonly Readonly<ItemRecord>[]
  /** Refreshes allowed in a day. */
  readonly max_flush_times?: number
  readonly commodity_count: number
  /** 1: new goods every day. */
  readonly refresh_type: 0 | 1
}

const { DAILY, DIAMOND, COIN, ITEM } = MallSubType

export const MallConfig = makeTable<MallRow>('MallConfig', [
  {
    mall_type: DAILY, name: '今日特惠', order: 1, refresh_cost: [item(ItemTypeId.DIAMOND, 50)],
    max_flush_times: 3, commodity_count: 6, refresh_type: 1,
  },
  { mall_type: DIAMOND, name: '钻石', order: 3, refresh_cost: [], commodity_count: 6, refresh_type: 0 },
  { mall_type: COIN, name: '金币', order: 4, refresh_cost: [], commodity_count: 6, refresh_type: 0 },
  { mall_type: ITEM, name: '道具', order: 2, refresh_cost: [], commodity_count: 0, refresh_type: 0 },
])
