import { RoleProperties } from '../battle/FighterConst'
import { BagItemIdx, type ItemRecord } from '../inventory/BagConst'
import { QualityStaticConfig } from '../inventory/CardConst'
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { makeTable, type PropMap } from '../table'
import { CardCollectionGroupConfig } from './CardCollectionGroupConfig'

/** What a card group asks for: to own its cards, and all of them at a level or at a quality. */
export const CollectType = { Own: 1, Level: 2, Quality: 3 } as const
export type CollectType = (typeof CollectType)[keyof typeof CollectType]

/** One collect level of a card group. */
export interface CardCollectionRow {
  readonly card_group_id: number
  readonly collect_level: number
  readonly collect_type: CollectType
  /** Percent for all fighters while the whole group stands in the formation. */
  readonly add_prop: PropMap
  readonly award: readonly Readonly<ItemRecord>[]
  readonly condition_desc: string
  /** One line for each bonus, the values as |V1| and |V2|. */
  readonly add_prop_desc: string
}

const { attack_mul, attack_speed_mul } = RoleProperties
const ink = (text: string) => `<color=#323F4A>${text}</color>`
const attackDesc = '组合内所有角色攻击力增加|V1|%'
const speedDesc = '组合内所有角色攻击速度增加|V2|%'

/** By the level that a group asks for: the first two bonuses, the last one, and the diamonds of each level. */
const tiers: Readonly<Record<number, { bonus: number; last: PropMap; diamonds: readonly [number, number, number] }>> = {
  40: { bonus: 5, last: new Map([[attack_mul, 5]]), diamonds: [5, 10, 25] },
  60: { bonus: 5, last: new Map([[attack_mul, 10], [attack_speed_mul, 10]]), diamonds: [10, 20, 50] },
  120: { bonus: 10, last: new Map([[attack_mul, 15], [attack_speed_mul, 15]]), diamonds: [20, 30, 50] },
}

const rows = CardCollectionGroupConfig.config.flatMap(({ card_group_id, card_group }): CardCollectionRow[] => {
  const { [BagItemIdx.level]: level, [BagItemIdx.quality]: quality } = card_group[0]
  const { bonus, last, diamonds } = tiers[level]
  const { name, color } = QualityStaticConfig[quality]
  const wanted = `<outline color=#000000width=2><color=${color}>${name}</color></outline>`
  const levels: readonly Omit<CardCollectionRow, 'card_group_id' | 'collect_level' | 'award'>[] = [
    {
      collect_type: CollectType.Own,
      add_prop: new Map([[attack_mul, bonus]]),
      condition_desc: ink('拥有组合内所有角色'),
      add_prop_desc: attackDesc,
    },
    {
      collect_type: CollectType.Quality,
      add_prop: new Map([[attack_speed_mul, bonus]]),
      condition_desc: ink('组合内所有角色品质达到') + wanted,
      add_prop_desc: speedDesc,
    },
    {
      collect_type: CollectType.Level,
      add_prop: last,
      condition_desc: ink(`组合内所有角色达到${level}级`),
      add_prop_desc: last.size > 1 ? `${attackDesc}\n${speedDesc}` : attackDesc,
    },
  ]
  return levels.map((row, index) => ({
    card_group_id,
    collect_level: index + 1,
    ...row,
    award: [item(ItemTypeId.DIAMOND, diamonds[index])],
  }))
})

export const CardCollectionConfig = makeTable('CardCollectionConfig', rows)
