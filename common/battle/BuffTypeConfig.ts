/*
 * Turns the buffs declared with the role skills into table rows and tells which ids belong to a
 * skill. `buffIds` and the table both read the map that `buffs` builds, so their ids agree. Ids,
 * and groups that a buff does not set itself, come from running counters, so the order of
 * `entries()` decides them.
 */
import { lazy, makeTable } from '../table'
import type { BuffTypeRow } from './combatRows'
import { RoleProperties } from './FighterConst'
import { entries, type Entry } from './kits/entries'
import type { Buff } from './kits/kit'

/** The stacking group that both levels of a buff share. */
const groups = new Map<Buff, number>()

/** No buff stacks in this group. */
const emptyGroup = 28
let lastGroup = 0

/** The buffs of each role skill, by its id. */
const buffs = lazy(() => {
  // Runs on across skills and levels, so a buff put in early shifts the ids of those after it.
  let count = 0
  return new Map(entries().map((entry) => [entry.id, entry.buffs.map((buff) => makeRow(buff, entry, count++))]))
})

export function buffIds(skill: number): number[] {
  return buffs().get(skill)?.map((buff) => buff.type_id) ?? []
}

function makeRow(buff: Buff, { group, level }: Entry, place: number): BuffTypeRow {
  const type_id = (level === 1 ? 41_010_001 : 42_010_001) + place
  /** The second level is a fifth stronger. */
  const tenths = level === 1 || buff.steady ? 10 : 12
  // Rounds towards zero, while damage rounds up: at the second level -33 gives -39, but a damage
  // of 3 gives 4.
  const grown = (value = 0) => Math.trunc((value * tenths) / 10)
  const [same_type, same_fight_level, same_role_group, same_role, is_add_layer] = buff.stack
  return {
    type_id,
    typeId: type_id,
    group_id: stackingGroup(buff, level),
    state: buff.state,
    same_type,
    same_fight_level,
    same_role_group,
    same_role,
    is_add_layer,
    interval: buff.interval ?? -1,
    limit_time: buff.time ?? (group <= 20 ? 1 : 1.5),
    limit_day: 0,
    buff_damage: Math.ceil(((buff.damage ?? 0) * tenths) / 10),
    props: new Map([
      [RoleProperties.attack_mul, grown(buff.attack)],
      [RoleProperties.move_speed_mul, grown(buff.moveSpeed)],
      [RoleProperties.attack_speed_mul, grown(buff.attackSpeed)],
    ]),
    ...(buff.mark && { add_effect_id: buff.mark }),
  }
}

function stackingGroup(buff: Buff, level: number): number {
  const known = buff.group ?? groups.get(buff)
  // An `apart` buff takes a fresh group at level 2 even when one is known.
  if (known && !(buff.apart && level === 2)) return known
  // Steps over the empty group: after 27 comes 29.
  lastGroup += lastGroup + 1 === emptyGroup ? 2 : 1
  groups.set(buff, lastGroup)
  return lastGroup
}

/** The buffs of role skills. */
export const BuffTypeConfig = makeTable('BuffTypeConfig', () => [...buffs().values()].flat())
