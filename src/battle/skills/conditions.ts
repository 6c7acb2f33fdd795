import { skillIdOf, skillLevelOf } from '../../inventory/SkillRules'
import type { SkillConditionRow } from '../../tables/combat/combatRows'
import { isSameRole } from '../../tables/combat/skillIds'
import type { FightRoleBase } from '../fighters/FightRoleBase'
import type { Role } from '../fighters/Role'
import { AIObjectType, RoleProperties } from '../FighterConst'
import { PassiveSkillConditionType, PassiveSkillTriggerId } from '../PassiveSkillConst'
import type { PassiveSkill } from './PassiveSkill'
import type { TriggerEvent } from './TriggerEvent'

const Type = PassiveSkillConditionType
const Trigger = PassiveSkillTriggerId

/** Whether a condition is met. A parameter that is missing stands as NaN, which equals and reaches nothing. */
type Test = (skill: PassiveSkill, event: TriggerEvent, condition: SkillConditionRow) => boolean
export type Conditions = Readonly<Partial<Record<number, Test>>>

/** Counts what the second argument names: a state, a skill or nothing. */
type Counter = (skill: PassiveSkill, event: TriggerEvent, key: number) => number | undefined

/** Met whenever the count has grown by the first parameter; the second one names what is counted. */
function each(count: Counter): Test {
  return (skill, event, { id, param_value1: step = NaN, param_value2: key = NaN }) => {
    return skill.checkStep(id, count(skill, event, key), step)
  }
}

/** The same with the parameters the other way round. */
function eachOf(count: Counter): Test {
  return (skill, event, { id, param_value1: key = NaN, param_value2: step = NaN }) => {
    return skill.checkStep(id, count(skill, event, key), step)
  }
}

function on(trigger: PassiveSkillTriggerId): Test {
  return (_skill, { triggerId }) => triggerId === trigger
}

const counters = (skill: PassiveSkill) => skill.holder.getConditionController()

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

  [Type.Time]: (skill, { passTime = skill.field.getTime() }, { id, param_value1 = NaN }) => {
    return skill.checkStep(id, passTime, param_value1, skill.learnedAt)
  },
  [Type.Kill_Num]: each((skill) => counters(skill).getKillTargetNumer()),
  [Type.Kill_State_Num]: eachOf((skill, _event, state) => counters(skill).getKillTargetNumer(state)),
  [Type.Attack_Target_Num]: each((skill) => counters(skill).getHitTargetNumber()),
  [Type.Attack_Times]: each((skill, _event, bulletSkill) => {
    // Without a skill of its own, the condition counts the fighter's default one.
    return counters(skill).getAttackTime(bulletSkill || (skill.owner.data.default_skill ?? 0))
  }),
  [Type.Bullet_Hit_Times]: each((skill, _event, bulletSkill) => counters(skill).getBulletHitTimes(bulletSkill)),
  [Type.Bullet_Pass_Times]: each((_skill, { bullet }) => bullet?.hitTakeTimes),
  [Type.Move_Distance]: each((_skill, { bullet }) => bullet?.getMoveDistance()),
  [Type.Skill_Times]: eachOf((skill, _event, line) => counters(skill).getReleaseSkillTimes(skillOf(skill.owner, line))),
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
