import { BulletMoveType } from '../../../common/battle/BulletConst'
import { RoleProperties } from '../../../common/battle/FighterConst'
import { CalculatUtils } from '../fighters/CalculatUtils'
import type { FightRoleBase } from '../fighters/FightRoleBase'
import { STEP } from '../field/fightClock'
import { type Bullet, UNLIMITED } from './Bullet'
import { searchArea } from './HitArea'
import { HitUtils } from './HitUtils'

/** A bonus of this many percent makes a hit critical. */
const CRITICAL = 100

/** One step of a bullet: it moves, hits what it touches, and goes when its way or its hits are over. */
export function bulletFight(bullet: Bullet): void {
  const isEnded = bullet.getMoveController().updateMove(STEP)
  const wasSpent = isSpent(bullet)
  if (bullet.data.move_type === BulletMoveType.LockPos) {
    if (isEnded) strikeOnArrival(bullet)
  } else if (!wasSpent) {
    hitInFlight(bullet)
  }
  if (isEnded || wasSpent) bullet.getBattleField().removeBullet(bullet.id)
}

function isSpent({ hitTimes }: Bullet): boolean {
  return hitTimes !== UNLIMITED && hitTimes <= 0
}

function hitInFlight(bullet: Bullet): void {
  const attacker = bullet.getAttacker()
  if (!attacker) return
  for (const target of HitUtils.sortTargetListByPositionY(attacker, findTargets(bullet))) {
    if (isSpent(bullet)) return
    bullet.onHitTarget(target.id)
    strike(bullet, attacker, target)
    if (bullet.hitTimes !== UNLIMITED) bullet.hitTimes -= 1
  }
}

function strikeOnArrival(bullet: Bullet): void {
  const attacker = bullet.getAttacker()
  if (!attacker || !bullet.getDamageRange()) return
  for (const target of findTargets(bullet)) strike(bullet, attacker, target)
}

/** The fighter's skills answer first: what they add counts for this very hit, and for no other. */
function strike(bullet: Bullet, attacker: FightRoleBase, target: FightRoleBase): void {
  attacker.getPassiveSkillController().onHitTarget(bullet, target)
  if (bullet.checkCalcDamage()) {
    const isCrit = attacker.getPropValue(RoleProperties.bullet_damage_mul) >= CRITICAL
    const damage = CalculatUtils.calcBullet(attacker, target, bullet.getSkillTypeId())
    target.onHurt({ attacker, damage, isCrit })
  }
  attacker.setPropValue(RoleProperties.bullet_damage_mul, 0)
}

/** Whom the bullet touches and has not hit yet. One with a target can hit that alone, unless it flies anywhere ahead. */
function findTargets(bullet: Bullet): readonly FightRoleBase[] {
  const objects = bullet.getBattleField().getAIManager()
  const targetId = bullet.getTargetId()
  const area = searchArea.set(bullet.getBoxCenter(), bullet.getDamageRange() ?? bullet.getBoundingBox(), bullet.rootNode.angle)
  if (targetId <= 0 || bullet.data.move_type === BulletMoveType.RandomDirection) {
    return objects.getMonsterBoxes().find(area, bullet.hitTargetIds)
  }
  const target = objects.getFighter(targetId)
  return target && !bullet.hitTargetIds.has(targetId) && area.touches(target) ? [target] : []
}
