import type { PropMap } from '../table'
import type { PassiveSkillEffectType } from './PassiveSkillConst'

/** A rectangle about its centre or a circle, in design units; an empty record is no box. */
export interface Box {
  readonly width?: number
  readonly height?: number
  readonly radius?: number
}

/** The area of a skill: a box and the place of its centre, a `PassiveSkillCenterPointType`. */
export interface SkillBox extends Box {
  readonly center_point_type?: number
}

/** The rule of one passive skill of a role, the hero or a monster. */
export interface SkillTypeRow {
  readonly type_id: number
  readonly typeId: number
  /** 1 green, 2 blue, 3 purple. */
  readonly quality: number
  readonly condition_list1: readonly number[]
  /** Tried when the first list fails. */
  readonly condition_list2: readonly number[]
  readonly buff_id_list: readonly number[]
  readonly skill_effect_id_list: readonly number[]
  /** Chance in percent. */
  readonly ratio: number
  /** Direct damage in percent of the owner's normal damage. */
  readonly skill_damage?: number
  readonly target: number
  readonly is_aoe?: number
  readonly bounding_box: SkillBox
  /** The skill or hero bullet skill that must have been picked before this one is offered. */
  readonly pre_skilltype_id?: number
  readonly target_condition_list?: readonly number[]
  readonly trigger_id: number
  /** 0: no text. */
  readonly name: string | 0
  readonly desc: string | 0
  readonly skill_release_effect_id?: number
  /** Seconds between release and effect. */
  readonly delay_effect_time?: number
  /** Seconds. */
  readonly cd?: number
  /** Seconds during which the fighter releases no other skill on request. */
  readonly global_cd_time?: number
  readonly skill_hit_effect?: number
}

/** One test that a skill makes before it fires; the parameters' meaning depends on the type. */
export interface SkillConditionRow {
  readonly id: number
  readonly type: number
  readonly param_value1?: number
  readonly param_value2?: number
}

/** One action of a skill; the parameters' meaning depends on the type. */
export interface SkillEffectRow {
  readonly id: number
  readonly effect_type: PassiveSkillEffectType
  readonly param_key?: number
  readonly param_value1: number
  readonly param_value2?: number
  /** A visual effect. */
  readonly effect_id?: number
}

/** What one growth row adds to a buff of the grown skill. */
export interface BuffGrowth {
  readonly buff_id?: number
  readonly damage_mul?: number
  /** Seconds. */
  readonly limit_time_plus?: number
  readonly props?: PropMap
}

/** What makes a skill stronger for the rest of the battle. */
export interface SkillGrowRow {
  readonly id: number
  readonly skill_id: number
  readonly skill_add_props: { readonly ratio_plus: number; readonly damage_mul: number }
  /** Takes the place of the skill's own shape when it is not empty. */
  readonly bounding_box: Box
  readonly buff_add_props: readonly BuffGrowth[]
}

/** A timed condition on a fighter. */
export interface BuffTypeRow {
  readonly type_id: number
  readonly typeId: number
  /** Buffs of one group stack by the flags below. */
  readonly group_id: number
  readonly state: number
  readonly same_type: number
  readonly same_fight_level: number
  readonly same_role_group: number
  readonly same_role: number
  readonly is_add_layer: number
  /** Seconds between effects; 0 or less: one effect when the buff is added. */
  readonly interval: number
  /** Seconds. */
  readonly limit_time: number
  readonly limit_day: number
  /** Percent of the source's plain damage, at each effect. */
  readonly buff_damage: number
  readonly props: PropMap
  readonly add_effect_id?: number
}

/** One skill line of a role or the hero: its skill at each skill level. */
export interface SkillStudyRow {
  readonly id: number
  /** Place within the role; hero entries have none. */
  readonly order?: number
  /** Skill level n is entry n; hero entries are not bound to a card level. */
  readonly skill: readonly { readonly skill_id: number; readonly unlock_level?: number }[]
  readonly icon?: string
  readonly is_keep?: number | string
  readonly keep_weight?: number
  readonly study_weight: number
}
