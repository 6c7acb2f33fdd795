import type { BuffTypeRow, SkillGrowRow } from '../battle/combatRows'
import { RoleProperties } from '../battle/FighterConst'
import { PassiveSkillEffectType } from '../battle/PassiveSkillConst'
import { DBData } from '../DBData'
import type { PropMap } from '../table'
import { CardSkillDescValueWord as Word } from './CardConst'

// A card learns a skill line step by step: each level of the line is a skill of its own.

/** How many levels of a skill line a card of this level has unlocked. */
export function skillLevelOf(studyId: number, cardLevel: number): number {
  let reached = 0
  for (const [index, { skill_id, unlock_level = 0 }] of (DBData.getSkillStudyConfig().get(studyId)?.skill ?? []).entries()) {
    if (!skill_id) continue
    if (unlock_level > cardLevel) break
    reached = index + 1
  }
  return reached
}

/** The skill at one level of a line; 0 for none. */
export function skillIdOf(studyId: number, skillLevel: number): number {
  return DBData.getSkillStudyConfig().get(studyId)?.skill[skillLevel - 1]?.skill_id ?? 0
}

export function skillQualityOf(studyId: number, skillLevel: number): number | undefined {
  return DBData.getAllSkillTypeConfig().get(skillIdOf(studyId, skillLevel))?.quality
}

/** The skills that a card of this level has reached, without the lines that are still locked. */
export function unlockedSkills(studyIds: readonly number[], cardLevel: number): number[] {
  return studyIds.map((id) => skillIdOf(id, skillLevelOf(id, cardLevel))).filter((id) => id !== 0)
}

/** The card level that unlocks one level of a line. */
export function skillUnlockLevel(studyId: number, skillLevel = 1): number {
  return DBData.getSkillStudyConfig().get(studyId)?.skill[skillLevel - 1]?.unlock_level ?? 0
}

// What a skill's text tells

type WordValue = readonly [word: string, value: number | undefined]

function propValues(props: PropMap | undefined, attack: string, moveSpeed: string, attackSpeed: string): WordValue[] {
  return [
    [attack, props?.get(RoleProperties.attack_mul)],
    [moveSpeed, props?.get(RoleProperties.move_speed_mul)],
    [attackSpeed, props?.get(RoleProperties.attack_speed_mul)],
  ]
}

function growthValues({ skill_add_props, buff_add_props }: SkillGrowRow): WordValue[] {
  const [buff] = buff_add_props
  return [
    [Word.E1SW, skill_add_props.ratio_plus],
    [Word.E1SD, skill_add_props.damage_mul],
    ...(buff
      ? [
          [Word.E1BT1, buff.limit_time_plus] as const,
          [Word.E1BD, buff.damage_mul] as const,
          ...propValues(buff.props, Word.E1BP1, Word.E1BP2, Word.E1BP3),
        ]
      : []),
  ]
}

function effectValues(effectId: number): WordValue[] {
  const effect = DBData.getAllSkillEffectTypeConfig().get(effectId)
  if (effect?.effect_type === PassiveSkillEffectType.Add_Props) return [[Word.E1AP, effect.param_value1]]
  if (effect?.effect_type === PassiveSkillEffectType.BulletDamageMul) return [[Word.BDM, effect.param_value1]]
  if (effect?.effect_type !== PassiveSkillEffectType.Skill_Grow) return []
  const growth = DBData.getAllSkillGrowConfig().get(effect.param_value1)
  return growth ? growthValues(growth) : []
}

function buffValues({ buff_damage, props }: BuffTypeRow): WordValue[] {
  return [[Word.B1D, buff_damage], ...propValues(props, Word.B1P1, Word.B1P2, Word.B1P3)]
}

export interface SkillText {
  text: string
  /** The last of the numbers that the text tells; 0 when it tells none. */
  value: number
}

/** A skill's description with its numbers, for a skill that was learnt so many times. */
export function describeSkill(skillId: number, times = 1): SkillText {
  const skill = DBData.getAllSkillTypeConfig().get(skillId)
  const buff = DBData.getBuffTypeConfig().get(skill?.buff_id_list[0] ?? 0)
  const [effectId, nextId = 0] = skill?.skill_effect_id_list ?? []
  const told: SkillText = { text: skill?.desc || '', value: 0 }
  const fill = (values: readonly WordValue[], factor: number) => {
    for (const [word, value = 0] of values) {
      if (!told.text.includes(word)) continue
      // Cuts off what binary fractions leave behind the last digit.
      told.value = Number(Math.abs(value * factor).toPrecision(12))
      told.text = told.text.replace(word, String(told.value))
    }
  }
  if (buff) fill([[Word.B1T1, buff.limit_time], [Word.B1T2, buff.limit_day]], 1)
  if (buff) fill(buffValues(buff), times || 1)
  if (effectId) fill(effectValues(effectId), times || 1)
  fill([[Word.E2AP, DBData.getAllSkillEffectTypeConfig().get(nextId)?.param_value1]], times || 1)
  return told
}
