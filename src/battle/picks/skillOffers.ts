import { skillIdOf, skillLevelOf } from '../../inventory/SkillRules'
import { DBData } from '../../tables/DBData'
import { battleServices, type TempleSkill } from '../services'
import type { SkillOffer } from './offers'

/** What the formation's roles can learn, in the order of the formation and of their lists. */
export function getRandomRoleSkillList(): SkillOffer[] {
  return battleServices.cards.getRoleFightTypeIdList().flatMap((fightTypeId) => {
    const role = DBData.getRoleConfigById(fightTypeId)
    return (role?.skill_list ?? []).flatMap((studyId) => studyOffer(studyId, skillLevelOf(studyId, role!.level)))
  })
}

/** What the skill temple lets the hero learn. */
export function getRandomHeroSkillList(): SkillOffer[] {
  return [...battleServices.temple.getActivePassiveSkillMap()].flatMap(([baseId, skill]) => heroOffer(baseId, skill))
}

function heroOffer(baseId: number, { is_bullet_skill, is_replace_skill, skill_level }: TempleSkill): SkillOffer[] {
  if (is_bullet_skill === 1) return bulletSkillOffer(baseId)
  const studyId = is_replace_skill === 1 ? battleServices.temple.getReplaceSkillId(baseId) : baseId
  return studyOffer(studyId, skill_level).map((offer) => ({ ...offer, isHero: true, isBulletSkill: false }))
}

function bulletSkillOffer(typeId: number): SkillOffer[] {
  const skill = DBData.GetHeroBulletSkillConfig(typeId)
  if (!skill) return []
  const { icon = '', name = '', quality = 0, study_weight = 0, is_keep } = skill
  return [
    {
      typeId,
      isSkill: true,
      isHero: true,
      isBulletSkill: true,
      skillBaseId: typeId,
      icon,
      name,
      quality,
      weight: study_weight,
      is_keep,
    },
  ]
}

/** The skill at one level of a skill line; nothing while it is locked. */
export function studyOffer(studyId: number, skillLevel: number): SkillOffer[] {
  const study = DBData.getSkillStudyConfig().get(studyId)
  const typeId = skillIdOf(studyId, skillLevel)
  const skill = DBData.getAllSkillTypeConfig().get(typeId)
  if (!study || !skill) return []
  const { icon = '', study_weight, is_keep } = study
  const { quality, name } = skill
  return [{ typeId, isSkill: true, skillBaseId: studyId, icon, name: name || '', quality, weight: study_weight, is_keep }]
}
