import type { Box } from '../../../common/battle/combatRows'
import { AIObjectType, RoleFightState } from '../../../common/battle/FighterConst'
import { randomElement } from '../../../common/battle/random'
import type { BulletSkillRow } from '../../../common/battle/SkillTypeConfig'
import { DBData } from '../../../common/DBData'
import type { Point } from '../../engine/Node'
import { isReached } from '../../engine/timers'
import { GameVars } from '../../framework/GameVars'
import { getLockTargetId } from '../bullets/aim'
import { searchArea } from '../bullets/HitArea'
import { HitUtils } from '../bullets/HitUtils'
import { attackBox } from '../bullets/upgradeRow'
import { AIBase } from '../fighters/AIBase'
import { CalculatUtils } from '../fighters/CalculatUtils'
import type { FightRoleBase } from '../fighters/FightRoleBase'

export const BulletSkillSelectTargetType = {
  /** Keeps its target while that can be hit, then takes the nearest one. */
  Nearest: 1,
  Random_EveryTime: 2,
} as const

/** A fighter's weapon: it waits for its cool-down and for a monster in its attack box, then fires its bullets. */
export class Skill extends AIBase {
  override readonly kind = AIObjectType.Skill
  override data!: BulletSkillRow
  private targetId = -1
  /** Fight time of the last release; -1 for never. */
  private releasedAt = -1
  /** Seconds that have to pass after it. */
  private cd = 1

  constructor(private readonly attackerId: number) {
    super()
  }

  override onInit(): void {
    this.data = DBData.getBulletSkillTypeConfig().get(this.typeId)!
  }

  override onFightEnd(): void {
    this.targetId = -1
    this.releasedAt = -1
    this.cd = 1
  }

  private get attacker(): FightRoleBase {
    return this._battleField.getAIManager().getFighter(this.attackerId)!
  }

  /** Whether it fires now. The fighter learns whether it has something to shoot at. */
  checkCanRelease(): boolean {
    if (this.getCDData().left > 0) return false
    const { attacker } = this
    const canHit = this.checkTargetInAttackBoundingBox()
    attacker.fightState = canHit ? RoleFightState.Release_Skill : RoleFightState.None
    if (canHit) this.cd = CalculatUtils.calcCd(attacker, this.data.cd, this.data.bullet_type_id)
    return canHit
  }

  /** The cool-down in force and what is left of it, in seconds. */
  getCDData(): { cd: number; left: number } {
    const { cd, releasedAt } = this
    const passed = this._battleField.getTime() - releasedAt
    return { cd, left: releasedAt < 0 || isReached(passed, cd) ? 0 : cd - passed }
  }

  /** Whether a monster touches the attack box. */
  checkTargetInAttackBoundingBox(): boolean {
    const { center, box } = this.getAttackBox()
    return this._battleField.getAIManager().getMonsterBoxes().isAnyIn(searchArea.set(center, box))
  }

  private getMonsters() {
    return this._battleField.getAIManager().getObjectList(AIObjectType.Monster)
  }

  private getAttackBox(): { center: Point; box: Box } {
    const { attacker } = this
    return attackBox(this.data, attacker.getAttackRangeLevel(), attacker.rootNode)
  }

  /** 0 or less for none. */
  getSkillTargetId(): number {
    const { Random_EveryTime } = BulletSkillSelectTargetType
    if (this.data.select_target_type === Random_EveryTime) return this.getRandomTargetId()
    return this.getNearestTargetId()
  }

  private getRandomTargetId(): number {
    const { center, box } = this.getAttackBox()
    const targets = HitUtils.getHitTargetList(center, this.getMonsters(), box)
    return randomElement(this._battleField.random, targets)?.id ?? -1
  }

  private getNearestTargetId(): number {
    const { center, box } = this.getAttackBox()
    const target = this._battleField.getAIManager().getFighter(this.targetId)
    const isStillGood = target && !target.isDead && HitUtils.checkAttackTargetId(center, [target], box) >= 0
    if (!isStillGood) this.targetId = getLockTargetId(this.attacker.rootNode, center, box, this.getMonsters())
    return this.targetId
  }

  onReleaseSkill(targetId: number): void {
    const { attacker } = this
    this.targetId = targetId
    this.releasedAt = this._battleField.getTime()
    this._battleField.fireBullet(this.typeId, this.attackerId, targetId, {
      hitTimesPlus: attacker.getBulletHitTimesPlus(),
      skill: this,
    })
    attacker.showFireBulletEffect(this.cd)
    if (this.data.audio_path) GameVars.audio.playEffect(this.data.audio_path)
  }
}
