import type { Bag, Item } from '../inventory/Bag'
import { BagItemIdx } from '../inventory/BagConst'
import { item } from '../items'
import { MallDBData } from './MallDBData'

const { type_id, count } = BagItemIdx

// What client and server must agree on about the boxes from which cards are drawn.

/** What some draws take out of the bag. */
export interface DrawPayment {
  /** Keys that he has of those that are needed. */
  readonly held: number
  /** Keys that he lacks, and what they cost together. */
  readonly missing: number
  readonly price: Item
}

/** `cost`: keys of one kind. */
export function drawPayment(bag: Bag, cost: Item): DrawPayment {
  const held = Math.min(bag.getItemCount(cost[type_id]), cost[count])
  const missing = cost[count] - held
  return { held, missing, price: keyPrice(cost[type_id], missing) }
}

/** What so many keys cost that he does not have. */
export function keyPrice(keyTypeId: number, keys: number): Item {
  const { cost } = MallDBData.GetCurrencyExchangeConfig().get(keyTypeId)!
  return item(cost[type_id], cost[count] * keys)
}
