import type { SkillTypeRow } from '../../../common/battle/combatRows'
import { isReached } from '../../engine/timers'
import { ActiveSkill } from './ActiveSkill'
import { PassiveSkillController } from './PassiveSkillController'

/** A fighter's skills that are released on request. */
export class ActiveSkillController extends PassiveSkillController {
  /** Fight time until which the last one holds back all others. */
  private heldUntil = 0

  protected override makeSkill(data: SkillTypeRow): ActiveSkill {
    return new ActiveSkill(this, data)
  }

  override onFightStart(): void {
    super.onFightStart()
    this.heldUntil = 0
  }

  onClickSkill(typeId: number): void {
    if (!this.checkCanReleaseSkill(typeId)) return
    for (const skill of this.skills) {
      if (skill.data.type_id !== typeId) continue
      skill.onReleaseSkill({ attacker: this.owner })
      this.heldUntil = this.owner.getBattleField().getTime() + (skill.data.global_cd_time ?? 0)
    }
  }

  checkCanReleaseSkill(typeId: number): boolean {
    const skill = this.skills.find(({ data }) => data.type_id === typeId)
    return skill !== undefined && !skill.checkCD() && !this.checkGlobalCd()
  }

  /** After some skills the fighter releases no other one for a while. */
  checkGlobalCd(): boolean {
    return !isReached(this.owner.getBattleField().getTime(), this.heldUntil)
  }
}
