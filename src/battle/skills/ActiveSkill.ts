import type { FightRoleBase } from '../fighters/FightRoleBase'
import { PassiveSkill } from './PassiveSkill'

/** A skill that is released on request. It is never learned, so that no event wakes it. */
export class ActiveSkill extends PassiveSkill {
  protected override isShown(): boolean {
    return true
  }

  /** Only those who meet one of the skill's target conditions, if it has any. */
  protected override getTargetList(target: FightRoleBase | undefined): readonly FightRoleBase[] {
    const targets = super.getTargetList(target)
    const { target_condition_list: conditions = [] } = this.data
    if (conditions.length === 0) return targets
    return targets.filter((fighter) => conditions.some((id) => this.checkCondition(id, { target: fighter })))
  }
}
