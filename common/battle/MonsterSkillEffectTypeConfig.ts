/*
 * Lists what boss skills do other than by buffs; each row is named in the skill_effect_id_list of
 * one skill in MonsterSkillTypeConfig.
 */
import { makeTable } from '../table'
import type { SkillEffectRow } from './combatRows'
import { PassiveSkillEffectType } from './PassiveSkillConst'

const { Move_Forward, Random_Role_Position, Call_Monster, Seckill_Role } = PassiveSkillEffectType

/**
 * What param_value1 measures depends on effect_type: in 2001 it is how far to move, 70, in 2003
 * how many monsters to call, 5.
 */
const rows: SkillEffectRow[] = [
  { id: 2001, effect_type: Move_Forward, param_key: 0, param_value1: 70 },
  { id: 2002, effect_type: Random_Role_Position, param_key: 0, param_value1: 10, effect_id: 9200007 },
  // Five monsters of group 3, level 1.
  { id: 2003, effect_type: Call_Monster, param_key: 3, param_value1: 5, param_value2: 1, effect_id: 9200009 },
  { id: 2004, effect_type: Seckill_Role, param_key: 0, param_value1: 1 },
  { id: 2005, effect_type: Move_Forward, param_key: 0, param_value1: 30 },
]

export const MonsterSkillEffectTypeConfig = makeTable('MonsterSkillEffectTypeConfig', rows)
