import { makeTable } from '../table'
import type { BuffTypeRow } from './combatRows'
import { RoleProperties, RoleStateEnum } from './FighterConst'

const { Freeze, Dec_Speed, Burn, Vertigo } = RoleStateEnum

/** What the rows of one stacking group share. */
interface Kind {
  readonly state: RoleStateEnum
  /** 1: a new buff takes the place of one that is there; 0: it is refused. */
  readonly replaces: 0 | 1
  readonly interval: number
  readonly damage?: number
  readonly moveSpeed?: number
  readonly mark: number
}

const freeze: Kind = { state: Freeze, replaces: 0, interval: -1, mark: 3301012 }
const slow: Kind = { state: Dec_Speed, replaces: 1, interval: 1, moveSpeed: -5, mark: 1210001 }
const burn: Kind = { state: Burn, replaces: 1, interval: 1, damage: 5, mark: 1220001 }
const stun: Kind = { state: Vertigo, replaces: 0, interval: -1, mark: 9200004 }

/** Group by group: those of the five heroes' own bullets, then those of the temple's skills. */
const groups = [
  ...[freeze, slow, burn, stun].map((kind) => ({ kind, count: 5 })),
  ...[{ ...burn, damage: 10 }, freeze, slow, stun].map((kind) => ({ kind, count: 1 })),
]

const rows = groups
  .flatMap(({ kind, count }, k) => Array.from({ length: count }, () => ({ kind, group_id: k + 1 })))
  .map(({ kind, group_id }, k): BuffTypeRow => {
    const type_id = 43101001 + k
    return {
      type_id,
      typeId: type_id,
      group_id,
      state: kind.state,
      same_type: kind.replaces,
      same_fight_level: 0,
      same_role_group: 0,
      same_role: 0,
      is_add_layer: 0,
      interval: kind.interval,
      limit_time: 1,
      limit_day: 0,
      buff_damage: kind.damage ?? 0,
      props: new Map([
        [RoleProperties.attack_mul, 0],
        [RoleProperties.move_speed_mul, kind.moveSpeed ?? 0],
        [RoleProperties.attack_speed_mul, 0],
      ]),
      add_effect_id: kind.mark,
    }
  })

/** What the hero's bullets do to monsters for a second. */
export const HeroBuffTypeConfig = makeTable('HeroBuffTypeConfig', rows)
