import { DBData } from '../../DBData'
import { skillIdOf, skillLevelOf } from '../../inventory/SkillRules'
import { QualityLevelEnum } from '../BattleConst'
import { isSameSkill } from '../skillIds'
import type { SkillOffer } from './offers'
import { hasItsState } from './StateRules'

/** The temple's row of one hero skill. */
export interface TempleSkill {
  readonly is_bullet_skill?: number
  readonly is_replace_skill?: number
  readonly skill_level: number
}

/** What roles can learn, in their order and in that of their lists. */
export function roleSkillOffers(fightTypeIds: readonly number[]): SkillOffer[] {
  return fightTypeIds.flatMap((fightTypeId) => {
    const role = DBData.getRoleConfigById(fightTypeId)
    return (role?.skill_list ?? []).flatMap((studyId) => studyOffer(studyId, skillLevelOf(studyId, role!.level)))
  })
}

/** What the temple's skills, by their base id, let a hero learn; he may have variants of his own. */
export function heroSkillOffers(
  skills: ReadonlyMap<number, TempleSkill>,
  replaceSkillId: (baseId: number) => number,
): SkillOffer[] {
  return [...skills].flatMap(([baseId, { is_bullet_skill, is_replace_skill, skill_level }]) => {
    if (is_bullet_skill === 1) return bulletSkillOffer(baseId)
    const studyId = is_replace_skill === 1 ? replaceSkillId(baseId) : baseId
    return studyOffer(studyId, skill_level).map((offer) => ({ ...offer, isHero: true, isBulletSkill: false }))
  })
}

export function bulletSkillOffer(typeId: number): SkillOffer[] {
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

/** With which a hero begins: no offer holds it. */
function isHerosOwn(skillId: number): boolean {
  return DBData.getHeroTypeConfigList().some(({ default_skill }) => default_skill === skillId)
}

/** Better skills can be learned once, and some only after another one. None is offered that would wait in vain. */
export function canLearn({ typeId, quality }: SkillOffer, roles: readonly number[], learned: readonly number[]): boolean {
  const isLearned = (skillId: number) => isHerosOwn(skillId) || learned.some((id) => isSameSkill(id, skillId))
  if (quality !== QualityLevelEnum.Green && isLearned(typeId)) return false
  const earlier = DBData.getAllSkillTypeConfig().get(typeId)?.pre_skilltype_id ?? 0
  return (earlier <= 0 || isLearned(earlier)) && hasItsState(typeId, roles, learned)
}
