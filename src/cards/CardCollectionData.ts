/*
 * Keeps, for each card group, the set of collect levels whose awards were taken. Two server
 * messages fill it: a sync replaces everything, an award answer adds one level. The rest is worked
 * out on call, rows from the config tables, active levels and bonuses from the shared rules and
 * the current bag. A red dot brings both sides together: it shows for a level that is active but
 * not yet taken.
 */
import { RoleProperties } from '../../common/battle/FighterConst'
import { CardCollectionConfig, type CardCollectionRow } from '../../common/cards/CardCollectionConfig'
import { CardCollectionGroupConfig, type CardCollectionGroupRow } from '../../common/cards/CardCollectionGroupConfig'
import { collectionBonus, collectionRow, isCollectLevelActive, ownedCardsOf } from '../../common/cards/CollectionRules'
import type { Item } from '../../common/inventory/Bag'
import type { PropMap } from '../../common/table'
import type { cl2gs_role_card_collect } from '../../protocol/generated/schema'
import { PlayerData } from '../framework/PlayerData'
import { BagData } from '../inventory/BagData'

/** Which awards of the card collections the player has taken; what is active follows from his cards. */
export class CardCollectionData extends PlayerData {
  /** Collect levels by group. */
  private readonly _cardCollectionData = new Map<number, Set<number>>()

  reset(): void {
    this._cardCollectionData.clear()
  }

  onAwardRet({ cardGroupID, cardGroupLevel }: cl2gs_role_card_collect.sc_get_collect_awards_ret): void {
    // The first award of a group finds no set yet. As `add` returns the set itself, the next line
    // stores a new one and an old one alike, and a repeated answer changes nothing.
    const taken = this._cardCollectionData.get(cardGroupID) ?? new Set<number>()
    this._cardCollectionData.set(cardGroupID, taken.add(cardGroupLevel))
  }

  onCardCollectionData({ cardCollectDatas }: cl2gs_role_card_collect.sc_sync_card_collect_data): void {
    // The message counts as the full state: a group that it does not name loses its levels.
    this.reset()
    for (const { cardGroupID, cardGroupLevel } of cardCollectDatas) this._cardCollectionData.set(cardGroupID, new Set(cardGroupLevel))
  }

  checkHasGet(groupId: number, level: number): boolean {
    return this._cardCollectionData.get(groupId)?.has(level) ?? false
  }

  getcardCollectionConfig(groupId: number, level: number): CardCollectionRow | undefined {
    return collectionRow(groupId, level)
  }

  getDataList(): readonly CardCollectionGroupRow[] {
    return CardCollectionGroupConfig.config
  }

  getCardGroupLevelList(groupId: number): { cardGroupId: number; level: number }[] {
    // Keeps the table's order; an unknown group gives an empty list, and so no red dot.
    const rows = CardCollectionConfig.config.filter((row) => row.card_group_id === groupId)
    return rows.map((row) => ({ cardGroupId: groupId, level: row.collect_level }))
  }

  getMyRoleMap(groupId: number): Map<number, Item> | undefined {
    return ownedCardsOf(BagData.GetInstance(), groupId)
  }

  checkLevelIsActive(groupId: number, level: number, owned?: Map<number, Item>): boolean {
    return isCollectLevelActive(BagData.GetInstance(), groupId, level, owned)
  }

  /** The bonus in words: the pieces of each line, values as numbers. */
  getAddDescList(groupId: number, level: number): (string | number)[][] {
    const row = collectionRow(groupId, level)
    // A piece that equals a key here becomes its number: with an `attack_mul` of 10, the line
    // `Attack|V1` gives ['Attack', 10]. A piece without a value stays as text.
    const values: Readonly<Record<string, number | undefined>> = {
      V1: row?.add_prop.get(RoleProperties.attack_mul),
      V2: row?.add_prop.get(RoleProperties.attack_speed_mul),
    }
    return row?.add_prop_desc.split('\n').map((line) => line.split('|').map((piece) => values[piece] ?? piece)) ?? []
  }

  getCardGroupLevelRedPoint(groupId: number, level: number): boolean {
    // The local lookup comes first, so a level already taken needs no look at the bag.
    return !this.checkHasGet(groupId, level) && this.checkLevelIsActive(groupId, level)
  }

  getCardGroupRedPoint(groupId: number): boolean {
    return this.getCardGroupLevelList(groupId).some(({ level }) => this.getCardGroupLevelRedPoint(groupId, level))
  }

  getRedPoint(): boolean {
    return CardCollectionGroupConfig.config.some((group) => this.getCardGroupRedPoint(group.card_group_id))
  }

  /** Percentages by fighter property for a formation of these role types. */
  getFightCardGroupPropInc(roleTypeIds: readonly number[]): PropMap | undefined {
    // Awards taken play no part here: only the bag and the role types are handed over.
    return collectionBonus(BagData.GetInstance(), roleTypeIds)
  }
}
