import type { ItemRecord } from '../inventory/BagConst'
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { makeTable } from '../table'

/** One good of the shop's item page. */
export interface ItemMallRow {
  readonly index: number
  readonly item: readonly Readonly<ItemRecord>[]
  readonly cost: readonly Readonly<ItemRecord>[]
  /** Purchases allowed each day; absent for no limit. */
  readonly buy_count?: number
  /** 1: offered only where it runs short, not on the page. */
  readonly hide_in_mall?: number
}

const { DIAMOND, ENERGY, SUNNY, GOLDEN_POWDER, MAZE_TICKET, TOWER_TICKET, WORLD_BOSS_TICKET } = ItemTypeId

const diamonds = (count: number) => [item(DIAMOND, count)]

export const ItemMallConfig = makeTable<ItemMallRow>(
  'ItemMallConfig',
  [
    { index: 1, item: [item(ENERGY, 30)], cost: diamonds(50), buy_count: 3, hide_in_mall: 1 },
    { index: 2, item: [item(SUNNY, 1000)], cost: diamonds(200) },
    { index: 3, item: [item(GOLDEN_POWDER, 1000)], cost: diamonds(400) },
    { index: 4, item: [item(MAZE_TICKET, 1)], cost: diamonds(50), buy_count: 2, hide_in_mall: 1 },
    { index: 5, item: [item(TOWER_TICKET, 1)], cost: diamonds(50), buy_count: 10, hide_in_mall: 1 },
    { index: 6, item: [item(WORLD_BOSS_TICKET, 1)], cost: diamonds(50), buy_count: 10, hide_in_mall: 1 },
  ],
  'MallConfig',
)
