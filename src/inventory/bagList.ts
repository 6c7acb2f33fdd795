/*
 * Turns bag items into the sorted cells of the bag's screen. Each item is joined with its table
 * row, from which it takes quality and, for chips, the fields they are ordered by; then one of two
 * comparisons sorts the result.
 */
import type { Item } from '../../common/inventory/Bag'
import { BagItemIdx, BagType, ChipType } from '../../common/inventory/BagConst'
import type { ChipRow } from '../../common/inventory/Chip'
import { chipRoleTypeId } from '../../common/inventory/ChipRules'
import { ItemDBData } from '../../common/inventory/ItemDBData'

/** One cell of the bag's screen. */
export interface BagListEntry {
  readonly itemData: Item
  /** The item quality. */
  readonly quality: number
  // Chips only:
  readonly main_type?: number
  readonly attribute_chip?: number
  readonly roleTypeId?: number
}

/** What the bag's screen shows of some items, in its order. */
export function bagListEntries(bagType: number, items: readonly Item[]): BagListEntry[] {
  const entries: BagListEntry[] = []
  for (const itemData of items) {
    const typeId = itemData[BagItemIdx.type_id]
    const config = ItemDBData.GetItemMap().get(typeId)
    // Items without a table row get no cell, nor do those whose row has `show` set to 1.
    if (!config || ('show' in config && config.show === 1)) continue
    if (bagType === BagType.TYPE_CHIP) {
      const { color, main_type, attribute_chip } = config as ChipRow
      entries.push({ itemData, quality: color, main_type, attribute_chip, roleTypeId: chipRoleTypeId(typeId) })
    } else {
      entries.push({ itemData, quality: config.color })
    }
  }
  return entries.sort(bagType === BagType.TYPE_CHIP ? compareChips : compareItems)
}

/**
 * Higher quality first, then the lower id: quality 5 with id 9 stands before quality 3 with id 2.
 */
function compareItems(a: BagListEntry, b: BagListEntry): number {
  return b.quality - a.quality || a.itemData[BagItemIdx.id] - b.itemData[BagItemIdx.id]
}

/**
 * Orders by kind, element and role, each ascending, and leaves ties to `compareItems`. The
 * defaults of 0 keep an absent field from making a difference NaN, which `||` would skip like a
 * tie.
 */
function compareChips(a: BagListEntry, b: BagListEntry): number {
  const { main_type: kindA = 0, attribute_chip: elementA = 0, roleTypeId: roleA = 0 } = a
  const { main_type: kindB = 0, attribute_chip: elementB = 0, roleTypeId: roleB = 0 } = b
  const byRole = kindA === ChipType.ROLE_CHIP && kindB === ChipType.ROLE_CHIP ? roleA - roleB : 0
  return kindA - kindB || elementA - elementB || byRole || compareItems(a, b)
}
