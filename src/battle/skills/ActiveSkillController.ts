import type { SkillTypeRow } from '../../../common/battle/combatRows'
import { isReached } from '../../engine/timers'
import { ActiveSkill } from './ActiveSkill'
import { PassiveSkillController } from './PassiveSkillController'

/** A fighter's skills that are released on request. */
export class ActiveSkillController extends PassiveSkillController {
  private lastReleased: SkillTypeRow | null = null
  private releasedAt = 0

  protected override makeSkill(data: SkillTypeRow): ActiveSkill {
    return new ActiveSkill(this, data)
  }

  override onFightStart(): void {
    super.onFightStart()
    this.lastReleased = null
  }

  onClickSkill(typeId: number): void {
    if (!this.checkCanReleaseSkill(typeId)) return
    for (const skill of this.skills) {
      if (skill.data.type_id !== typeId) continue
      skill.onReleaseSkill({ attacker: this.owner })
      this.lastReleased = skill.data
      this.releasedAt = this.owner.getBattleField().getTime()
    }
  }

  checkCanReleaseSkill(typeId: number): boolean {
    const skill = this.skills.find(({ data }) => data.type_id === typeId)
    return skill !== undefined && !skill.checkCD() && !this.checkGlobalCd()
  }

  /** After some skills the fighter releases no other one for a while. */
  checkGlobalCd(): boolean {
    const time = this.lastReleased?.global_cd_time
    return time !== undefined && !isReached(this.owner.getBattleField().getTime() - this.releasedAt, time)
  }
}
