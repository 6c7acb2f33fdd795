import type { Bag, Item } from './Bag'
import { BagConfig } from './BagConfig'
import { BagItemIdx, BagType, type ItemRecord } from './BagConst'
import { ItemTypeId } from './ItemConst'

const { type_id, count } = BagItemIdx

export function isCard(typeId: number): boolean {
  return typeId >= ItemTypeId.CARD_START && typeId <= ItemTypeId.CARD_END
}

export function isChip(typeId: number): boolean {
  return typeId >= ItemTypeId.CHIP_START && typeId <= ItemTypeId.CHIP_END
}

/** The first cost that the bag cannot cover. Costs of one type add up. */
export function findShortage(bag: Bag, costs: readonly Item[]): Item | undefined {
  const needed = new Map<number, number>()
  return costs.find((cost) => {
    const total = (needed.get(cost[type_id]) ?? 0) + (cost[count] ?? 0)
    needed.set(cost[type_id], total)
    return bag.getItemCount(cost[type_id]) < total
  })
}

export function canPay(bag: Bag, costs: readonly Item[]): boolean {
  return !findShortage(bag, costs)
}

/** A copy with some values changed. The highest key first: V8 gives an object that grows upwards by such keys 24 KB, and else half a KB. */
export function copyItem(item: Item, changes: Item = {}): ItemRecord {
  const copy: ItemRecord = {}
  for (const key of Object.keys(item).reverse()) copy[Number(key)] = item[Number(key)]
  return Object.assign(copy, changes)
}

/** Adds the amounts to the list: to the entry of the same type, or as new entries. Nothing is shared with `added`. */
export function addItems(list: Item[], added: readonly Item[]): void {
  for (const item of added) {
    const index = list.findIndex((entry) => entry[type_id] === item[type_id])
    if (index < 0) list.push(copyItem(item))
    else list[index] = copyItem(list[index], { [count]: list[index][count] + item[count] })
  }
}

/** How many items a bag holds; undefined for a bag without a limit. */
export function bagSize(bagType: number): number | undefined {
  return BagConfig.config.find(({ index }) => index === bagType)?.size
}

/** Whether so many more cards find room. */
export function hasCardRoom(bag: Bag, cards: number): boolean {
  return bag.getCardTotalCurNum() + cards <= (bagSize(BagType.TYPE_CARD) ?? Infinity)
}

/** Whether the cards among the items find no room; amounts of other items always do. */
export function isTooMuchForCardBag(bag: Bag, items: readonly Item[]): boolean {
  const cards = items.reduce((sum, item) => sum + (isCard(item[type_id]) ? item[count] : 0), 0)
  return cards > 0 && !hasCardRoom(bag, cards)
}
