/*
 * Lists when boss skills may go off; MonsterSkillTypeConfig names the rows by id.
 */
import { makeTable } from '../table'
import type { SkillConditionRow } from './combatRows'
import { PassiveSkillConditionType } from './PassiveSkillConst'

const { Time, On_Hurt_Total, On_Hit_Role } = PassiveSkillConditionType

/**
 * Equal rows are still separate: 2005, 2006 and 2007 can be tuned apart, but 2005 serves both
 * 94101001 and 94101005, so a new value there changes both.
 */
const rows: SkillConditionRow[] = [
  { id: 2001, type: Time, param_value1: 3 },
  { id: 2002, type: On_Hurt_Total, param_value1: 50000 },
  { id: 2003, type: On_Hit_Role },
  { id: 2004, type: Time, param_value1: 4 },
  { id: 2005, type: Time, param_value1: 5 },
  { id: 2006, type: Time, param_value1: 5 },
  { id: 2007, type: Time, param_value1: 5 },
  { id: 2008, type: On_Hurt_Total, param_value1: 1000 },
]

export const MonsterSkillConditionConfig = makeTable('MonsterSkillConditionConfig', rows)
