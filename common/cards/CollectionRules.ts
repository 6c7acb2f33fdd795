import type { Bag, Item } from '../inventory/Bag'
import { BagItemIdx, BagType } from '../inventory/BagConst'
import { compareCards } from '../inventory/compareCards'
import type { PropMap } from '../table'
import { CardCollectionConfig, type CardCollectionRow, CollectType } from './CardCollectionConfig'
import { CardCollectionDBData } from './CardCollectionDBData'

const { type_id, level, quality } = BagItemIdx

export function collectionRow(groupId: number, collectLevel: number): CardCollectionRow | undefined {
  return CardCollectionConfig.config.find((row) => row.card_group_id === groupId && row.collect_level === collectLevel)
}

/** The best card that the player has of each role in a group, by type id; nothing for a group that does not exist. */
export function ownedCardsOf(bag: Bag, groupId: number): Map<number, Item> | undefined {
  const group = CardCollectionDBData.GetCardCollectionGroupConfig().get(groupId)
  if (!group) return undefined
  const owned = new Map<number, Item>()
  const types = new Set(group.card_group.map((card) => card[type_id]))
  for (const card of bag.getItemList(BagType.TYPE_CARD)) {
    const best = owned.get(card[type_id])
    if (types.has(card[type_id]) && (!best || compareCards(card, best) < 0)) owned.set(card[type_id], card)
  }
  return owned
}

/** Whether the player's cards meet what a collect level asks for; the levels do not build on each other. */
export function isCollectLevelActive(bag: Bag, groupId: number, collectLevel: number, owned = ownedCardsOf(bag, groupId)): boolean {
  const row = collectionRow(groupId, collectLevel)
  const group = CardCollectionDBData.GetCardCollectionGroupConfig().get(groupId)
  if (!row || !group || !owned) return false
  return group.card_group.every((wanted) => {
    const card = owned.get(wanted[type_id])
    if (!card) return false
    if (row.collect_type === CollectType.Level) return card[level] >= wanted[level]
    return row.collect_type !== CollectType.Quality || card[quality] >= wanted[quality]
  })
}

/** What a formation of these roles gains from the group that stands in it whole; nothing without such a group. */
export function collectionBonus(bag: Bag, roleTypeIds: readonly number[]): PropMap | undefined {
  const groups = [...CardCollectionDBData.GetCardCollectionGroupConfig().values()]
  const group = groups.find(({ card_group }) => card_group.every((card) => roleTypeIds.includes(card[type_id])))
  if (!group) return undefined
  const owned = ownedCardsOf(bag, group.card_group_id)
  const bonus = new Map<number, number>()
  for (const { card_group_id, collect_level, add_prop } of CardCollectionConfig.config) {
    if (card_group_id !== group.card_group_id || !isCollectLevelActive(bag, card_group_id, collect_level, owned)) continue
    for (const [property, value] of add_prop) bonus.set(property, (bonus.get(property) ?? 0) + value)
  }
  return bonus.size > 0 ? bonus : undefined
}
