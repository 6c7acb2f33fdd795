/*
 * Turns one release of a bullet skill into bullets on the field. The release is worked out once,
 * with its rows, starting point and aim, and then shared unchanged by the timers that fire its
 * bullets. What may change during the pauses is looked up again as each bullet leaves: the
 * attacker, for some move types the target, and the monsters that decide a fixed direction. A
 * bullet whose attacker is gone by then, or whose target id is 0, is left out without ending the
 * others.
 */
import { BulletMoveType, BulletRandomDirectionMaxAngle, BulletRandomDirectionMinAngle } from '../../../common/battle/BulletConst'
import { AIObjectType } from '../../../common/battle/FighterConst'
import { reportOnce } from '../../../common/battle/reportOnce'
import type { BulletSkillRow } from '../../../common/battle/SkillTypeConfig'
import type { BulletDirection, SkillUpgradeRow } from '../../../common/battle/SkillUpgradeConfig'
import { DBData } from '../../../common/DBData'
import type { Point } from '../../engine/Node'
import type { BattleField } from '../field/BattleField'
import type { FightRoleBase } from '../fighters/FightRoleBase'
import { looks } from '../looks'
import { getAttackDirection, getVectorAngleFromX, getVectorAngleFromY } from './aim'
import type { BulletStart } from './Bullet'
import type { FireParams } from './FireParams'
import { upgradeRow } from './upgradeRow'

/** One release of a bullet skill, until its last bullet has left. */
interface Release {
  readonly field: BattleField
  readonly skill: BulletSkillRow
  readonly attackerId: number
  readonly targetId: number
  readonly params: FireParams
  /** Where all its bullets start. */
  readonly origin: Readonly<Point>
  /** The shape of the release, by the skill's bullet level. */
  readonly pattern: SkillUpgradeRow
  /** What it can reach, by the fighter's attack range level. */
  readonly reach: SkillUpgradeRow
  readonly moveType: BulletMoveType
  /** The way that its directions are turned to, for bullets that fly anywhere ahead. */
  readonly aim: Readonly<Point> | null
}

/** Fires the bullets of a skill, each after its own pause. */
export function fireBullet(
  field: BattleField,
  skillTypeId: number,
  attackerId: number,
  targetId: number,
  params: FireParams = {},
): void {
  const skill = DBData.getBulletSkillTypeConfig().get(skillTypeId)
  const bulletType = DBData.getBulletTypeConfig().get(skill?.bullet_type_id ?? 0)
  const attacker = field.getAIManager().getFighter(attackerId)
  if (!skill || !bulletType) reportOnce(`There is no bullet skill ${skillTypeId}`)
  if (!skill || !bulletType || !attacker) return
  // Passive skills are told before the level rows are looked up, so they hear of a release even
  // when a missing row then ends it.
  attacker.getPassiveSkillController().onFireBullet(skillTypeId)
  const pattern = upgradeRow(skill, params.bulletLevel ?? field.getBattleGlobal().getBulletLevel(skillTypeId))
  const reach = upgradeRow(skill, attacker.getAttackRangeLevel())
  if (!pattern || !reach) return
  const { x, y } = params.centerPosition ?? attacker.rootNode
  // The numbers are copied because the attacker may walk on: bullets with a pause still start
  // where the release began.
  const origin = { x, y }
  // Without a skill in the params there is no aim, and the directions of the row are used as they
  // stand.
  const isFree = bulletType.move_type === BulletMoveType.RandomDirection && params.skill !== undefined
  const aim = isFree ? aimAt(field, origin, targetId) : null
  schedule({ field, skill, attackerId, targetId, params, origin, pattern, reach, moveType: bulletType.move_type, aim })
}

/** Towards the target, or anywhere ahead when there is none. */
function aimAt(field: BattleField, origin: Point, targetId: number): Point {
  const target = field.getAIManager().getFighter(targetId)
  if (target && !target.isDead) return { x: target.rootNode.x - origin.x, y: target.rootNode.y - origin.y }
  const range = BulletRandomDirectionMaxAngle - BulletRandomDirectionMinAngle
  // Drawn once for each release, so its bullets keep their angles to one another.
  return vectorAt(BulletRandomDirectionMinAngle + field.random() * range)
}

function vectorAt(degrees: number): Point {
  const angle = (degrees * Math.PI) / 180
  return { x: Math.cos(angle), y: Math.sin(angle) }
}

function schedule(release: Release): void {
  const { direction, radius, start_angle } = release.pattern
  const timers = release.field.getTimerSystemMs()
  let delay = 0
  for (const way of direction) {
    // Pauses add up: intervals of 0, 100 and 100 fire at 0, 100 and 200.
    delay += way.interval ?? 0
    timers.newTimer(delay, 0, 1, () => fireOne(release, way))
  }
  // Circles are used only by a row that lists no directions; their bullets all leave without a
  // pause.
  if (direction.length > 0) return
  for (const [index, circle] of radius.entries()) {
    timers.newTimer(0, 0, 1, () => fireOne(release, null, { radius: circle, startAngle: start_angle[index] ?? 0 }))
  }
}

function fireOne(release: Release, way: BulletDirection | null, orbit: Pick<BulletStart, 'radius' | 'startAngle'> = {}): void {
  const { field, skill, attackerId, origin, pattern, reach, params } = release
  const attacker = field.getAIManager().getFighter(attackerId)
  const targetId = attacker ? targetOf(release, attacker) : 0
  // Only 0 stops the bullet; a target id of -1 passes and leaves the bullet free to hit whom it
  // touches.
  if (!attacker || targetId === 0) return
  const bullet = field.getAIManager().createAIObject(AIObjectType.Bullet, skill.bullet_type_id, { attackerId })
  if (!bullet) return
  const direction = way ? directionOf(release, way) : undefined
  bullet.setData({
    ...orbit,
    direction,
    position: origin,
    targetId,
    skillTypeId: skill.type_id,
    bulletParams: pattern,
    bulletAttackBoxParams: reach,
    params,
  })
  field.getBattleUI().addBuletNode(bullet.rootNode)
  if (skill.skill_effect_id) showReleaseEffect(attacker, skill.skill_effect_id, release.aim ?? direction)
}

/** The target of one bullet; 0 when it must not be fired. */
function targetOf({ moveType, skill, targetId }: Release, attacker: FightRoleBase): number {
  if (moveType !== BulletMoveType.LockDiffTarget) return targetId
  // Asked anew for each bullet, so those of one release can get different targets; -1 becomes 0
  // and the bullet is not fired.
  return Math.max(0, attacker.getSkillController().getSkillTargetIdByTypeId(skill.type_id))
}

function directionOf({ field, moveType, origin, reach, aim }: Release, way: Point): Point {
  // The row's directions are drawn about straight up, which is 90 degrees, hence the subtraction.
  // With an aim of (1, 1), at 45 degrees, a way of (0, 1) gives 45 + 90 - 90 = 45, and one at 100
  // degrees gives 55.
  if (aim) return vectorAt(getVectorAngleFromX(aim) + getVectorAngleFromX(way) - 90)
  if (moveType !== BulletMoveType.DirectionFix) return way
  return getAttackDirection(origin, field.getAIManager().getObjectList(AIObjectType.Monster), way, reach.attack_box)
}

function showReleaseEffect(attacker: FightRoleBase, effectId: number, way: Point | undefined): void {
  const effect = looks.createEffect(effectId, attacker.rootNode)
  if (!effect) return
  // Multiplied, not set, to keep the scale that the effect came with.
  effect.node.scale *= attacker.getBulletScale()
  // Bullets on a circle have no direction, so their effect stays upright.
  effect.node.angle = way ? getVectorAngleFromY(way) : 0
}
