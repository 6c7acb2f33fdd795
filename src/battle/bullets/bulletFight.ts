import { BulletMoveType } from '../BulletConst'
import { CalculatUtils } from '../fighters/CalculatUtils'
import type { FightRoleBase } from '../fighters/FightRoleBase'
import { AIObjectType, RoleProperties } from '../FighterConst'
import { type Bullet, UNLIMITED } from './Bullet'
import { HitUtils } from './HitUtils'

/** A bonus of this many percent makes a hit critical. */
const CRITICAL = 100

/** One step of a bullet: it moves, hits what it touches, and goes when its way or its hits are over. */
export function bulletFight(bullet: Bullet, dt: number): void {
  const isEnded = bullet.getMoveController().updateMove(dt)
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
  const fresh = getBulletHitTargetList(bullet).filter((target) => !bullet.checkRepeatTargetId(target.id))
  for (const target of HitUtils.sortTargetListByPositionY(attacker, fresh)) {
    if (isSpent(bullet)) return
    bullet.onHitTarget(target.id)
    strike(bullet, attacker, target)
    if (bullet.hitTimes !== UNLIMITED) bullet.hitTimes -= 1
  }
}

function strikeOnArrival(bullet: Bullet): void {
  const attacker = bullet.getAttacker()
  if (!attacker || !bullet.getDamageRange()) return
  for (const target of getBulletHitTargetList(bullet)) strike(bullet, attacker, target)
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

function getBulletHitTargetList(bullet: Bullet): readonly FightRoleBase[] {
  const area = bullet.getDamageRange() ?? bullet.getBoundingBox()
  return HitUtils.getOBBHitTargetList(bullet.getBoxCenter(), area, bullet.rootNode.angle, getCandidates(bullet))
}

/** A bullet with a target can hit that one only, unless it flies anywhere ahead. */
function getCandidates(bullet: Bullet): readonly FightRoleBase[] {
  const objects = bullet.getBattleField().getAIManager()
  const targetId = bullet.getTargetId()
  if (targetId <= 0 || bullet.data.move_type === BulletMoveType.RandomDirection) return objects.getObjectList(AIObjectType.Monster)
  const target = objects.getFighter(targetId)
  return target ? [target] : []
}
