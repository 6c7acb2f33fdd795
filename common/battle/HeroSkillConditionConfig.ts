import { makeTable } from '../table'
import type { SkillConditionRow } from './combatRows'
import { PassiveSkillConditionType } from './PassiveSkillConst'

const { Active, Hit } = PassiveSkillConditionType

const rows: SkillConditionRow[] = [
  { id: 3001, type: Active },
  // A hit of the hero's own bullets, then one of each skill that the temple teaches.
  { id: 3002, type: Hit },
  { id: 3003, type: Hit, param_value2: 53105001 },
  { id: 3004, type: Hit, param_value2: 53105002 },
  { id: 3005, type: Hit, param_value2: 53105003 },
]

export const HeroSkillConditionConfig = makeTable('HeroSkillConditionConfig', rows)
