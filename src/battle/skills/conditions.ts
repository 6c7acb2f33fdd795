import type { SkillConditionRow } from '../../../common/battle/combatRows'
import { AIObjectType, RoleProperties } from '../../../common/battle/FighterConst'
import { PassiveSkillConditionType, PassiveSkillTriggerId } from '../../../common/battle/PassiveSkillConst'
import { isSameRole } from '../../../common/battle/skillIds'
import { skillIdOf, skillLevelOf } from '../../../common/inventory/SkillRules'
import type { FightRoleBase } from '../fighters/FightRoleBase'
import type { Role } from '../fighters/Role'
import type { PassiveSkill } from './PassiveSkill'
import type { TriggerEvent } from './TriggerEvent'

const Type = PassiveSkillConditionType
const Trigger = PassiveSkillTriggerId

/** Whether a condition is met. A parameter that is missing stands as NaN, which equals and reaches nothing. */
type Test = (skill: PassiveSkill, event: TriggerEvent, condition: SkillConditionRow) => boolean
export type Conditions = Readonly<Partial<Record<number, Test>>>

/** Met whenever what the event has counted has grown by the first parameter. */
function each(count: (skill: PassiveSkill, event: TriggerEvent) => number | undefined): Test {
  return (skill, event, { id, param_value1: step = NaN }) => skill.checkStep(id, count(skill, event), step)
}

function on(trigger: PassiveSkillTriggerId): Test {
  return (_skill, { triggerId }) => triggerId === trigger
}

const counters = (skill: PassiveSkill) => skill.holder.getConditionController()

/** What the fighter itself counts through a fight, all or what a key names: a state or a skill. */
const fighterCounts: Readonly<Record<number, ((skill: PassiveSkill, key: number) => number) | undefined>> = {
  [Type.Kill_Num]: (skill) => counters(skill).getKillTargetNumer(),
  [Type.Kill_State_Num]: (skill, state) => counters(skill).getKillTargetNumer(state),
  [Type.Attack_Target_Num]: (skill) => counters(skill).getHitTargetNumber(),
  // Without a skill of its own, the condition counts the fighter's default one.
  [Type.Attack_Times]: (skill, bulletSkill) => counters(skill).getAttackTime(bulletSkill || (skill.owner.data.default_skill ?? 0)),
  [Type.Bullet_Hit_Times]: (skill, bulletSkill) => counters(skill).getBulletHitTimes(bulletSkill),
  [Type.Skill_Times]: (skill, line) => counters(skill).getReleaseSkillTimes(skillOf(skill.owner, line)),
}
/** These name first what is counted, then the step; the others the other way round. */
const keyFirst: readonly number[] = [Type.Kill_State_Num, Type.Skill_Times]

/** How far the fighter's count for this condition is; undefined for conditions that count nothing, or by the event. */
export function fighterCount(skill: PassiveSkill, { type, param_value1 = NaN, param_value2 = NaN }: SkillConditionRow): number | undefined {
  return fighterCounts[type]?.(skill, keyFirst.includes(type) ? param_value1 : param_value2)
}

/** Met whenever that count has grown by a step. */
const grown: Test = (skill, _event, condition) => {
  const { id, type, param_value1 = NaN, param_value2 = NaN } = condition
  return skill.checkStep(id, fighterCount(skill, condition), keyFirst.includes(type) ? param_value2 : param_value1)
}

/** The tests of all skills. */
export const skillConditions: Conditions = {
  [Type.Active]: on(Trigger.Study_Kill),
  [Type.On_Hero_Hurt]: on(Trigger.On_Hero_Hurt),
  [Type.Fight_Start]: on(Trigger.Fight_Start),

  [Type.Hit]: ({ owner }, { triggerId, bullet, target }, { param_value1: state = 0, param_value2: bulletSkill }) => {
    if (triggerId !== Trigger.Hit || bullet?.getSkillTypeId() !== (bulletSkill ?? owner.data.default_skill)) return false
    return state <= 0 || isInState(target, state)
  },
  [Type.Special_Bullet_Hit]: (_skill, { bullet }, { param_value1 = NaN }) => bullet?.getSkillTypeId() === param_value1,
  [Type.Special_Skill_Hit]: ({ owner }, { skillTypeId = -1 }, { param_value1: name = NaN }) => {
    return skillTypeId === skillOf(owner, name) || isSameRole(skillTypeId, name)
  },

  [Type.Target_State]: (_skill, { target }, { param_value1 = NaN }) => isInState(target, param_value1),
  [Type.Self_State]: ({ owner }, _event, { param_value1 = NaN }) => isInState(owner, param_value1),
  [Type.More_Than_HP]: (_skill, { target }, { param_value1 = NaN }) => hpPercent(target) >= param_value1,
  [Type.Less_Than_HP]: (_skill, { target }, { param_value1 = NaN }) => hpPercent(target) <= param_value1,
  [Type.Role_Special_Attack]: (_skill, { target }, { param_value1 = NaN }) => {
    return target?.getPropValue(RoleProperties.special_attack) === param_value1
  },
  [Type.On_Hero_Dead]: ({ field }) => field.getHero()?.isDead ?? false,
  [Type.Near]: ({ owner, field }, _event, { param_value1 = NaN }) => {
    return owner.kind === AIObjectType.Role && field.getBattleUI().checkNearRole(owner as Role, param_value1)
  },

  [Type.Time]: each((skill, { passTime = skill.field.getTime() }) => passTime),
  [Type.Kill_Num]: grown,
  [Type.Kill_State_Num]: grown,
  [Type.Attack_Target_Num]: grown,
  [Type.Attack_Times]: grown,
  [Type.Bullet_Hit_Times]: grown,
  [Type.Skill_Times]: grown,
  [Type.Bullet_Pass_Times]: each((_skill, { bullet }) => bullet?.hitTakeTimes),
  [Type.Move_Distance]: each((_skill, { bullet }) => bullet?.getMoveDistance()),
}

/** Monsters also answer what happens to them alone. */
export const monsterConditions: Conditions = {
  ...skillConditions,
  [Type.On_Hit_Role]: on(Trigger.On_Hit_Role),
  [Type.On_Monster_Dead]: on(Trigger.On_Monster_Dead),
  [Type.On_Monster_Enter]: on(Trigger.On_Monster_Enter),
  [Type.On_Hurt_Total]: each(({ owner }, { triggerId }) => {
    return triggerId === Trigger.On_Hurt_Total ? owner.getTotalHurt() : undefined
  }),
}

function isInState(fighter: FightRoleBase | undefined, state: number): boolean {
  return fighter?.getStateController().checkState(state) ?? false
}

/** Hit points in percent of those in the fighter's configuration. Roles have none there: they meet no such condition. */
function hpPercent(fighter: FightRoleBase | undefined): number {
  const full = fighter?.data.props.get(RoleProperties.hp)
  return full ? (fighter!.getPropValue(RoleProperties.hp) * 100) / full : NaN
}

/** The skill that the fighter's card has reached in a line of skills; 0 for none. */
function skillOf({ data }: FightRoleBase, studyId: number): number {
  return skillIdOf(studyId, skillLevelOf(studyId, data.level))
}
