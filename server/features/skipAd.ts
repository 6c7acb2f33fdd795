import { ItemTypeId } from '../../src/inventory/ItemConst'
import type { Player } from '../Player'
import { bagOf } from './bag'

/** Whether he has the item that stands for all adverts. */
export function ownsSkipAd(player: Player): boolean {
  return bagOf(player).getItemCount(ItemTypeId.SKIP_AD) > 0
}
