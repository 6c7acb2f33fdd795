import type { BulletTypeRow } from '../../../common/battle/BulletTypeConfig'
import type { Box } from '../../../common/battle/combatRows'
import { AIObjectType, RoleProperties } from '../../../common/battle/FighterConst'
import type { SkillUpgradeRow } from '../../../common/battle/SkillUpgradeConfig'
import { DBData } from '../../../common/DBData'
import type { Point } from '../../engine/Node'
import { AppFacade } from '../../framework/AppFacade'
import { BattleNotification } from '../BattleNotification'
import { AIBase } from '../fighters/AIBase'
import type { FightRoleBase } from '../fighters/FightRoleBase'
import { getVectorAngleFromY } from './aim'
import { BulletMoveController } from './BulletMoveController'
import type { FireParams } from './FireParams'

/** As a number of hits: no limit. */
export const UNLIMITED = -1

/** How a bullet leaves its fighter. */
export interface BulletStart {
  readonly position: Readonly<Point>
  readonly targetId: number
  readonly skillTypeId: number
  /** The shape of the release, by the skill's bullet level. */
  readonly bulletParams: SkillUpgradeRow
  /** What the bullet touches, by the fighter's attack range level. */
  readonly bulletAttackBoxParams: SkillUpgradeRow
  readonly params: FireParams
  readonly direction?: Readonly<Point>
  /** Of bullets that turn about the place where they were fired, with the angle at which they start. */
  readonly radius?: number
  readonly startAngle?: number
}

/** Carries a bullet skill's attack: it hits each monster once at most. Its `rootNode` is its own. */
export class Bullet extends AIBase {
  override readonly kind = AIObjectType.Bullet
  override data!: BulletTypeRow
  /** The effect that shows it, which is also the pool to which it goes back. */
  look = 0
  /** Hits left. */
  hitTimes = 0
  /** Hits made, counted by the fighter's passive skills. */
  hitTakeTimes = 0
  /** How it left its fighter. */
  shot!: BulletStart
  private attackerId = -1
  private readonly moves = new BulletMoveController(this)
  /** Never hit again, or not at all. */
  readonly hitTargetIds = new Set<number>()

  /** Before the start is known. */
  override onInit(): void {
    this.hitTargetIds.clear()
    this.hitTakeTimes = 0
    this.data = DBData.getBulletTypeConfig().get(this.typeId)!
    this.hitTimes = this.data.hit_times
    this._rolePropMap = new Map(this.data.props)
  }

  setData(shot: BulletStart): void {
    const { position, direction, params } = shot
    this.shot = shot
    this.rootNode.setPosition(position.x, position.y)
    this.rootNode.angle = direction ? getVectorAngleFromY(direction) : 0
    this.moves.initParams()
    const { hitTimesPlus = 0, repeatTargetId = 0 } = params
    if (hitTimesPlus === UNLIMITED) this.hitTimes = UNLIMITED
    else if (this.hitTimes !== UNLIMITED) this.hitTimes += hitTimesPlus
    if (repeatTargetId > 0) this.hitTargetIds.add(repeatTargetId)
  }

  override forgetBattle(): void {
    super.forgetBattle()
    this.shot = null!
  }

  getAttackerId(): number {
    return this.attackerId
  }

  setAttackerId(id: number): void {
    this.attackerId = id
  }

  getAttacker(): FightRoleBase | undefined {
    return this._battleField.getAIManager().getFighter(this.attackerId)
  }

  getTargetId(): number {
    return this.shot.targetId
  }

  getSkillTypeId(): number {
    return this.shot.skillTypeId
  }

  getMoveController(): BulletMoveController {
    return this.moves
  }

  getMoveDistance(): number {
    return this.moves.getMoveDistance()
  }

  /** False: its hits reach the fighter's passive skills only. */
  checkCalcDamage(): boolean {
    return this.shot.params.isCalcBulletDamage ?? true
  }

  /** The area that takes the place of the bullet's own box, if there is one. */
  getDamageRange(): Box | null {
    const { damage_range } = this.shot.bulletParams
    return damage_range.width || damage_range.radius ? damage_range : null
  }

  getBoundingBox(): Box {
    return this.shot.bulletAttackBoxParams.bullet_box
  }

  /** The centre of what it touches. */
  getBoxCenter(): Point {
    const { x: right = 0, y: up = 0, r = 0 } = this.shot.bulletAttackBoxParams.bullet_offset
    const { x, y, angle } = this.rootNode
    const turn = (angle * Math.PI) / 180
    return { x: x + right + r * Math.cos(turn), y: y + up + r * Math.sin(turn) }
  }

  /** The bullet has turned once about its centre and may hit everybody again. */
  onCircleEnd(): void {
    this.hitTargetIds.clear()
  }

  onHitTarget(targetId: number): void {
    this.hitTargetIds.add(targetId)
    const level = this.getAttacker()?.getPropValue(RoleProperties.fight_level) ?? 0
    const hit_effect_id = this.data.hit_effect_id[level]
    if (!hit_effect_id) return
    AppFacade.ins.sendNotification(BattleNotification.ADD_HIT_EFFECT_TO_BATTLE_UI, { targetId, hit_effect_id })
  }
}
