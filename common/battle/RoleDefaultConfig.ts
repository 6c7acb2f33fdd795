import { makeTable, type PropMap } from '../table'
import { RoleProperties } from './FighterConst'

export interface RoleDefaultRow {
  readonly type_id: number
  readonly type: number
  readonly name: number
  readonly base_name: number
  readonly quality: number
  readonly level: number
  readonly group_id: number
  readonly skill_list: readonly number[]
  readonly default_skill: number
  readonly passive_skill_list: readonly number[]
  readonly immunity_state_list: readonly number[]
  /** Attack factor for reaching each fight level; they multiply. Entry 0 is never used. */
  readonly fight_level_attack_mul: readonly number[]
  /** The value of each property that a fighter does not hold itself. */
  readonly props: PropMap
}

/** Experience has no default: monsters alone give it. */
const propertyIds = Object.values(RoleProperties).filter((id) => id !== RoleProperties.exp)

const rows: RoleDefaultRow[] = [
  {
    type_id: 0,
    type: 0,
    name: 0,
    base_name: 0,
    quality: 1,
    level: 1,
    group_id: 0,
    skill_list: [],
    default_skill: 0,
    passive_skill_list: [],
    immunity_state_list: [],
    fight_level_attack_mul: [0, 1, 2.1, 2.2, 2.3, 2.4, 2.5],
    // One hit point keeps roles alive, which have none of their own.
    props: new Map(propertyIds.map((id) => [id, id === RoleProperties.hp ? 1 : 0])),
  },
]

export const RoleDefaultConfig = makeTable('RoleDefaultConfig', rows)
