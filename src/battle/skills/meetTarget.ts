import { RoleProperties } from '../../../common/battle/FighterConst'
import { PassiveSkillConditionType } from '../../../common/battle/PassiveSkillConst'
import { DBData } from '../../../common/DBData'
import type { FightRoleBase } from '../fighters/FightRoleBase'

/** Whether a fighter meets one of the conditions at least; without any, everybody does. */
export function checkConditionListMeetTarget(conditionIds: readonly number[] = [], target: FightRoleBase): boolean {
  return conditionIds.length === 0 || conditionIds.some((id) => checkConditionIdMeetTarget(id, target))
}

/** Only the element of a fighter can be asked for. */
export function checkConditionIdMeetTarget(conditionId: number, target: FightRoleBase): boolean {
  const condition = DBData.getAllSkillConditionConfig().get(conditionId)
  if (condition?.type !== PassiveSkillConditionType.Role_Special_Attack) return false
  return target.getPropValue(RoleProperties.special_attack) === condition.param_value1
}
