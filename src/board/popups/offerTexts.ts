import { BattlePropEffectType } from '../../../common/battle/BattleConst'
import type { PropTypeRow } from '../../../common/battle/PropTypeConfig'
import { DBData } from '../../../common/DBData'
import type { BoardRoleConfig } from '../../../common/fighterConfigs'
import { Card } from '../../inventory/Card'

// What picks do, in words.

const { Upgrade_Role_Group, Enter_Fight_Level } = BattlePropEffectType

/** Puts values in place of marks such as {V}, each where it stands first. */
function fillIn(text: string, values: Readonly<Record<string, number | string>>): string {
  return Object.entries(values).reduce((filled, [mark, value]) => filled.replace(`{${mark}}`, () => String(value)), text)
}

/** The role that a prop's value names; nothing for props that raise no role of their own. */
export function raisedRole({ effect_type }: PropTypeRow, value: number): BoardRoleConfig | null {
  const namesRole = effect_type === Upgrade_Role_Group || effect_type === Enter_Fight_Level
  return namesRole ? DBData.getRoleConfigById(value) : null
}

/** `count` is how many roles of the kind it would raise now. */
export function describeProp(prop: PropTypeRow, value: number, count?: number): string {
  const role = raisedRole(prop, value)
  if (!role) return fillIn(prop.desc, { V: Math.abs(value) })
  return fillIn(prop.desc, { V1: role.base_name + (count === undefined ? '' : `(x${count})`), V2: role.name })
}

/** A skill that was learned so many times. */
export function describeSkill(typeId: number, isBulletSkill = false, times = 1): string {
  return isBulletSkill ? (DBData.GetHeroBulletSkillConfig(typeId)?.desc ?? '') : Card.GetSkillDesc(typeId, false, times)
}
