import type { PassiveSkillTriggerId } from '../../../common/battle/PassiveSkillConst'
import type { Bullet } from '../bullets/Bullet'
import type { FightRoleBase } from '../fighters/FightRoleBase'

/** What has happened, as it is offered to a fighter's passive skills. */
export interface TriggerEvent {
  /** Absent when the skill is not offered an event, but asked for. */
  readonly triggerId?: PassiveSkillTriggerId
  readonly bullet?: Bullet
  readonly target?: FightRoleBase
  readonly attacker?: FightRoleBase
  readonly skillTypeId?: number
  /** Fight time at which the skill's timer has fired. */
  readonly passTime?: number
  /** Takes the place of the skill's own choice of targets. */
  readonly targetList?: readonly FightRoleBase[]
}
