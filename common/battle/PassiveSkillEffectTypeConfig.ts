/*
 * Numbers the effects of all role skills and turns each into a row. ordered sets one sequence over
 * all entries; effectIds and the table both count along it from 1, so the ids of a skill and the
 * rows they name agree. Skill_Grow rows get their value from growthIds, which counts separately.
 */
import { lazy, makeTable } from '../table'
import type { SkillEffectRow } from './combatRows'
import { bulletLevels, rangeLevels } from './kits/bulletGrowth'
import { at, entries, type Entry } from './kits/entries'
import type { Effect } from './kits/kit'
import { PassiveSkillEffectType } from './PassiveSkillConst'
import { growthIds } from './PassiveSkillGrowConfig'
import { bulletSkillId } from './skillIds'

const Type = PassiveSkillEffectType

interface NamedEffect {
  readonly entry: Entry
  readonly effect: Effect
}

const ordered = lazy((): readonly NamedEffect[] => {
  const named = entries().flatMap((entry) => entry.effects.map((effect) => ({ entry, effect })))
  // Late effects follow all the others, so adding one leaves the ids of those alone. With A and
  // late B in one entry and C in the next, the order is A, C, B: the first entry gets 1 and 3, the
  // second 2.
  return [...named.filter(({ effect }) => !effect.late), ...named.filter(({ effect }) => effect.late)]
})

/** The effects of each role skill, by its id. */
export const effectIds = lazy((): ReadonlyMap<number, readonly number[]> => {
  // Entries without effects get an empty list too, which the lookups with ! count on.
  const ids = new Map<number, number[]>(entries().map(({ id }) => [id, []]))
  ordered().forEach(({ entry }, k) => ids.get(entry.id)!.push(k + 1))
  return ids
})

function keyAndValue(effect: Effect, { id, group, level }: Entry): { param_key: number; param_value1: number } {
  const value = at(level, effect.value)
  const ownBullets = effect.key ?? bulletSkillId(group, 1)
  switch (effect.type) {
    case Type.Skill_Grow:
      // growthIds holds one number per entry, so a skill can have one growth, and an effect of
      // this type must carry it.
      return { param_key: 0, param_value1: growthIds().get(id)! }
    case Type.Bullet_Level_Up:
      return { param_key: ownBullets, param_value1: bulletLevels[group] }
    case Type.Bullet_Attack_Range_Level_Up:
      return { param_key: ownBullets, param_value1: rangeLevels[group] }
    case Type.Bullet_Shape_Level_Up:
      return { param_key: ownBullets, param_value1: value }
    case Type.Fire_Special_Bullet:
      // The value is a bullet's number within the group, turned into a skill id here; the key has
      // no fallback.
      return { param_key: effect.key!, param_value1: bulletSkillId(group, value) }
    default:
      return { param_key: effect.key ?? 0, param_value1: value }
  }
}

function makeRow({ entry, effect }: NamedEffect, index: number): SkillEffectRow {
  const { param_key, param_value1 } = keyAndValue(effect, entry)
  const row = { id: index + 1, effect_type: effect.type, param_key, param_value1 }
  return effect.picture ? { ...row, effect_id: effect.picture } : row
}

/** What role skills do. */
export const PassiveSkillEffectTypeConfig = makeTable('PassiveSkillEffectTypeConfig', () => ordered().map(makeRow))
