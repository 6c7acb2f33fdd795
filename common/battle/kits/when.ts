/*
 * Resolves each condition that role skills test into its numeric id once, while the module loads,
 * so `conditionId` must already work at import time. The kit builders put these ids into a rule's
 * `when` list, and their options are spread last, so a `when` given there replaces the default
 * list instead of adding to it: `power(35, { when: [When.burning] })` holds the burning id alone,
 * without `When.hit`. `onTime` and `aura` likewise take an id such as `When.every5s` as their
 * period, not a number of seconds.
 */
import { RoleStateEnum } from '../FighterConst'
import { conditionId } from '../PassiveSkillConditionConfig'
import { PassiveSkillConditionType } from '../PassiveSkillConst'

/**
 * The type decides how the number after it is read: 30 goes with `Less_Than_HP`, `Time` and `Near`
 * alike below, for three different conditions.
 */
const Type = PassiveSkillConditionType

/** The conditions that role skills can name, by their ids in `PassiveSkillConditionConfig`. */
export const When = {
  learned: conditionId(Type.Active),
  /** A hit of the owner's default bullets. */
  hit: conditionId(Type.Hit),
  burning: conditionId(Type.Target_State, RoleStateEnum.Burn),
  slowed: conditionId(Type.Target_State, RoleStateEnum.Dec_Speed),
  weak: conditionId(Type.Target_State, RoleStateEnum.Weak),
  poisoned: conditionId(Type.Target_State, RoleStateEnum.Poisoning),
  bleeding: conditionId(Type.Target_State, RoleStateEnum.Bleed),
  stunned: conditionId(Type.Target_State, RoleStateEnum.Vertigo),
  frozen: conditionId(Type.Target_State, RoleStateEnum.Freeze),
  imprisoned: conditionId(Type.Target_State, RoleStateEnum.Imprison),
  afraid: conditionId(Type.Target_State, RoleStateEnum.Fear),
  paralysed: conditionId(Type.Target_State, RoleStateEnum.Paralysis),
  confused: conditionId(Type.Target_State, RoleStateEnum.Confusion),
  heroHurt: conditionId(Type.On_Hero_Hurt),
  hpBelow30: conditionId(Type.Less_Than_HP, 30),
  hpBelow20: conditionId(Type.Less_Than_HP, 20),
  hpBelow10: conditionId(Type.Less_Than_HP, 10),
  unicornCalls: conditionId(Type.Special_Skill_Hit, 1000003007),
  jellyfishCalls: conditionId(Type.Special_Skill_Hit, 91032012),
  every30s: conditionId(Type.Time, 30),
  every10s: conditionId(Type.Time, 10),
  every5s: conditionId(Type.Time, 5),
  every2s: conditionId(Type.Time, 2),
  everySecond: conditionId(Type.Time, 1),
  kill: conditionId(Type.Kill_Num, 1),
  twoKills: conditionId(Type.Kill_Num, 2),
  shot: conditionId(Type.Attack_Times, 1),
  threeShots: conditionId(Type.Attack_Times, 3),
  fiveShots: conditionId(Type.Attack_Times, 5),
  nearFox: conditionId(Type.Near, 22),
  nearWhale: conditionId(Type.Near, 31),
  nearUnicorn: conditionId(Type.Near, 30),
} as const
