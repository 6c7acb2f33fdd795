import type { BuffGrowth } from '../../tables/combat/combatRows'
import type { BuffGrowthSum, SkillGrowth } from '../records'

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
