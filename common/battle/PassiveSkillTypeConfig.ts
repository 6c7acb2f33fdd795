import { lazy, makeTable } from '../table'
import { QualityLevelEnum } from './BattleConst'
import { buffIds } from './BuffTypeConfig'
import type { SkillTypeRow } from './combatRows'
import { RoleProperties } from './FighterConst'
import { entries, type Entry } from './kits/entries'
import { strikeNo, type Skill } from './kits/kit'
import { conditionId } from './PassiveSkillConditionConfig'
import { PassiveSkillConditionType, PassiveSkillEffectType } from './PassiveSkillConst'
import { effectIds, PassiveSkillEffectTypeConfig } from './PassiveSkillEffectTypeConfig'
import { firstTopGroup, studyWeight, StudyWeight } from './RoleSkillStudyConfig'
import { bulletSkillId, roleSkillId } from './skillIds'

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

/** The chance and the damage of a skill, in percent. */
interface Strength {
  readonly ratio: number
  readonly damage: number
}

/** Rare roles' second levels come a fifth more often; what always comes hurts a fifth more. */
function strengthOf({ group, level, skill }: Entry): Strength {
  const { chance = 100, damage = 0, second = {} } = skill
  if (level === 1) return { ratio: chance, damage }
  const more = (value: number) => (group < firstTopGroup ? value : Math.ceil((value * 12) / 10))
  return chance < 100
    ? { ratio: second.chance ?? more(chance), damage: second.damage ?? damage }
    : { ratio: chance, damage: second.damage ?? more(damage) }
}

const damages = lazy(() => new Map(entries().map(({ id, skill }) => [id, skill.damage ?? 0])))

/** The damage that a skill's text tells: its own, or that of the bullets and strikes that it sets free. */
function toldDamage({ group, skill }: Entry, { damage }: Strength): number {
  const [effect] = skill.effects ?? []
  // Theirs is innate, which keeps its first level.
  if (effect?.type === Type.Fire_Special_Bullet) return damages().get(roleSkillId(group, 1, effect.value[0]))!
  if (effect?.type === Type.Call) return damages().get(roleSkillId(group, 1, strikeNo))!
  return damage
}

function describe(entry: Entry, strength: Strength): string | 0 {
  const { desc, second } = entry.skill
  const text = entry.level === 1 || !second || !desc ? desc : (second.desc ?? desc) + (second.more ?? '')
  return text && text.replace('$chance', String(strength.ratio)).replace('$damage', String(toldDamage(entry, strength)))
}

/** The effects that make a role itself stronger by a tenth: some are born with them. */
const keenerEffects = lazy(() => [RoleProperties.attack_mul, RoleProperties.attack_speed_mul].map((property) => {
  return PassiveSkillEffectTypeConfig.config.find((row) => {
    return row.effect_type === Type.Add_Props && row.param_key === property && row.param_value1 === 10
  })!.id
}))

/** A skill's text reads its numbers from the first two. */
function effectsOf({ id, level, skill }: Entry): readonly number[] {
  const ids = effectIds().get(id)!
  if (level === 1 || !skill.second?.isKeener) return ids
  const [first, ...others] = ids
  return [first!, ...keenerEffects(), ...others]
}

function makeRow(entry: Entry): SkillTypeRow {
  const { id, group, level, skill } = entry
  const { area, flight } = skill
  const when = (level === 2 && skill.second?.when) || skill.when
  const strength = strengthOf(entry)
  const earlier = earlierPick(skill)
  return {
    type_id: id,
    typeId: id,
    quality: qualities.get(studyWeight(group, skill.order))!,
    // A special bullet's damage waits for the hits of that bullet.
    condition_list1: when.length > 0 ? when : [conditionId(PassiveSkillConditionType.Special_Bullet_Hit, bulletSkillId(group, skill.no))],
    condition_list2: [],
    buff_id_list: buffIds(id),
    skill_effect_id_list: effectsOf(entry),
    ratio: strength.ratio,
    skill_damage: strength.damage,
    target: skill.target,
    ...(area && { is_aoe: 1 }),
    bounding_box: area ?? flight ?? {},
    pre_skilltype_id: earlier ? roleSkillId(group, 1, earlier) : 0,
    trigger_id: skill.trigger,
    name: skill.name,
    desc: describe(entry, strength),
    ...(skill.show && { skill_release_effect_id: skill.show }),
  }
}

/** The skills of the roles at both levels. */
export const PassiveSkillTypeConfig = makeTable('PassiveSkillTypeConfig', () => entries().map(makeRow))
