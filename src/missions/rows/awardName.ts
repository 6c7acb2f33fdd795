import { nameOfCard } from '../../../common/inventory/CardRules'
import { isCard } from '../../../common/inventory/ItemRules'
import { ItemGlobal } from '../../inventory/ItemGlobal'

/** A card has its own name, whatever its quality. */
export function awardName(typeId: number): string {
  return isCard(typeId) ? nameOfCard(typeId) : ItemGlobal.GetItemName(typeId)
}
