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

/** What the heroes' own bullets can do is 93, one digit for the step of a chain, two for the hero and three for the skill's number. */
function isOwnBulletSkill(id: number): boolean {
  return Math.floor(id / 1_000_000) === 93 && Math.floor(id / 1000) % 100 <= 5
}

/** Whether two ids name one skill: a card may have reached different levels of its skills, and some exist once for each hero. */
export function isSameSkill(a: number, b: number): boolean {
  if (a === b) return true
  if (isRoleSkill(a) && isRoleSkill(b)) return a % 100_000 === b % 100_000
  return isOwnBulletSkill(a) && isOwnBulletSkill(b) && Math.floor(a / 100_000) === Math.floor(b / 100_000) && a % 1000 === b % 1000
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
