/*
 * Builds the three buffs that boss skills name in buff_id_list: two put a role into a state with a
 * limit_time of 1, the third sets attack_mul to -5 with a limit_time of 10. They differ only in
 * the arguments of buff.
 */
import { makeTable } from '../table'
import type { BuffTypeRow } from './combatRows'
import { RoleProperties, RoleStateEnum } from './FighterConst'

/** Every buff is one more layer on the role that it meets. */
function buff(type_id: number, state: RoleStateEnum, limit_time: number, attack: number, mark: number): BuffTypeRow {
  // The group is the last three digits, so 44101003 falls into group 3, and ids a multiple of 1000
  // apart would share one.
  return {
    type_id,
    typeId: type_id,
    group_id: type_id % 1000,
    state,
    same_type: 0,
    same_fight_level: 0,
    same_role_group: 0,
    same_role: 0,
    is_add_layer: 1,
    interval: -1,
    limit_time,
    limit_day: 0,
    buff_damage: 0,
    props: new Map([
      [RoleProperties.attack_mul, attack],
      [RoleProperties.move_speed_mul, 0],
      [RoleProperties.attack_speed_mul, 0],
    ]),
    add_effect_id: mark,
  }
}

/** What monsters do to roles. */
export const MonsterBuffTypeConfig = makeTable('MonsterBuffTypeConfig', [
  buff(44101001, RoleStateEnum.Freeze, 1, 0, 1216002),
  buff(44101002, RoleStateEnum.Vertigo, 1, 0, 9200003),
  buff(44101003, RoleStateEnum.None, 10, -5, 9200005),
])
