import { PassiveSkillEffectType, PassiveSkillFireBulletPositionType, PassiveSkillTriggerId } from '../../../common/battle/PassiveSkillConst'
import { stateFor } from '../../../common/battle/picks/StateRules'
import { DBData } from '../../../common/DBData'
import { bossImmunity } from '../../../common/stages/MonsterTypeConfig'

const { Skill_Grow, Fire_Special_Bullet, Bullte_Hit_Times_Plus, Repel } = PassiveSkillEffectType

/**
 * Whether a skill does anything to a boss who comes alone: he is never pushed back, refuses many states, has nobody at his
 * side, and his death is the end.
 */
export function worksOnBosses(skillId: number): boolean {
  const skill = DBData.getAllSkillTypeConfig().get(skillId)
  // The hero's bullets have their own table.
  if (!skill) return true
  if (skill.trigger_id === PassiveSkillTriggerId.Kill_Target || bossImmunity.includes(stateFor(skillId))) return false
  // What builds on a skill is worth as much as that.
  if (!worksOnBosses(skill.pre_skilltype_id ?? 0)) return false
  return Boolean(skill.skill_damage) || skill.buff_id_list.some(isBuffTaken) || skill.skill_effect_id_list.some(isEffectFelt)
}

function isBuffTaken(buffId: number): boolean {
  return !bossImmunity.includes(DBData.getBuffTypeConfig().get(buffId)?.state ?? 0)
}

function isEffectFelt(effectId: number): boolean {
  const { effect_type, param_key, param_value1 } = DBData.getAllSkillEffectTypeConfig().get(effectId)!
  // What flies off where a shot has struck spares the one who was hit.
  if (effect_type === Fire_Special_Bullet) return param_key !== PassiveSkillFireBulletPositionType.Hit_Position
  if (effect_type !== Skill_Grow) return effect_type !== Repel && effect_type !== Bullte_Hit_Times_Plus
  const { skill_id, skill_add_props, bounding_box } = DBData.getAllSkillGrowConfig().get(param_value1)!
  const isOnlyWider = Boolean(bounding_box.radius) && !skill_add_props.damage_mul
  return !isOnlyWider && worksOnBosses(skill_id)
}
