import type { BulletSkillRow } from '../../../common/battle/SkillTypeConfig'
import type { SkillUpgradeRow } from '../../../common/battle/SkillUpgradeConfig'
import { DBData } from '../../../common/DBData'

/** The shape of a bullet skill at a level. */
export function upgradeRow(skill: BulletSkillRow, level: number): SkillUpgradeRow | undefined {
  return DBData.getBulletSkillUpgradeConfig().get(skill.upgrade_params[level] ?? 0)
}
