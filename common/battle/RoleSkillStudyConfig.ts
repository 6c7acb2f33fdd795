import { makeTable } from '../table'
import type { SkillStudyRow } from './combatRows'
import { entries } from './kits/entries'
import { roleSkillId, roleStudyId } from './skillIds'

/** The card levels that unlock the picks of order 1 to 7, for the lower tiers and for the top one. */
const unlockLevels = [0, 0, 21, 31, 41, 51]
const topUnlockLevels = [0, 0, 21, 41, 61, 81, 101]
/** The card levels that raise them to their second level, in the top tier. */
const secondUnlockLevels = [121, 141, 161, 181, 201, 221, 241]
/** From here on, cards reach second levels. */
export const firstTopGroup = 21

/** Skills up to here have an icon; the rest is never shown. */
const lastShownOrder = 10

/** How often a skill is offered, which goes with its quality. */
export const StudyWeight = { Green: 500, Blue: 800, Purple: 1000 } as const

export function studyWeight(group: number, order: number): number {
  if (order === 1 || (order === 3 && group > 8)) return StudyWeight.Green
  return order === 6 || order === 7 ? StudyWeight.Purple : StudyWeight.Blue
}

function skillLevels(group: number, order: number, no: number): SkillStudyRow['skill'] {
  const first = roleSkillId(group, 1, no)
  if (order > 7) return [{ skill_id: first, unlock_level: 0 }]
  if (group < firstTopGroup) return [{ skill_id: first, unlock_level: unlockLevels[order - 1] }]
  return [
    { skill_id: first, unlock_level: topUnlockLevels[order - 1] },
    { skill_id: roleSkillId(group, 2, no), unlock_level: secondUnlockLevels[order - 1] },
  ]
}

let icons = 3

function makeRow(group: number, order: number, no: number): SkillStudyRow {
  const id = roleStudyId(group, order)
  const study_weight = studyWeight(group, order)
  return {
    id,
    order,
    skill: skillLevels(group, order, no),
    ...(order <= lastShownOrder && { icon: `Role/icon_skill_R${String(++icons).padStart(4, '0')}` }),
    ...(study_weight !== StudyWeight.Green && {
      is_keep: id === 1_000_000_202 ? ' ' : 1,
      keep_weight: study_weight === StudyWeight.Purple ? 50 : 200,
    }),
    study_weight,
  }
}

/** The skill lines of the roles, with the card level that unlocks each level. */
export const RoleSkillStudyConfig = makeTable(
  'RoleSkillStudyConfig',
  () => entries().filter(({ level }) => level === 1).map(({ group, skill }) => makeRow(group, skill.order, skill.no)),
  'RoleTypeConfig',
)
