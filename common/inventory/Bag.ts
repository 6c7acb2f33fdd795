import type { BagType, ItemRecord } from './BagConst'

/** An item that is only read. */
export type Item = Readonly<ItemRecord>

/** What the rules ask about a player's possessions, on either side of the wire. */
export interface Bag {
  getItem(itemId: number): Item | undefined
  /** How much of an item type he has, over all bags. */
  getItemCount(typeId: number): number
  getItemList(bagType: BagType): readonly Item[]
  /** How many cards he has. */
  getCardTotalCurNum(): number
}
