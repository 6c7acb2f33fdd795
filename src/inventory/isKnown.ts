import type { Item } from '../../common/inventory/Bag'
import { BagItemIdx } from '../../common/inventory/BagConst'
import { configOf } from '../../common/inventory/CardRules'
import { ItemDBData } from '../../common/inventory/ItemDBData'
import { isCard } from '../../common/inventory/ItemRules'

/** Whether this page can show an item: it lacks what has come with an update since it was loaded. */
export function isKnown(item: Item): boolean {
  const typeId = item[BagItemIdx.type_id]
  return isCard(typeId) ? configOf({ [BagItemIdx.quality]: 1, ...item }) !== null : ItemDBData.GetItemMap().has(typeId)
}
