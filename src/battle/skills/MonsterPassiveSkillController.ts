/*
 * Makes the inherited controller build skills that use the monsters' condition and effect tables.
 */
import type { SkillTypeRow } from '../../../common/battle/combatRows'
import { MonsterPassiveSkill } from './MonsterPassiveSkill'
import { PassiveSkillController } from './PassiveSkillController'

/** A monster's skills. */
export class MonsterPassiveSkillController extends PassiveSkillController {
  /**
   * Reached through addSkill, only for ids that the skill table holds.
   */
  protected override makeSkill(data: SkillTypeRow): MonsterPassiveSkill {
    return new MonsterPassiveSkill(this, data)
  }
}
