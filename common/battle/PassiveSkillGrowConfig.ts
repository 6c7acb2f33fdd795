/*
 * Collects the growths found in the effects of role skills and turns each into a row that says
 * what another skill gains. ordered fixes the sequence; the table and growthIds both number it
 * from 1, and PassiveSkillEffectTypeConfig uses growthIds to point its effects at these rows.
 */
import { lazy, makeTable } from '../table'
import { buffIds } from './BuffTypeConfig'
import type { BuffGrowth, SkillGrowRow } from './combatRows'
import { at, entries, type Entry } from './kits/entries'
import type { Growth } from './kits/kit'
import { roleSkillId, type SkillLevel } from './skillIds'

const ordered = lazy(() => {
  const growing = entries().flatMap((entry) => entry.effects.flatMap(({ growth }) => (growth ? [{ entry, growth }] : [])))
  return [...growing.filter(({ growth }) => !growth.late), ...growing.filter(({ growth }) => growth.late)]
})

/** The growth row of each role skill that makes another one stronger. */
export const growthIds = lazy((): ReadonlyMap<number, number> => new Map(ordered().map(({ entry }, k) => [entry.id, k + 1])))

function makeRow({ group, level }: Entry, growth: Growth): Omit<SkillGrowRow, 'id'> {
  const { chance = [0, 0], damage = [0, 0], radius } = growth
  // A late growth goes to the first level of the other skill whatever its own level is, yet its
  // amounts are still picked by its own level.
  const skill_id = roleSkillId(group, growth.late ? 1 : level, growth.skill)
  return {
    skill_id,
    skill_add_props: { ratio_plus: at(level, chance), damage_mul: at(level, damage) },
    bounding_box: radius ? { radius: at(level, radius) } : {},
    buff_add_props: buffGrowth(growth, level, buffIds(skill_id)[0]),
  }
}

function buffGrowth(growth: Growth, level: SkillLevel, buff_id: number | undefined): BuffGrowth[] {
  // noBuff wins over allBuffs; allBuffs gives an entry even if the skill has no buff.
  if (growth.noBuff || (!buff_id && !growth.allBuffs)) return []
  const damage_mul = growth.buffDamage && at(level, growth.buffDamage)
  const limit_time_plus = growth.time && at(level, growth.time)
  // A growth of chance alone, on a skill whose first buff is 7, still gives one entry with buff_id
  // 7; amounts of 0 are left out. Object.entries yields keys as strings, and a Map would not find
  // those by number, hence Number(id).
  return [
    {
      ...(!growth.allBuffs && { buff_id }),
      ...(damage_mul && { damage_mul }),
      ...(limit_time_plus && { limit_time_plus }),
      ...(growth.buffProps && {
        props: new Map(Object.entries(growth.buffProps).map(([id, pair]) => [Number(id), at(level, pair)])),
      }),
    },
  ]
}

/** What role skills add to each other. */
export const PassiveSkillGrowConfig = makeTable(
  'PassiveSkillGrowConfig',
  () => ordered().map(({ entry, growth }, k): SkillGrowRow => ({ id: k + 1, ...makeRow(entry, growth) })),
)
