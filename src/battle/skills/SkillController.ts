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
  /** Fight time until which the fighter holds its fire. 0 for no pause: who misses the end of a day must still fire on the next. */
  private heldUntil = 0

  constructor(private readonly owner: RoleBase) {}

  onFightEnd(): void {
    this.heldUntil = 0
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
    const { global_cd_time: pause } = skill.data
    this.heldUntil = pause ? skill.getBattleField().getTime() + pause : 0
    skill.onReleaseSkill(targetId)
  }

  /** After some skills their fighter holds all its fire for a while. */
  isGlobalCd(): boolean {
    return this.heldUntil > 0 && !isReached(this.owner.getBattleField().getTime(), this.heldUntil)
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
