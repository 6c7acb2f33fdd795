/*
 * Fires an extra bullet on behalf of a passive skill, with the bullet's own damage switched off.
 * The bullet skill's row decides whether a monster is locked first and the place code decides
 * where the bullet starts; both then go to the battle field in one call.
 */
import { BattleConfig } from '../../../common/battle/BattleConst'
import { AIObjectType } from '../../../common/battle/FighterConst'
import { PassiveSkillFireBulletPositionType } from '../../../common/battle/PassiveSkillConst'
import type { BulletSkillRow } from '../../../common/battle/SkillTypeConfig'
import { DBData } from '../../../common/DBData'
import type { Point } from '../../engine/Node'
import { getLockTargetId } from '../bullets/aim'
import { attackBox } from '../bullets/upgradeRow'
import type { FightRoleBase } from '../fighters/FightRoleBase'
import type { PassiveSkill } from './PassiveSkill'

const { BATTLE_GRID_SIZE: CELL } = BattleConfig
const { Hit_Position, Bottom_Center } = PassiveSkillFireBulletPositionType

/** Sets free a bullet that does no damage itself: the owner's skills answer its hits. It spares the skill's target. */
export function fireSpecialBullet(skill: PassiveSkill, place: number, bulletSkillId: number, target: FightRoleBase): void {
  const bulletSkill = DBData.getBulletSkillTypeConfig().get(bulletSkillId)
  const { field, owner, data } = skill
  // -1 means no lock: the row is unknown, needs no target, or has no monster in reach. The bullet
  // is fired all the same.
  const targetId = bulletSkill?.need_target ? getBulletLockTargetId(skill, bulletSkill) : -1
  field.fireBullet(bulletSkillId, owner.id, targetId, {
    centerPosition: getStart(skill, place, target),
    bulletLevel: 1,
    moveRange: data.bounding_box,
    isCalcBulletDamage: false,
    repeatTargetId: target.id,
  })
}

function getStart({ owner, global }: PassiveSkill, place: number, target: FightRoleBase): Readonly<Point> {
  if (place === Hit_Position) return target.rootNode
  // Counted in cells: at row number 5 this is x = 3 cells, y = -5 cells. Any other place falls
  // back to the owner.
  if (place === Bottom_Center) return { x: 3 * CELL, y: -CELL * global.getCurRowNumber() }
  return owner.rootNode
}

/** The monster nearest to the owner among those within the bullet skill's reach; -1 for none. */
function getBulletLockTargetId({ owner, field }: PassiveSkill, bulletSkill: BulletSkillRow): number {
  // Level 1 matches the bulletLevel with which the bullet is fired.
  const { center, box } = attackBox(bulletSkill, 1, owner.rootNode)
  return getLockTargetId(owner.rootNode, center, box, field.getAIManager().getObjectList(AIObjectType.Monster))
}
