import { BagItemIdx } from '../../../common/inventory/BagConst'
import { item } from '../../../common/items'
import { MsgDef } from '../../../protocol/messages'
import { addToBag } from '../../../server/features/bag'
import { formation, getFormation } from '../../../server/features/formation'
import type { Player } from '../../../server/Player'

/** New cards take the places of the hero and of the roles after him, as the player can wish it on another device. */
export function replaceFighters(player: Player, ...typeIds: readonly number[]): void {
  const cards = addToBag(player, typeIds.map((typeId) => item(typeId, 1, 2)))
  const itemIDs = [...cards.map((card) => card[BagItemIdx.id]), ...getFormation(player).slice(cards.length)]
  formation.requests![MsgDef.cl2gs.cs_role_set_fight_formation]!(player, { itemIDs })
}
