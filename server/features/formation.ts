/*
 * Keeps which cards a player takes into a fight, as item ids with the hero in front. A request
 * replaces the whole list or nothing, and either way the stored list goes back to the client, as
 * it does on entering. For a new player the list is built from cards already in the bag, so those
 * must be there first.
 */
import { BagItemIdx, BagSubType, BagType } from '../../common/inventory/BagConst'
import { InitRole } from '../../common/inventory/InitRole'
import { MsgDef } from '../../protocol/messages'
import type { Feature } from '../Feature'
import { definePart } from '../Part'
import type { Player } from '../Player'
import { bagOf } from './bag'

const { cl2gs } = MsgDef
const SLOTS = 5

/** The cards that go into the fight: the hero, then four roles. */
const formationPart = definePart('formation', () => ({ itemIDs: [] as number[] }))

export function getFormation(player: Player): readonly number[] {
  return player.read(formationPart).itemIDs
}

/** One hero and four roles of different types, all his own. */
function isAllowed(player: Player, itemIDs: readonly number[]): boolean {
  if (itemIDs.length !== SLOTS) return false
  const cards = itemIDs.map((itemId) => bagOf(player).getItem(itemId))
  const isInPlace = cards.every((card, slot) => card?.[BagItemIdx.sub_type] === (slot === 0 ? BagSubType.HERO_CARD : BagSubType.ROLE_CARD))
  // Types are compared, not item ids: types 7, 8, 9, 9, 10 make a set of 4 and are refused, even
  // if the two 9s are separate cards.
  return isInPlace && new Set(cards.map((card) => card?.[BagItemIdx.type_id])).size === SLOTS
}

function sendFormation(player: Player): void {
  player.send(cl2gs.sc_role_send_fight_formation, { itemIDs: getFormation(player) })
}

export const formation: Feature = {
  name: 'formation',
  requests: {
    [cl2gs.cs_role_set_fight_formation](player, { itemIDs }) {
      if (isAllowed(player, itemIDs)) player.change(formationPart).itemIDs = itemIDs
      // A refused one is answered with the formation as it stands.
      sendFormation(player)
    },
  },

  create(player) {
    const cards = bagOf(player).getItemList(BagType.TYPE_CARD)
    const { itemIDs } = player.change(formationPart)
    for (const { item } of InitRole.config) {
      const slot = item[BagItemIdx.fight_slot]
      const card = cards.find((card) => card[BagItemIdx.type_id] === item[BagItemIdx.type_id])
      // Slots count from 1, so slot 1 lands at index 0; a row without a slot stays out.
      if (slot && card) itemIDs[slot - 1] = card[BagItemIdx.id]
    }
  },

  enter: sendFormation,
}
