import { BattlePropEffectType } from '../BattleConst'
import type { PropTypeRow } from '../PropTypeConfig'

const { Upgrade_Role_Group, Enter_Fight_Level } = BattlePropEffectType

/** Whether a prop's value is the fight type id of a role. */
export function namesRole({ effect_type }: PropTypeRow): boolean {
  return effect_type === Upgrade_Role_Group || effect_type === Enter_Fight_Level
}

/** Whether a prop is offered on a day, to someone who has picked it so many times. */
export function isOffered({ days, times }: PropTypeRow, day: number, timesPicked: number): boolean {
  const isItsDay = days.length === 0 || days.some(({ min, max }) => min <= day && day <= max)
  return isItsDay && (times === -1 || timesPicked < times)
}
