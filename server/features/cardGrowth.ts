/*
 * Handles four requests on cards in the bag: raise a level, raise the quality by using up other
 * cards, reset the level, and turn cards back into items. Each handler returns without an answer
 * when it refuses, and where there is a cost payItems is the last check, because it already takes
 * the items. The cards themselves live in the bag; findSpareCards guards the two requests that
 * destroy cards.
 */
import type { Item } from '../../common/inventory/Bag'
import { BagItemIdx } from '../../common/inventory/BagConst'
import {
  configOfCard,
  costCardCount,
  costOfLevels,
  isCostCard,
  isMaxQuality,
  levelCap,
  levelUpCost,
  qualityUpRow,
  resetCost,
  resolveAward,
} from '../../common/inventory/CardRules'
import { MsgDef } from '../../protocol/messages'
import type { Feature } from '../Feature'
import type { Player } from '../Player'
import { bagOf, changeItem, payItems, removeItem, returnToBag } from './bag'
import { getFormation } from './formation'

const { cl2gs } = MsgDef
const { level, quality } = BagItemIdx

/** His own cards with these ids; nothing when one is missing, named twice or in the formation. */
function findSpareCards(player: Player, itemIDs: readonly number[]): Item[] | undefined {
  const formation = getFormation(player)
  const bag = bagOf(player)
  const cards = itemIDs.map((itemId) => bag.getItem(itemId))
  const areSpare = cards.every((card, index) => {
    // With ids [7, 7] the second card is first found at index 0, not 1, so one card cannot count
    // twice.
    return configOfCard(card) && cards.indexOf(card) === index && !formation.includes(itemIDs[index])
  })
  return areSpare ? (cards as Item[]) : undefined
}

/** Cards rise in level and quality, and give back what they have cost. The client takes every answer for a success. */
export const cardGrowth: Feature = {
  name: 'cardGrowth',
  requests: {
    [cl2gs.cs_role_card_level_up](player, { itemID }) {
      const card = bagOf(player).getItem(itemID)
      const config = configOfCard(card)
      if (!card || !config || config.level >= levelCap(config)) return
      if (!payItems(player, levelUpCost(config.level))) return
      changeItem(player, itemID, { [level]: config.level + 1 })
      player.tell('cardLevelUp', { card })
      player.send(cl2gs.sc_role_card_level_up_ret, { itemID })
    },

    [cl2gs.cs_role_card_quality_up](player, { mainID, costIDs }) {
      const card = bagOf(player).getItem(mainID)
      const config = configOfCard(card)
      if (!card || !config || isMaxQuality(config)) return
      // The raised card may not pay for itself. A refused list leaves spent undefined, and its
      // missing length then fails the comparison with the count.
      const spent = costIDs.includes(mainID) ? undefined : findSpareCards(player, costIDs)
      if (spent?.length !== costCardCount(config.quality) || !spent.every((other) => isCostCard(other, card))) return
      if (!payItems(player, qualityUpRow(config.quality).cost)) return
      for (const itemId of costIDs) removeItem(player, itemId)
      changeItem(player, mainID, { [quality]: config.quality + 1 })
      player.tell('cardQualityUp', { card })
      // The codex hears cardGot too, but enters nothing for a type it already holds.
      player.tell('cardGot', { card })
      player.send(cl2gs.sc_role_card_quality_up_ret, { itemID: mainID, quality: config.quality + 1 })
    },

    [cl2gs.cs_role_card_reset](player, { itemID }) {
      const config = configOfCard(bagOf(player).getItem(itemID))
      if (!config || config.level <= 1 || !payItems(player, resetCost())) return
      // Unlike addToBag, returnToBag tells no itemsGot, so what comes back does not count as a
      // gain.
      returnToBag(player, costOfLevels(config.level))
      changeItem(player, itemID, { [level]: 1 })
      player.send(cl2gs.sc_role_card_reset_ret, { itemID })
    },

    [cl2gs.cs_role_card_resolve](player, { itemIDs }) {
      const cards = findSpareCards(player, itemIDs)
      // An empty list passes findSpareCards as an empty array, so the length is tested as well.
      if (!cards?.length) return
      const returned = resolveAward(cards)
      for (const itemId of itemIDs) removeItem(player, itemId)
      returnToBag(player, returned)
      player.send(cl2gs.sc_role_card_resolve_ret, { itemIDs })
    },
  },
}
