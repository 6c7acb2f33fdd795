import { PassiveSkillController } from './PassiveSkillController'

/** A monster's skills: they know events and effects of their own. */
export class MonsterPassiveSkillController extends PassiveSkillController {}
