import type { BuffGrowth, SkillGrowRow } from '../../../common/battle/combatRows'
import { DBData } from '../../../common/DBData'
import type { PropMap } from '../../../common/table'
import { GameUtils } from '../../framework/GameUtils'
import type { GlobalGrowth } from '../field/BattleGrowth'
import type { BuffGrowthSum, SkillGrowth } from '../records'

/** What a skill adds to one of the buffs that it makes. */
export interface BuffBonus extends BuffGrowthSum {
  readonly props: PropMap
}

/** Adds to what a skill has grown by; a new area takes the place of the old one. */
export function growSkillProps(sum: SkillGrowth | undefined, added: Partial<SkillGrowth> = {}): SkillGrowth {
  const { ratio_plus = 0, damage_mul = 0, bounding_box } = sum ?? {}
  return {
    ratio_plus: ratio_plus + (added.ratio_plus ?? 0),
    damage_mul: damage_mul + (added.damage_mul ?? 0),
    bounding_box: added.bounding_box ?? bounding_box,
  }
}

/** Adds to what a buff has grown by. */
export function growBuffProps(sum: BuffGrowthSum | undefined, added: BuffGrowth = {}): BuffGrowthSum {
  const { limit_time_plus = 0, damage_mul = 0 } = sum ?? {}
  return {
    limit_time_plus: limit_time_plus + (added.limit_time_plus ?? 0),
    damage_mul: damage_mul + (added.damage_mul ?? 0),
  }
}

/** The same for the buffs of one skill, whose properties can grow too. */
export function growBuffBonus(sum: BuffBonus | undefined, added: BuffGrowth): BuffBonus {
  return { ...growBuffProps(sum, added), props: sumProps(sum?.props, added.props) }
}

export function sumProps(first: PropMap = new Map(), second: PropMap = new Map()): PropMap {
  const sum = new Map(first)
  for (const [id, value] of second) GameUtils.MapAddValue(sum, id, value)
  return sum
}

/** A growth row for everybody: it reaches the skill, and all buffs of the groups that it names. */
export function toGlobalGrowth({ skill_id, skill_add_props, buff_add_props }: SkillGrowRow): GlobalGrowth {
  return {
    skillAddProps: [{ skillId: skill_id, ...skill_add_props }],
    buffAddProps: buff_add_props.flatMap((added) => {
      const buff = DBData.getBuffTypeConfig().get(added.buff_id ?? 0)
      return buff ? [{ ...added, groupId: buff.group_id }] : []
    }),
  }
}
