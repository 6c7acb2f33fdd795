import type { BulletSkillRow } from '../../tables/combat/SkillTypeConfig'
import type { SkillUpgradeRow } from '../../tables/combat/SkillUpgradeConfig'
import { DBData } from '../../tables/DBData'

/** The shape of a bullet skill at a level. */
export function upgradeRow(skill: BulletSkillRow, level: number): SkillUpgradeRow | undefined {
  return DBData.getBulletSkillUpgradeConfig().get(skill.upgrade_params[level] ?? 0)
}
