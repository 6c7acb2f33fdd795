import { DBData } from '../../DBData'
import { unlockedSkills } from '../../inventory/SkillRules'
import { PassiveSkillConditionType, PassiveSkillTargetEnum } from '../PassiveSkillConst'

/** The state that monsters must be in for a skill to act; 0 for none. */
export function stateFor(skillId: number): number {
  const conditions = DBData.getAllSkillTypeConfig().get(skillId)?.condition_list1 ?? []
  const rows = conditions.map((id) => DBData.getAllSkillConditionConfig().get(id))
  return rows.find((row) => row?.type === PassiveSkillConditionType.Target_State)?.param_value1 ?? 0
}

function causes(skillId: number, state: number): boolean {
  const skill = DBData.getAllSkillTypeConfig().get(skillId)
  const buffs = skill?.target === PassiveSkillTargetEnum.Monster ? skill.buff_id_list : []
  return buffs.some((id) => DBData.getBuffTypeConfig().get(id)?.state === state)
}

/** Whether somebody brings monsters into the state that a skill waits for: a role by nature, or whoever has learned to. */
export function hasItsState(skillId: number, roles: readonly number[], learned: readonly number[]): boolean {
  const state = stateFor(skillId)
  if (state === 0 || learned.some((id) => causes(id, state))) return true
  return roles.some((fightTypeId) => {
    const role = DBData.getRoleConfigById(fightTypeId)
    return role !== undefined && role !== null && unlockedSkills(role.passive_skill_list, role.level).some((id) => causes(id, state))
  })
}
