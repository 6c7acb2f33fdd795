import type { BuffGrowth, SkillTypeRow } from './combatRows'

export type SkillLevel = 1 | 2

/** Role skills are 91, one digit for the level, two for the role group and three for the skill's number. */
const roleFamily = 91

export function roleSkillId(group: number, level: SkillLevel, no: number): number {
  return 1_000_000 * roleFamily + 100_000 * level + 1000 * group + no
}

/** A bullet skill of the role: 1 is the one that it always fires. */
export function bulletSkillId(group: number, no: number): number {
  return 51_000_000 + 1000 * group + no
}

/** One of the role's skill lines, by their order. */
export function roleStudyId(group: number, order: number): number {
  return 1_000_000_000 + 100 * group + order
}

function isRoleSkill(id: number): boolean {
  return Math.floor(id / 1_000_000) === roleFamily
}

/** Whether two ids name one skill, at whatever level: a card may have reached different levels of its skills. */
export function isSameSkill(a: number, b: number): boolean {
  return a === b || (isRoleSkill(a) && isRoleSkill(b) && a % 100_000 === b % 100_000)
}

/** Whether two role skills belong to one role. */
export function isSameRole(a: number, b: number): boolean {
  return isRoleSkill(a) && isRoleSkill(b) && Math.floor((a % 100_000) / 1000) === Math.floor((b % 100_000) / 1000)
}

/**
 * The buffs that one entry of a growth row makes stronger on a fighter that holds `held`, when the row names the skill
 * `named`: the same buff at the held level, or all of them when the entry names none.
 */
export function grownBuffs({ buff_id }: BuffGrowth, named: SkillTypeRow, held: SkillTypeRow): readonly number[] {
  if (buff_id === undefined) return held.buff_id_list
  return held.buff_id_list.filter((_, place) => named.buff_id_list[place] === buff_id)
}
