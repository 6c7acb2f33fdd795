import { AIObjectType } from '../../../common/battle/FighterConst'
import { isReached } from '../../engine/timers'
import { AppFacade } from '../../framework/AppFacade'
import { BattleNotification } from '../BattleNotification'
import type { RoleBase } from '../fighters/RoleBase'
import type { Skill } from './Skill'

const none: readonly Skill[] = []

/** One fighter's bullet skills, in the order in which it got them. */
export class SkillController {
  private readonly skills = new Map<number, Skill>()
  private lastReleased: Skill | null = null
  private releasedAt = -1

  constructor(private readonly owner: RoleBase) {}

  onFightEnd(): void {
    this.lastReleased = null
    this.releasedAt = -1
  }

  /** A second skill of one type takes the place of the first. */
  addSkill(skill: Skill): void {
    const earlier = this.skills.get(skill.typeId)
    this.skills.set(skill.typeId, skill)
    if (earlier) earlier.getBattleField().getAIManager().removeObject(earlier.id)
    if (this.owner.kind === AIObjectType.Hero) AppFacade.ins.sendNotification(BattleNotification.HERO_STUDY_BULLET_SKILL)
  }

  removeAllSkill(): void {
    for (const skill of this.skills.values()) skill.getBattleField().getAIManager().removeObject(skill.id)
    this.skills.clear()
    this.onFightEnd()
  }

  /** Releases every skill that is ready, in order; one that needs a target and has none keeps back those after it. */
  releaseReadySkills(): void {
    for (const skill of this.getNextReleaseSkill()) {
      const targetId = skill.data.need_target ? skill.getSkillTargetId() : -1
      if (skill.data.need_target && targetId <= 0) return
      this.releaseSkill(skill, targetId)
    }
  }

  private getNextReleaseSkill(): readonly Skill[] {
    let ready: Skill[] | null = null
    for (const skill of this.skills.values()) if (skill.checkCanRelease()) (ready ??= []).push(skill)
    return ready ?? none
  }

  releaseSkill(skill: Skill, targetId: number): void {
    this.lastReleased = skill
    this.releasedAt = skill.getBattleField().getTime()
    skill.onReleaseSkill(targetId)
  }

  /** After some skills their fighter holds all its fire for a while. */
  isGlobalCd(): boolean {
    const time = this.lastReleased?.data.global_cd_time
    if (!time) return false
    return !isReached(this.owner.getBattleField().getTime() - this.releasedAt, time)
  }

  checkCanReleaseSkill(): boolean {
    return this.owner.rootNode.active && !this.isGlobalCd()
  }

  /** -1 for a type that the fighter does not have. */
  getSkillTargetIdByTypeId(typeId: number): number {
    return this.skills.get(typeId)?.getSkillTargetId() ?? -1
  }

  getSkillTypeIdList(): number[] {
    return [...this.skills.keys()]
  }

  getSkillCDData(typeId: number): { cd: number; left: number } | undefined {
    return this.skills.get(typeId)?.getCDData()
  }

  getSkillDamageMul(typeId: number): number {
    return this.skills.get(typeId)?.data.skill_damage ?? 0
  }
}
