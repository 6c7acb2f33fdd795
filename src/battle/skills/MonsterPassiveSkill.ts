import { monsterConditions } from './conditions'
import { monsterEffects } from './effects'
import { PassiveSkill } from './PassiveSkill'

/** A monster's skill: it answers further events, and has effects of its own. */
export class MonsterPassiveSkill extends PassiveSkill {
  protected override readonly conditions = monsterConditions
  protected override readonly effects = monsterEffects
}
