import { GameUtils } from '../../framework/GameUtils'
import type { FightRoleBase } from '../fighters/FightRoleBase'

/** Counts what a fighter has done in the current fight. */
export class SkillConditionController {
  private readonly hitTargetIds = new Set<number>()
  private kills = 0
  private readonly killsByState = new Map<number, number>()
  private readonly releases = new Map<number, number>()
  private readonly attacks = new Map<number, number>()
  private readonly bulletHits = new Map<number, number>()

  onFightStart(): void {
    this.kills = 0
    for (const counts of [this.hitTargetIds, this.killsByState, this.releases, this.attacks, this.bulletHits]) counts.clear()
  }

  onHitTarget(target: FightRoleBase): void {
    this.hitTargetIds.add(target.id)
  }

  /** How many different targets were hit. */
  getHitTargetNumber(): number {
    return this.hitTargetIds.size
  }

  /** A target that died in two states counts for both. */
  onKillTarget(target: FightRoleBase): void {
    this.kills += 1
    for (const state of target.getStateController().getStateList()) GameUtils.MapAddValue(this.killsByState, state, 1)
  }

  /** All kills, or those of targets in a state. */
  getKillTargetNumer(state?: number): number {
    return state === undefined ? this.kills : (this.killsByState.get(state) ?? 0)
  }

  /** The fighter has fired its default skill. */
  onAttack(skillTypeId: number): void {
    GameUtils.MapAddValue(this.attacks, skillTypeId, 1)
  }

  getAttackTime(skillTypeId: number): number {
    return this.attacks.get(skillTypeId) ?? 0
  }

  onReleaseSkill(skillTypeId: number): void {
    GameUtils.MapAddValue(this.releases, skillTypeId, 1)
  }

  getReleaseSkillTimes(skillTypeId: number): number {
    return this.releases.get(skillTypeId) ?? 0
  }

  onBulletHit(skillTypeId: number): void {
    GameUtils.MapAddValue(this.bulletHits, skillTypeId, 1)
  }

  getBulletHitTimes(skillTypeId: number): number {
    return this.bulletHits.get(skillTypeId) ?? 0
  }
}
