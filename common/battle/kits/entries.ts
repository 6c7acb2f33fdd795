import { lazy } from '../../table'
import { roleSkillId, type SkillLevel } from '../skillIds'
import { firstKits } from './groups01to08'
import { middleKits } from './groups09to20'
import { firstTopKits } from './groups21to30'
import { lastTopKits } from './groups31to41'
import type { Buff, Effect, Pair, Skill } from './kit'

/** One skill of one role at its first or second level. */
export interface Entry {
  readonly id: number
  readonly group: number
  readonly level: SkillLevel
  readonly skill: Skill
  readonly buffs: readonly Buff[]
  readonly effects: readonly Effect[]
}

/** All role skills in table order: role by role, the first levels before the second ones. */
export const entries = lazy((): readonly Entry[] =>
  [...firstKits(), ...middleKits(), ...firstTopKits(), ...lastTopKits()].flatMap(({ group, skills }) => [
    ...skills.map((skill) => entry(group, 1, skill)),
    ...skills.map((skill) => entry(group, 2, skill)),
  ]),
)

function entry(group: number, level: SkillLevel, skill: Skill): Entry {
  const { no, buffs = [], effects = [], second = {} } = skill
  return {
    id: roleSkillId(group, level, no),
    group,
    level,
    skill,
    buffs: level === 1 ? buffs : [...buffs, ...(second.buffs ?? [])],
    effects: level === 1 ? effects : (second.effects ?? effects),
  }
}

export function at(level: SkillLevel, pair: Pair): number {
  return pair[level - 1]
}
