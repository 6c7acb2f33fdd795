import { PassiveSkillEffectType, PassiveSkillTriggerId } from '../../../common/battle/PassiveSkillConst'
import { stateFor } from '../../../common/battle/picks/StateRules'
import { DBData } from '../../../common/DBData'
import { bossImmunity } from '../../../common/stages/MonsterTypeConfig'

/** Whether a skill does anything to a boss who comes alone: he is never pushed back, refuses many states, and his death is the end. */
export function worksOnBosses(skillId: number): boolean {
  const skill = DBData.getAllSkillTypeConfig().get(skillId)
  // The hero's bullets have their own table.
  if (!skill) return true
  if (skill.trigger_id === PassiveSkillTriggerId.Kill_Target || bossImmunity.includes(stateFor(skillId))) return false
  return Boolean(skill.skill_damage) || skill.buff_id_list.some(isBuffTaken) || skill.skill_effect_id_list.some(isEffectFelt)
}

function isBuffTaken(buffId: number): boolean {
  return !bossImmunity.includes(DBData.getBuffTypeConfig().get(buffId)?.state ?? 0)
}

function isEffectFelt(effectId: number): boolean {
  const { effect_type, param_value1 } = DBData.getAllSkillEffectTypeConfig().get(effectId)!
  if (effect_type !== PassiveSkillEffectType.Skill_Grow) return effect_type !== PassiveSkillEffectType.Repel
  return worksOnBosses(DBData.getAllSkillGrowConfig().get(param_value1)?.skill_id ?? 0)
}
