import { RoleProperties } from '../battle/FighterConst'
import { makeTable, type PropMap } from '../table'

/** A bonus of the skill temple, in percent for all of the player's fighters. */
export interface HeroGrowPropAddRow {
  readonly prop_add_id: number
  readonly name: string
  readonly add_prop: PropMap
  /** With the values in place of #property#. */
  readonly desc: string
  readonly icon: string
}

const { attack_mul, attack_speed_mul } = RoleProperties

export const HeroGrowPropAddConfig = makeTable<HeroGrowPropAddRow>(
  'HeroGrowPropAddConfig',
  [
    { prop_add_id: 1, name: '攻击强化', add_prop: new Map([[attack_mul, 5]]), desc: '全体攻击力增加#1003#%', icon: 'Battle/icon_skill_Q0016' },
    { prop_add_id: 2, name: '攻速强化', add_prop: new Map([[attack_speed_mul, 5]]), desc: '全体攻速增加#2002#%', icon: 'Battle/icon_skill_Q0017' },
  ],
  'HeroGrowConfig',
)
