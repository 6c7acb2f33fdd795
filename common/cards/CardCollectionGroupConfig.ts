/*
 * Turns a compact list of role groups into table rows, giving each card its group's level and
 * quality. CardCollectionConfig reads both from the first card alone, so a group's cards must
 * agree.
 */
import { RoleQuality } from '../battle/FighterConst'
import type { ItemRecord } from '../inventory/BagConst'
import { CardType, cardTypeId } from '../inventory/CardConst'
import { card } from '../items'
import { makeTable } from '../table'

/** Four role cards that are worth more together. */
export interface CardCollectionGroupRow {
  readonly card_group_id: number
  readonly name: string
  /** The cards with the level and the quality that the higher collect levels ask for. */
  readonly card_group: readonly Readonly<ItemRecord>[]
}

const { Rare_Plus, Elite_Plus, Epic } = RoleQuality

/**
 * The level must be 40, 60 or 120: CardCollectionConfig looks up its bonuses by it and throws for
 * another.
 */
const groups: readonly (readonly [name: string, level: number, quality: RoleQuality, roles: readonly number[]])[] = [
  ['起床闹钟队', 40, Rare_Plus, [2, 1, 6, 8]],
  ['后院野餐会', 40, Rare_Plus, [3, 4, 5, 7]],
  ['萌宠先锋队', 60, Elite_Plus, [9, 11, 13, 16]],
  ['火锅联盟', 60, Elite_Plus, [10, 12, 18, 20]],
  ['夜半诊所', 60, Elite_Plus, [17, 19, 14, 15]],
  ['山海奇谈', 120, Epic, [22, 21, 36, 34]],
  ['星空剧场', 120, Epic, [26, 30, 31, 24]],
  ['荒野传说', 120, Epic, [25, 33, 35, 27]],
]

/**
 * Ids follow the list order, so the fourth group gets 4; inserting one before it would make it 5.
 */
const rows = groups.map(([name, level, quality, roles], index): CardCollectionGroupRow => ({
  card_group_id: index + 1,
  name,
  card_group: roles.map((role) => card(cardTypeId(CardType.Role, role), level, quality)),
}))

export const CardCollectionGroupConfig = makeTable('CardCollectionGroupConfig', rows, 'CardCollectionConfig')
