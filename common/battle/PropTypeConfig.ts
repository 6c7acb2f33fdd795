/*
 * Builds the table of picks that a battle can offer, writing out only what differs from one row to
 * the next. Shared wording, icons and limits stand in a few constants that are spread into
 * `kinds`, one entry per row, and the callback at the end fills the gaps with defaults and derives
 * the rest. The place of an entry in `kinds` decides its id, and `PropPoolConfig` refers to those
 * ids by plain number, so the order of the list is part of the data.
 */
import { makeTable } from '../table'
import { BattleProperties, BattlePropEffectType, QualityLevelEnum } from './BattleConst'

/** Something that a player may pick during a battle. */
export interface PropTypeRow {
  readonly id: number
  /**
   * Holds the same number as `id` in each row.
   */
  readonly typeId: number
  readonly quality: QualityLevelEnum
  /**
   * `Prop` when the entry names no effect; such rows say in `prop_id` what they raise.
   */
  readonly effect_type: BattlePropEffectType
  /** The battle property that the pick raises; 0 for other effects. */
  readonly prop_id: number
  /** The bounds of the value, in either order. */
  readonly prop_min_value: number
  readonly prop_max_value: number
  /** The days on which the pick is offered, both ends included. */
  readonly days: readonly { readonly min: number; readonly max: number }[]
  /** How often it can be taken in one battle; -1 is no limit. */
  readonly times: number
  /** {V} stands for the value, {V1} and {V2} for the base name and the name of the chosen role. */
  readonly desc: string
  readonly icon: string
  readonly show_in_pause: 0 | 1
  readonly name: string
  /** 1: it can be kept for the next battle. */
  readonly is_keep: 0 | 1
  /**
   * Present only when `is_keep` is 1, and then set by the quality alone.
   */
  readonly keep_weight?: number
}

const { Green, Blue, Purple } = QualityLevelEnum

type Prop = Pick<PropTypeRow, 'quality' | 'icon' | 'name' | 'desc'> & {
  /**
   * Copied in this order to `prop_min_value` and `prop_max_value` without sorting: [-3, -5] gives
   * a minimum of -3 and a maximum of -5.
   */
  readonly value: readonly [number, number]
  readonly effect?: BattlePropEffectType
  readonly property?: BattleProperties
  /**
   * Left out, it becomes -1, so a limit has to be written down to exist.
   */
  readonly times?: number
  /**
   * Left out, it becomes the single span 1 to 30. A pair such as [4, 6] turns into { min: 4, max:
   * 6 }.
   */
  readonly days?: readonly (readonly [min: number, max: number])[]
  /** Spent at once: nothing to see on the pause screen. */
  readonly isHidden?: boolean
  readonly cannotKeep?: boolean
}

/**
 * The part that rows of several qualities share. `quality` and `value` are not in it, so spreading
 * a kind after them in an entry can't overwrite them.
 */
type Kind = Pick<Prop, 'property' | 'icon' | 'name' | 'desc' | 'times' | 'isHidden' | 'cannotKeep'>

const attack: Kind = { property: BattleProperties.Attack_Mul, icon: 'Q0016', name: '全员给力', desc: '全体攻击力+{V}%' }
const speed: Kind = {
  property: BattleProperties.Attack_Speed_Mul,
  icon: 'Q0017',
  name: '手速飞快',
  desc: '全体攻击速度+{V}%',
}
/**
 * Its values are negative in `kinds`, while the text speaks of a reduction. The limit of 2 is
 * copied into each row made from it.
 */
const mud: Kind = {
  property: BattleProperties.Move_Speed_Mul,
  icon: 'Q0018',
  name: '路面泥泞',
  desc: '敌人移动速度降低{V}%',
  times: 2,
}
const study: Kind = {
  property: BattleProperties.Exp_Mul,
  icon: 'Q0019',
  name: '越打越懂',
  desc: '击败敌人的经验+{V}%',
  times: 3,
}
/**
 * Both flags are set, so its rows get `show_in_pause` 0, `is_keep` 0 and no `keep_weight`.
 */
const steps: Kind = {
  property: BattleProperties.Step,
  icon: 'Q0005',
  name: '再走几步',
  desc: '步数+{V}',
  isHidden: true,
  cannotKeep: true,
}

/** In the order of their ids, from 1001 on. */
const kinds: readonly Prop[] = [
  { quality: Green, value: [3, 5], ...attack },
  { quality: Green, value: [3, 5], ...speed },
  { quality: Green, value: [-3, -5], ...mud },
  { quality: Green, value: [1, 3], ...study },
  { quality: Blue, value: [9, 10], ...attack },
  { quality: Blue, value: [9, 10], ...speed },
  { quality: Blue, value: [-5, -10], ...mud },
  { quality: Blue, value: [5, 8], ...study },
  { quality: Purple, value: [14, 15], ...attack },
  { quality: Purple, value: [14, 15], ...speed },
  { quality: Purple, value: [-10, -15], ...mud },
  { quality: Purple, value: [9, 10], ...study },
  {
    quality: Green,
    property: BattleProperties.Five_Match_Upgrade,
    value: [1, 1],
    times: 1,
    icon: 'Q0002',
    name: '五消中奖',
    desc: '五消时，中间的伙伴多升{V}级',
  },
  { quality: Green, value: [2, 5], ...steps },
  { quality: Blue, value: [6, 11], ...steps },
  { quality: Purple, value: [11, 20], ...steps },
  {
    quality: Blue,
    property: BattleProperties.Five_Match_Gold_Bean,
    value: [1, 1],
    times: 1,
    icon: 'Q0003',
    name: '五消掉金豆',
    desc: '五消时，额外得到一颗金豆',
  },
  {
    quality: Blue,
    property: BattleProperties.Hero_Half_HP_Attack_Mul,
    value: [10, 10],
    times: 1,
    icon: 'Q0011',
    name: '越挫越勇',
    desc: '英雄生命低于50%时，攻击力+{V}%',
  },
  {
    quality: Blue,
    property: BattleProperties.Hero_Max_HP_Attack_Mul,
    value: [10, 10],
    times: 1,
    icon: 'Q0012',
    name: '心宽体壮',
    desc: '英雄生命上限每增加100点，攻击力+{V}%',
  },
  {
    quality: Purple,
    property: BattleProperties.First_Match_Add,
    value: [1, 1],
    times: 1,
    icon: 'Q0004',
    name: '开门红',
    desc: '每波第一次合成，多得一名伙伴',
  },
  {
    quality: Purple,
    property: BattleProperties.Slash_Exchange,
    value: [1, 1],
    times: 1,
    icon: 'Q0006',
    name: '斜着走',
    desc: '伙伴可以斜着移动了',
  },
  {
    quality: Purple,
    property: BattleProperties.DayAddStep,
    value: [1, 1],
    times: 1,
    icon: 'Q0013',
    name: '早起一步',
    desc: '每波开始时多走一步',
  },
  {
    quality: Purple,
    property: BattleProperties.Carry_Num,
    value: [1, 1],
    times: 4,
    icon: 'Q0014',
    name: '多带一个',
    desc: '打败领主后换棋盘时，多留下一名伙伴',
  },
  {
    quality: Green,
    effect: BattlePropEffectType.Upgrade_Random_Role,
    value: [2, 3],
    isHidden: true,
    cannotKeep: true,
    icon: 'Q0007',
    name: '天降好运',
    desc: '随机{V}名伙伴升一级',
  },
  {
    quality: Green,
    effect: BattlePropEffectType.Upgrade_Role_Group,
    value: [1, 1],
    isHidden: true,
    icon: 'suoyouyingxingdik',
    name: '集体长大',
    desc: '场上所有{V1}变成{V2}',
  },
  {
    quality: Purple,
    effect: BattlePropEffectType.Enter_Fight_Level,
    value: [1, 1],
    times: 4,
    icon: 'suoyouyingxingdik',
    name: '长大再来',
    desc: '{V1}一上场就是{V2}',
  },
  {
    quality: Blue,
    effect: BattlePropEffectType.Recover_Hero_HP,
    value: [200, 200],
    cannotKeep: true,
    icon: 'Q0015',
    name: '热汤一碗',
    desc: '英雄恢复{V}点生命',
  },
  {
    quality: Blue,
    effect: BattlePropEffectType.Add_Hero_Max_HP,
    value: [200, 200],
    cannotKeep: true,
    icon: 'Q0010',
    name: '强身健体',
    desc: '英雄生命上限+{V}',
  },
  {
    quality: Blue,
    effect: BattlePropEffectType.ADD_GRID_ROW,
    value: [1, 1],
    times: 2,
    days: [
      [4, 6],
      [9, 11],
      [19, 21],
    ],
    icon: 'Q0001',
    name: '开垦荒地',
    desc: '棋盘多出几格地',
  },
  { quality: Blue, value: [6, 8], ...attack },
  { quality: Blue, value: [6, 8], ...speed },
  { quality: Purple, value: [11, 13], ...attack },
  { quality: Purple, value: [11, 13], ...speed },
]

/**
 * Keyed by quality: a new quality among the keepable entries needs a weight here too.
 */
const keepWeights = { [Green]: 500, [Blue]: 200, [Purple]: 50 }

/**
 * The entry at k = 14 is the blue `steps`: id 1015, values 6 to 11, no limit, days 1 to 30, hidden
 * on the pause screen and not keepable.
 */
export const PropTypeConfig = makeTable('PropTypeConfig', () => kinds.map((prop, k): PropTypeRow => {
  // Append new entries at the end of `kinds`. One put in the middle would shift each later id by
  // one, and the pools would then point at the wrong picks.
  const id = 1001 + k
  // Decides both `is_keep` and whether `keep_weight` exists, so the two can't disagree; spreading
  // `false` adds no key.
  const isKept = !prop.cannotKeep
  return {
    id,
    typeId: id,
    quality: prop.quality,
    effect_type: prop.effect ?? BattlePropEffectType.Prop,
    prop_id: prop.property ?? 0,
    prop_min_value: prop.value[0],
    prop_max_value: prop.value[1],
    days: (prop.days ?? [[1, 30]]).map(([min, max]) => ({ min, max })),
    times: prop.times ?? -1,
    desc: prop.desc,
    icon: `Battle/icon_skill_${prop.icon}`,
    show_in_pause: prop.isHidden ? 0 : 1,
    name: prop.name,
    is_keep: isKept ? 1 : 0,
    ...(isKept && { keep_weight: keepWeights[prop.quality] }),
  }
}))
