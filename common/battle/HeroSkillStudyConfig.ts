import { makeTable } from '../table'
import type { SkillStudyRow } from './combatRows'
import { HeroSkillTypeConfig } from './HeroSkillTypeConfig'

/** The icon of what the heroes' own bullets can do, by the skill's number: that of a role's skill of the same kind. */
const kindIcons: Readonly<Record<number, string>> = {
  6: 'R0019',
  7: 'R0024',
  8: 'R0004',
  9: 'R0067',
  10: 'R0059',
  11: 'R0053',
  12: 'R0079',
  13: 'R0027',
}

const rows = HeroSkillTypeConfig.config.map(({ type_id }): SkillStudyRow => {
  const set = Math.floor(type_id / 1000) % 100
  const no = type_id % 1000
  const isOwnBullet = set <= 5
  const isExtraBullet = isOwnBullet && no <= 5
  // Sets 6 and 61 belong to the first bullet skill of the temple, 7 and 71 to the second, 8 and 81 to the third.
  const bullet = set > 10 ? Math.floor(set / 10) : set
  return {
    id: (isExtraBullet ? 3900000000 : 3000000000) + type_id,
    skill: [{ skill_id: type_id }],
    icon: isOwnBullet && !isExtraBullet ? `Role/icon_skill_${kindIcons[no]}` : `Hero/icon_skill_H000${bullet}`,
    is_keep: 0,
    study_weight: 500,
  }
})

/** One entry for each skill of the hero. */
export const HeroSkillStudyConfig = makeTable('HeroSkillStudyConfig', rows, 'HeroGrowConfig')
