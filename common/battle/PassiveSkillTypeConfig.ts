import { makeTable } from '../table'
import { QualityLevelEnum } from './BattleConst'
import { buffIds } from './BuffTypeConfig'
import type { SkillTypeRow } from './combatRows'
import { bulletSkillId, entries, roleSkillId, type Entry } from './kits/entries'
import { strikeNo, type Skill } from './kits/kit'
import { specialBulletHits } from './kits/when'
import { PassiveSkillEffectType } from './PassiveSkillConst'
import { effectIds } from './PassiveSkillEffectTypeConfig'
import { studyWeight, StudyWeight } from './RoleSkillStudyConfig'

const Type = PassiveSkillEffectType

const qualities = new Map<number, number>([
  [StudyWeight.Green, QualityLevelEnum.Green],
  [StudyWeight.Blue, QualityLevelEnum.Blue],
  [StudyWeight.Purple, QualityLevelEnum.Purple],
])

/** The pick that opens this one: the one that it makes stronger, unless the role has that anyway. */
function earlierPick({ after, effects = [] }: Skill): number {
  const grown = effects[0]?.growth?.skill ?? 0
  return after ?? (grown <= 7 ? grown : 0)
}

const damages = new Map(entries.map(({ id, skill }) => [id, skill.damage ?? 0]))

/** The damage that a skill's text tells: its own, or that of the bullets and strikes that it sets free. */
function toldDamage({ group, level, skill }: Entry): number {
  const [effect] = skill.effects ?? []
  if (effect?.type === Type.Fire_Special_Bullet) return damages.get(roleSkillId(group, level, effect.value[0]))!
  if (effect?.type === Type.Call) return damages.get(roleSkillId(group, level, strikeNo))!
  return skill.damage ?? 0
}

function describe(entry: Entry, ratio: number): string | 0 {
  const { skill, level } = entry
  const text = (level === 2 && skill.second?.desc) || skill.desc
  return text && text.replace('$chance', String(ratio)).replace('$damage', String(toldDamage(entry)))
}

function makeRow(entry: Entry): SkillTypeRow {
  const { id, group, level, skill } = entry
  const { chance = 100, damage = 0, area, flight, second = {} } = skill
  const ratio = (level === 2 && second.chance) || chance
  const earlier = earlierPick(skill)
  return {
    type_id: id,
    typeId: id,
    quality: qualities.get(studyWeight(group, skill.order))!,
    // A special bullet's damage waits for the hits of that bullet.
    condition_list1: skill.when.length > 0 ? skill.when : [specialBulletHits.get(bulletSkillId(group, skill.no))!],
    condition_list2: [],
    buff_id_list: buffIds.get(id)!,
    skill_effect_id_list: effectIds.get(id)!,
    ratio,
    skill_damage: damage,
    target: skill.target,
    ...(area && { is_aoe: 1 }),
    bounding_box: area ?? flight ?? {},
    pre_skilltype_id: earlier ? roleSkillId(group, 1, earlier) : 0,
    trigger_id: skill.trigger,
    name: skill.name,
    desc: describe(entry, ratio),
    ...(skill.show && { skill_release_effect_id: skill.show }),
  }
}

/** The skills of the roles at both levels. */
export const PassiveSkillTypeConfig = makeTable('PassiveSkillTypeConfig', entries.map(makeRow))
