import type { Item } from '../../common/inventory/Bag'
import { BagItemIdx } from '../../common/inventory/BagConst'
import { configOf } from '../../common/inventory/CardRules'
import { isCard } from '../../common/inventory/ItemRules'

/** Whether this page can show an item: it lacks the cards that have come with an update since it was loaded. */
export function isKnown(item: Item): boolean {
  return !isCard(item[BagItemIdx.type_id]) || configOf({ [BagItemIdx.quality]: 1, ...item }) !== null
}
