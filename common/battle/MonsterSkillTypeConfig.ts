/*
 * Lists eight boss skills, each tying a trigger and a condition to a target and to either a buff
 * or an effect. The trigger says which event wakes the skill, condition_list1 names a row of
 * MonsterSkillConditionConfig, and the outcome is a row of MonsterBuffTypeConfig or
 * MonsterSkillEffectTypeConfig. So 94101001 wakes on Time, has condition 2005 with its value 5,
 * and puts buff 44101001 on roles.
 */
import { makeTable } from '../table'
import type { SkillTypeRow } from './combatRows'
import { PassiveSkillCenterPointType, PassiveSkillTargetEnum, PassiveSkillTriggerId } from './PassiveSkillConst'

/**
 * These are trigger numbers, not the condition types of the same names: Time is 6 here but 10
 * there, and 10 here means On_Hurt_Total.
 */
const { Time, On_Hit_Role, On_Hurt_Total } = PassiveSkillTriggerId
const { Self, Role } = PassiveSkillTargetEnum

/** What the skills have in common. */
const plain = {
  quality: 1,
  condition_list2: [],
  buff_id_list: [],
  skill_effect_id_list: [],
  ratio: 100,
  skill_damage: 0,
  bounding_box: {},
  pre_skilltype_id: 0,
  name: 0,
} as const

/**
 * plain has to come before a row's own fields, since the later of two equal keys wins; after them
 * it would empty their lists again. The spread is shallow, so rows share the empty arrays and
 * objects of plain. typeId is copied from type_id at the end.
 */
const rows: SkillTypeRow[] = [
  {
    type_id: 94101001,
    ...plain,
    condition_list1: [2005],
    buff_id_list: [44101001],
    target: Role,
    is_aoe: 1,
    bounding_box: { center_point_type: PassiveSkillCenterPointType.Self, width: 210, height: 210 },
    trigger_id: Time,
    skill_release_effect_id: 9200001,
    delay_effect_time: 0.5,
    desc: '每x秒冰冻身边的伙伴x秒',
  },
  {
    type_id: 94101002,
    ...plain,
    condition_list1: [2001],
    skill_effect_id_list: [2001],
    target: Self,
    trigger_id: Time,
    skill_release_effect_id: 9200002,
    cd: 3,
    desc: '每x秒向前闪现x格',
  },
  {
    type_id: 94101003,
    ...plain,
    condition_list1: [2003],
    buff_id_list: [44101002],
    target: Role,
    bounding_box: { center_point_type: PassiveSkillCenterPointType.Monster },
    trigger_id: On_Hit_Role,
    desc: '踩到的伙伴眩晕x秒',
  },
  {
    type_id: 94101004,
    ...plain,
    condition_list1: [2004],
    buff_id_list: [44101003],
    target: Role,
    is_aoe: 1,
    trigger_id: Time,
    skill_release_effect_id: 9200004,
    cd: 5,
    desc: '每x秒让全场伙伴的攻击降低x%',
  },
  {
    type_id: 94101005,
    ...plain,
    condition_list1: [2005],
    skill_effect_id_list: [2002],
    target: Role,
    trigger_id: Time,
    cd: 3,
    skill_hit_effect: 9200007,
    desc: '每x秒打乱x名伙伴的位置',
  },
  {
    type_id: 94101006,
    ...plain,
    condition_list1: [2006],
    skill_effect_id_list: [2003],
    target: Self,
    trigger_id: Time,
    skill_release_effect_id: 9200008,
    cd: 2,
    skill_hit_effect: 9200009,
    desc: '每x秒召唤x只小怪',
  },
  {
    type_id: 94101007,
    ...plain,
    condition_list1: [2007],
    skill_effect_id_list: [2004],
    target: Role,
    trigger_id: Time,
    skill_release_effect_id: 9200010,
    cd: 2,
    skill_hit_effect: 9200011,
    desc: '每x秒带走x名伙伴',
  },
  {
    type_id: 94101008,
    ...plain,
    condition_list1: [2008],
    skill_effect_id_list: [2005],
    target: Self,
    trigger_id: On_Hurt_Total,
    skill_release_effect_id: 9200012,
    cd: 3,
    desc: '每受到x点伤害就向前窜x步',
  },
].map((row) => ({ ...row, typeId: row.type_id }))

/** The skills of bosses. */
export const MonsterSkillTypeConfig = makeTable('MonsterSkillTypeConfig', rows)
