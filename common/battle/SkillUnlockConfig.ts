import { makeTable } from '../table'

/**
 * The card levels that unlock the first and the second level of the skill at one place of a role's list. Nothing reads it:
 * the levels that apply stand in `RoleSkillStudyConfig`.
 */
export interface SkillUnlockRow {
  readonly roder: number
  readonly 1: number
  readonly 2: number
}

const firstLevels = [0, 0, 21, 41, 61, 81, 101]

const rows = firstLevels.map((first, k): SkillUnlockRow => ({ roder: k + 1, 1: first, 2: 121 + 20 * k }))

export const SkillUnlockConfig = makeTable('SkillUnlockConfig', rows)
