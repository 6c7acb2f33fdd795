import { range } from '../range'
import { makeTable } from '../table'
import type { SkillConditionRow } from './combatRows'
import { PassiveSkillConditionType } from './PassiveSkillConst'

const Type = PassiveSkillConditionType

/** Twelve states, from burning to confusion. */
const states = range(1, 12)

/**
 * Type and parameters; a condition that lacks the parameter that its type needs is never met. Its place is its id, so each
 * new one goes to the end.
 */
const conditions: readonly (readonly [type: number, value1?: number, value2?: number])[] = [
  [Type.Active],
  [Type.Hit],
  ...[...states, ...states].map((state) => [Type.Target_State, state] as const),
  ...[1, 2, 3, 4, 5, 10].map((hits) => [Type.Bullet_Pass_Times, hits] as const),
  [Type.Move_Distance, 70],
  [Type.Attack_Target_Num],
  [Type.On_Hero_Hurt],
  [Type.Self_State],
  [Type.Special_Bullet_Hit],
  [Type.Special_Skill_Hit],
  [Type.Role_Special_Attack],
  [Type.Fight_Start],
  [Type.More_Than_HP],
  ...[30, 20, 10].map((percent) => [Type.Less_Than_HP, percent] as const),
  ...[
    51006011, 51012011, 51012012, 51016011, 51017011, 51021011, 51021012, 51022011, 51025011, 51025012, 51027011,
    51029011, 51030011, 51031011, 51033011, 51034011, 51034012, 51035011, 51037011, 51041011, 51041012, 51041013,
  ].map((skill) => [Type.Special_Bullet_Hit, skill] as const),
  [Type.Special_Skill_Hit, 1000003007],
  [Type.Special_Skill_Hit, 91032012],
  ...[30, 30, 20, 15, 10, 5, 2, 1].map((seconds) => [Type.Time, seconds] as const),
  ...[1, 2, 5, 10, 10, 15, 20, 30, 30].map((kills) => [Type.Kill_Num, kills] as const),
  ...[1, 2, 3, 5, 10, 20, 11, 6].map((shots) => [Type.Attack_Times, shots] as const),
  ...[22, 31, 30].map((group) => [Type.Near, group] as const),
  [Type.Skill_Times, 1000003506, 5],
  ...[4, 3, 2, 1].map((times) => [Type.Skill_Times, times, times] as const),
]

/** The id of a condition, or of the first of several alike. */
export function conditionId(type: PassiveSkillConditionType, value1?: number): number {
  const place = conditions.findIndex((condition) => condition[0] === type && condition[1] === value1)
  if (place === -1) throw new Error(`PassiveSkillConditionConfig has no condition of type ${type} with ${value1}`)
  return place + 1
}

/** The conditions of role skills. */
export const PassiveSkillConditionConfig = makeTable<SkillConditionRow>(
  'PassiveSkillConditionConfig',
  conditions.map(([type, param_value1, param_value2], k) => ({
    id: k + 1,
    type,
    ...(param_value1 !== undefined && { param_value1 }),
    ...(param_value2 !== undefined && { param_value2 }),
  })),
)
