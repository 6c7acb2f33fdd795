import type { Box } from '../../../common/battle/combatRows'
import type { BulletSkillRow } from '../../../common/battle/SkillTypeConfig'
import type { SkillUpgradeRow } from '../../../common/battle/SkillUpgradeConfig'
import { DBData } from '../../../common/DBData'
import type { Point } from '../../engine/Node'

const nowhere: Box = {}

/** The shape of a bullet skill at a level. */
export function upgradeRow(skill: BulletSkillRow, level: number): SkillUpgradeRow | undefined {
  return DBData.getBulletSkillUpgradeConfig().get(skill.upgrade_params[level] ?? 0)
}

/** What a fighter can reach with it from his place. */
export function attackBox(skill: BulletSkillRow, level: number, { x, y }: Readonly<Point>): { center: Point; box: Box } {
  const { attack_box: box = nowhere, attack_offset } = upgradeRow(skill, level) ?? {}
  return { center: { x, y: y + (attack_offset?.y ?? 0) }, box }
}
