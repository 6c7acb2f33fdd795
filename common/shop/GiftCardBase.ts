/*
 * Defines the award bundles behind redeem codes and numbers them by their place in the list.
 */
import type { ItemRecord } from '../inventory/BagConst'
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { makeTable } from '../table'

const { DIAMOND, COIN, SUNNY, GOLDEN_POWDER, KEY_01, KEY_02, KEY_03, KEY_04 } = ItemTypeId

/** What a redeem code can bring. */
export interface GiftCardRow {
  readonly index: number
  readonly main_type: number
  readonly sub_type: number
  readonly award: readonly Readonly<ItemRecord>[]
}

/**
 * Both `index` and `sub_type` are the place plus one: ten KEY_01 stand fifth and get 5 for both.
 * Add new bundles at the end, since one put in between renumbers all that follow.
 */
export const GiftCardBase = makeTable(
  'GiftCardBase',
  [
    [item(DIAMOND, 666)],
    [item(COIN, 5000), item(SUNNY, 2000), item(GOLDEN_POWDER, 1000)],
    [item(COIN, 10000)],
    [item(SUNNY, 5000)],
    [item(KEY_01, 10)],
    [item(KEY_02, 10)],
    [item(KEY_03, 10)],
    [item(KEY_04, 10)],
    [item(GOLDEN_POWDER, 2000)],
    [item(DIAMOND, 888)],
  ].map((award, place): GiftCardRow => ({ index: place + 1, main_type: 1, sub_type: place + 1, award })),
  'GiftCard',
)
