import { BulletMoveType } from '../../../common/battle/BulletConst'
import type { Point } from '../../engine/Node'
import { isReached } from '../../engine/timers'
import { designSize } from '../../engine/view'
import { CalculatUtils } from '../fighters/CalculatUtils'
import { getVectorAngleFromY } from './aim'
import type { Bullet, BulletStart } from './Bullet'
import { HitUtils } from './HitUtils'
import { randomPointIn } from './randomPointIn'

/** Bullets without a range of their own end outside this one. */
const SIGHT_CENTER: Point = { x: 300, y: 130 }
const SIGHT = { width: (2 * designSize.width) / 1.4, height: (2 * designSize.height) / 1.4 }

/** Seconds after which a bullet that lies still goes out: in a long fight there would be hundreds. */
const REST_TIME = 5

/** One step; true when the bullet's way is over. */
type Motion = (mover: BulletMoveController, dt: number) => boolean

/** Moves one bullet in the way of its type. */
export class BulletMoveController {
  /** The way that it takes, of any length. */
  private wayX = 0
  private wayY = 0
  /** The way to which its picture was turned last. */
  private turnedX = 0
  private turnedY = 0
  private distance = 0
  /** Seconds for which it has not moved at all. */
  private restTime = 0
  /** Degrees by which it has spun about itself. */
  private spin = 0
  /** Where on its circle it is, in degrees. */
  private orbitAngle = 0
  private hasCircled = false
  private isPlaced = false
  private lockPoint: Point | null = null
  private lockDistance = 0

  constructor(private readonly bullet: Bullet) {}

  /** The bullet has left its fighter. */
  initParams(): void {
    const { direction, startAngle = 0 } = this.shot
    this.wayX = direction?.x ?? 0
    this.wayY = direction?.y ?? 0
    this.turnedX = 0
    this.turnedY = 0
    this.distance = 0
    this.restTime = 0
    this.spin = 0
    this.orbitAngle = startAngle
    this.hasCircled = false
    this.isPlaced = false
    this.lockPoint = null
  }

  private get shot(): BulletStart {
    return this.bullet.shot
  }

  getMoveDistance(): number {
    return this.distance
  }

  updateMove(dt: number): boolean {
    const { rotate_speed, move_type } = this.bullet.data
    if (rotate_speed > 0) {
      this.spin = (this.spin + rotate_speed * dt) % 360
      this.bullet.rootNode.angle = this.spin
    }
    return BulletMoveController.motions[move_type](this, dt)
  }

  private static readonly motions: Readonly<Record<BulletMoveType, Motion>> = {
    [BulletMoveType.None]: (mover, dt) => mover.rest(dt),
    [BulletMoveType.Direction]: (mover, dt) => mover.isAtLimit() || mover.rest(dt) || mover.moveOn(dt),
    [BulletMoveType.DirectionFix]: (mover, dt) => mover.isAtLimit() || mover.moveOn(dt),
    [BulletMoveType.LockPos]: (mover, dt) => mover.moveToLockPoint(dt),
    [BulletMoveType.LockSameTarget]: (mover, dt) => mover.follow(dt),
    [BulletMoveType.Rotation]: (mover, dt) => mover.turn(dt, 360),
    [BulletMoveType.RotationDouble]: (mover, dt) => mover.turn(dt, 720),
    [BulletMoveType.RotationHalf]: (mover, dt) => mover.turn(dt, 180),
    [BulletMoveType.Range]: (mover) => mover.place(),
    [BulletMoveType.RandomDirection]: (mover, dt) => mover.moveOn(dt),
    [BulletMoveType.LockDiffTarget]: (mover, dt) => mover.follow(dt),
  }

  isAtLimit(): boolean {
    const limit = this.shot.bulletAttackBoxParams.move_dis
    return limit > 0 && isReached(this.distance, limit)
  }

  rest(dt: number): boolean {
    if (this.distance > 0) return false
    this.restTime += dt
    return isReached(this.restTime, REST_TIME)
  }

  private isOut(): boolean {
    const { moveRange } = this.shot.params
    const { rootNode } = this.bullet
    const hasRange = moveRange !== undefined && Object.keys(moveRange).length > 0
    if (hasRange) return HitUtils.checkHitBoundingBox(rootNode, this.shot.position, moveRange)
    return HitUtils.checkHitBoundingBox(rootNode, SIGHT_CENTER, SIGHT)
  }

  moveOn(dt: number): boolean {
    if (this.isOut()) return true
    const { rootNode } = this.bullet
    const way = Math.hypot(this.wayX, this.wayY)
    const length = CalculatUtils.calcMoveSpeed(this.bullet) * dt
    if (way > 0) rootNode.setPosition(rootNode.x + (this.wayX / way) * length, rootNode.y + (this.wayY / way) * length)
    this.turnToWay()
    this.distance += length
    return false
  }

  /** The picture is turned when the way changes; in between it spins freely. */
  private turnToWay(): void {
    if (this.wayX === this.turnedX && this.wayY === this.turnedY) return
    this.turnedX = this.wayX
    this.turnedY = this.wayY
    this.bullet.rootNode.angle = this.spin + getVectorAngleFromY({ x: this.wayX, y: this.wayY })
  }

  private aimAt({ x, y }: Point): void {
    this.wayX = x - this.bullet.rootNode.x
    this.wayY = y - this.bullet.rootNode.y
  }

  /** Also a target that has died, as long as it is there; once it was hit there is nobody left to hit. */
  follow(dt: number): boolean {
    const { targetId } = this.shot
    const target = this.bullet.getBattleField().getAIManager().getFighter(targetId)
    if (!target || this.bullet.hitTargetIds.has(targetId)) return true
    this.aimAt(target.rootNode)
    return this.moveOn(dt)
  }

  moveToLockPoint(dt: number): boolean {
    if (!this.lockPoint && !this.chooseLockPoint()) return true
    if (isReached(this.distance, this.lockDistance)) {
      this.bullet.rootNode.setPosition(this.lockPoint!.x, this.lockPoint!.y)
      return true
    }
    return this.moveOn(dt)
  }

  /** A random point of the attack box about the fighter; false when there is none. */
  private chooseLockPoint(): boolean {
    const center = this.bullet.getAttacker()?.rootNode
    const { random } = this.bullet.getBattleField()
    this.lockPoint = center ? randomPointIn(this.shot.bulletParams.attack_box, center, random) : null
    if (!this.lockPoint || !center) return false
    this.lockDistance = Math.hypot(this.lockPoint.x - center.x, this.lockPoint.y - center.y)
    this.aimAt(this.lockPoint)
    return true
  }

  turn(dt: number, degrees: number): boolean {
    const { bullet } = this
    const { startAngle = 0, radius = 0, position } = this.shot
    const turned = Math.abs(this.orbitAngle - startAngle)
    if (isReached(turned, degrees)) return true
    if (!this.hasCircled && isReached(turned, 360)) {
      this.hasCircled = true
      bullet.onCircleEnd()
    }
    this.orbitAngle += CalculatUtils.calcRotateSpeed(bullet, bullet.getAttacker()) * dt
    bullet.rootNode.angle = this.orbitAngle
    const angle = (this.orbitAngle * Math.PI) / 180
    if (radius > 0) bullet.rootNode.setPosition(position.x + radius * Math.cos(angle), position.y + radius * Math.sin(angle))
    return false
  }

  /** Put down in the first step, gone in the second. */
  place(): boolean {
    if (this.isPlaced || this.isOut()) return true
    this.isPlaced = true
    const { height, radius = 0 } = this.shot.bulletParams.attack_box
    const way = Math.hypot(this.wayX, this.wayY)
    const length = way > 0 ? (height ?? radius) / 2 / way : 0
    const { rootNode } = this.bullet
    rootNode.setPosition(rootNode.x + this.wayX * length, rootNode.y + this.wayY * length)
    return false
  }
}
