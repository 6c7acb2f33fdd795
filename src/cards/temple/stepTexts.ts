/*
 * Turns a row of the growth table into what the player sees: textsOfStep gives name and
 * description for the popups, lookOfSkill picture and quality for the ladder. Both sort skills by
 * the row's flags before they look anything up.
 */
import type { HeroGrowRow } from '../../../common/cards/HeroGrowConfig'
import { TempleSkillType } from '../../../common/cards/TempleConst'
import { DBData } from '../../../common/DBData'
import { describeSkill } from '../../../common/inventory/SkillRules'
import { skillPicture } from '../../inventory/skillPicture'
import { TempleData } from '../TempleData'

interface StepTexts {
  readonly name: string
  readonly desc: string
}

/** What one half of a step teaches, in words; empty where the tables know nothing. */
export function textsOfStep(track: TempleSkillType, step: HeroGrowRow): StepTexts {
  const temple = TempleData.GetInstance()
  if (track === TempleSkillType.Prop) {
    return { name: DBData.GetHeroGrowPropAddConfig(step.prop_add_id)?.name ?? '', desc: temple.getHeroGroupAddDesc(step.prop_add_id) }
  }
  // This id points into different tables depending on the flags, so the flags must be tested
  // before it is used: bullet skills first, then replacements, then the hero's ordinary skills.
  const { skill_base_id: skill } = step
  if (step.is_bullet_skill) {
    const row = DBData.GetHeroBulletSkillConfig(skill)
    return { name: row?.name || '', desc: row?.desc || '' }
  }
  if (step.is_replace_skill) {
    return { name: DBData.GetHeroDefaultSkillReplaceConfig(skill)?.name ?? '', desc: temple.getReplaceSkillDesc(skill) }
  }
  const skillId = temple.getHeroSkillId(skill, step.skill_level, false)
  // An id of 0 or less stands for no skill and gets an empty description instead of a lookup.
  return { name: DBData.getAllSkillTypeConfig().get(skillId)?.name || '', desc: skillId > 0 ? describeSkill(skillId).text : '' }
}

interface SkillLook {
  readonly picture: string
  readonly quality: number
}

/** The picture of the skill that a step teaches the hero of the formation. */
export function lookOfSkill({ skill_base_id: skill, skill_level, is_bullet_skill, is_replace_skill }: HeroGrowRow): SkillLook {
  if (is_bullet_skill) {
    // A missing row falls back to an empty icon and quality 1.
    const { icon = '', quality = 1 } = DBData.GetHeroBulletSkillConfig(skill) ?? {}
    return { picture: skillPicture(skill, icon), quality }
  }
  const temple = TempleData.GetInstance()
  const isReplaced = is_replace_skill === 1
  // The icon comes from the study table, under the replacement's id if there is one, but the
  // quality from the resolved skill.
  const study = DBData.getSkillStudyConfig().get(isReplaced ? temple.getReplaceSkillId(skill) : skill)
  const skillId = temple.getHeroSkillId(skill, skill_level, isReplaced)
  return { picture: skillPicture(skillId, study?.icon ?? ''), quality: DBData.getAllSkillTypeConfig().get(skillId)?.quality ?? 1 }
}
