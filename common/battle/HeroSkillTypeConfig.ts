/*
 * Builds the rows of what the hero can learn: more bullets at a time, extras for each hero's own
 * bullet, and the side skills of the three temple bullets. Each builder describes only what is
 * special about a skill and passes it through learned or onHit to row, which fills in the rest.
 * Effect ids are computed here and must agree with the blocks in HeroSkillEffectTypeConfig, while
 * HeroSkillStudyConfig takes the skill ids apart again.
 */
import { makeTable } from '../table'
import { QualityLevelEnum } from './BattleConst'
import type { SkillTypeRow } from './combatRows'
import { PassiveSkillCenterPointType, PassiveSkillTargetEnum, PassiveSkillTriggerId } from './PassiveSkillConst'

const { Green, Blue } = QualityLevelEnum

/** A bullet of the hero: the set in its skills' ids, its skill, its name and the word that counts it. */
interface Bullet {
  readonly set: number
  readonly skill: number
  readonly name: string
  readonly unit: string
}

const heroBullets: readonly Bullet[] = [
  { set: 1, skill: 53001001, name: '火花', unit: '朵' },
  { set: 2, skill: 53002001, name: '星星', unit: '颗' },
  { set: 3, skill: 53003001, name: '月光', unit: '道' },
  { set: 4, skill: 53004001, name: '光束', unit: '道' },
  { set: 5, skill: 53005001, name: '草叉', unit: '把' },
]
const fire: Bullet = { set: 6, skill: 53105001, name: '火球', unit: '颗' }
const ice: Bullet = { set: 7, skill: 53105002, name: '冰锥', unit: '根' }
/**
 * Gets no piercing extra, which is why the effects from 3121 on are seven for eight bullets.
 */
const thunder: Bullet = { set: 8, skill: 53105003, name: '落雷', unit: '道' }
/**
 * The place in this list picks the damage effect, 3128 + k: ice is seventh and gets 3134, the row
 * made for 53105002. The order must therefore match heroBullets and templeBullets in
 * HeroSkillEffectTypeConfig.
 */
const allBullets = [...heroBullets, fire, ice, thunder]

/** What a skill sets apart from the others. */
interface Skill {
  readonly id: number
  readonly name: string
  readonly desc: string
  readonly before?: number
  readonly quality?: QualityLevelEnum
  readonly effects?: readonly number[]
  readonly buff?: number
  readonly chance?: number
  readonly damage?: number
  readonly radius?: number
  readonly show?: number
}

/** Works once, when it is learned. */
function learned(skill: Skill): SkillTypeRow {
  // Condition 3001 is the Active one, without parameters. The effect ids alone carry what such a
  // skill changes: none of them here sets a buff, a chance or damage.
  return row(skill, PassiveSkillTriggerId.Study_Kill, 3001, PassiveSkillTargetEnum.Self)
}

/** Works on monsters that are hit, as the condition says by which bullets. */
function onHit(condition: number, skill: Skill): SkillTypeRow {
  // 3002 is for hits of the hero's own bullets; 3003, 3004 and 3005 each name one temple bullet in
  // param_value2.
  return row(skill, PassiveSkillTriggerId.Hit, condition, PassiveSkillTargetEnum.Monster)
}

function row(skill: Skill, trigger_id: number, condition: number, target: number): SkillTypeRow {
  const { id, name, desc, before, quality = Blue, effects = [], buff, chance = 100, damage, radius, show } = skill
  // A damage, radius, before or show that is missing or 0 leaves its field out, because spreading
  // undefined or 0 adds nothing. The id is stored twice, as type_id and typeId.
  return {
    type_id: id,
    typeId: id,
    quality,
    condition_list1: [condition],
    condition_list2: [],
    buff_id_list: buff ? [buff] : [],
    skill_effect_id_list: effects,
    ratio: chance,
    ...(damage && { skill_damage: damage }),
    target,
    bounding_box: { center_point_type: PassiveSkillCenterPointType.Monster, ...(radius && { radius }) },
    ...(before && { pre_skilltype_id: before }),
    target_condition_list: [],
    trigger_id,
    name,
    desc,
    ...(show && { skill_release_effect_id: show }),
  }
}

/** The id of step 1 to 5 of a skill chain. */
function chainId(set: number, no: number, step: number): number {
  // Step 2 of number 7 in set 61 is 93000000 + 200000 + 61000 + 7 = 93261007. Numbers must stay
  // below 1000 and sets below 100, or the parts run into each other and HeroSkillStudyConfig reads
  // a wrong set.
  return 93000000 + step * 100000 + set * 1000 + no
}

const counts = ['双发', '三连发', '四连发', '五连发', '六连发']
const numerals = ['一', '二', '三', '四', '五']

/** Two to six bullets at a time. */
const moreBullets = allBullets.flatMap(({ set, skill, name, unit }) =>
  counts.map((count, k) => {
    const step = k + 1
    // Set 3 at k = 1 gives 3001 + 10 + 1 = 3012, level 3 of 53003001, and its damage is 25 further
    // on, at 3037. The temple block has only 15 levels, so there the distance is 15: set 6 pairs
    // 3051 with 3066.
    const firstEffect = (set < 6 ? 3001 + 5 * (set - 1) : 3051 + 5 * (set - 6)) + k
    // The chain of a temple bullet needs that bullet's skill first; a hero's own chain starts
    // without one.
    const beforeFirst = set < 6 ? undefined : skill
    return learned({
      id: chainId(set, step, step),
      name: `${name}${count}`,
      desc:
        step === 1
          ? `一次放出2${unit}${name}，每${unit}的伤害降低40%`
          : `再多放出1${unit}${name}，每${unit}的伤害回升10%`,
      before: step === 1 ? beforeFirst : chainId(set, k, k),
      effects: [firstEffect, firstEffect + (set < 6 ? 25 : 15)],
    })
  }),
)

/**
 * The id is left out because it depends on the place in variants and on the hero's set, which come
 * together only in rows.
 */
type Variant = Omit<Skill, 'id'>

/** What each hero's own bullet can do besides: the same skill for all five, with buffs, effects and texts of its own. */
const variants: readonly ((bullet: Bullet) => Variant)[] = [
  ({ set, name }) => ({
    name: `冰镇${name}`,
    desc: `${name}命中时有5%的几率冰冻敌人{B1T1}秒`,
    buff: 43101000 + set,
    chance: 5,
    before: ice.skill,
  }),
  ({ set, name }) => ({
    name: `粘脚${name}`,
    desc: `${name}命中后，敌人的移动速度降低5%`,
    buff: 43101005 + set,
    before: ice.skill,
  }),
  ({ set, name }) => ({
    name: `滚烫${name}`,
    desc: `${name}命中后点燃敌人{B1T1}秒，造成{B1D}%的灼烧伤害`,
    buff: 43101010 + set,
    before: fire.skill,
  }),
  ({ set, name }) => ({
    name: `爆裂${name}`,
    // The first hero's always goes off.
    desc: `${name}命中时${set === 1 ? '' : '有5%的几率'}炸开，追加10%的伤害`,
    chance: set === 1 ? 100 : 5,
    effects: [3080 + set],
    damage: 10,
    radius: 50,
    before: fire.skill,
    show: 3100003 + set * 1000,
  }),
  ({ set, name }) => ({
    name: `大力${name}`,
    desc: `${name}命中时有5%的几率把敌人推后半格`,
    effects: [3085 + set],
    chance: 5,
    before: thunder.skill,
  }),
  ({ set, name }) => ({
    name: `敲头${name}`,
    desc: `${name}命中时有5%的几率把敌人敲晕`,
    buff: 43101015 + set,
    chance: 5,
    before: thunder.skill,
  }),
]

/** Five steps that make another skill stronger. */
function growth(set: number, no: number, firstEffect: number, name: string, desc: string): SkillTypeRow[] {
  // For growth(61, 7, 3091) the first step is 93161007, needs 93161006 and has effect 3091; the
  // second is 93261007, needs the first and has 3092. The skill that opens the chain must thus
  // have number no - 1 and step 1.
  return numerals.map((numeral, k) =>
    learned({
      id: chainId(set, no, k + 1),
      name: `${name}·${numeral}`,
      desc,
      before: k === 0 ? chainId(set, no - 1, 1) : chainId(set, no, k),
      effects: [firstEffect + k],
    }),
  )
}

const fireSkills = [
  onHit(3003, {
    id: 93161006,
    name: '余火',
    desc: '火球命中后点燃敌人{B1T1}秒，造成{B1D}%的灼烧伤害',
    buff: 43101021,
    before: fire.skill,
  }),
  ...growth(61, 7, 3091, '添柴', '余火的灼烧伤害提高{E1BD}%'),
  onHit(3003, {
    id: 93161008,
    name: '爆燃',
    desc: '火球命中时炸开，追加30%的伤害',
    damage: 30,
    radius: 50,
    before: fire.skill,
    show: 3301003,
  }),
  ...growth(61, 9, 3096, '火药', '爆燃的伤害提高{E1SD}%'),
]

/**
 * Effects 3101 to 3105 lead to growth rows 3011 to 3015, the chance of 93171006; 3106 to 3110 lead
 * to 3016 to 3020, the buff time of 93171008.
 */
const iceSkills = [
  onHit(3004, {
    id: 93171006,
    name: '冰封',
    desc: '冰锥命中时有10%的几率冰冻敌人{B1T1}秒',
    buff: 43101022,
    chance: 10,
    before: ice.skill,
  }),
  ...growth(71, 7, 3101, '寒潮', '冰封的几率提高{E1SW}%'),
  onHit(3004, {
    id: 93171008,
    name: '冻脚',
    desc: '冰锥命中后，敌人的移动速度降低5%',
    buff: 43101023,
    before: ice.skill,
  }),
  ...growth(71, 9, 3106, '霜路', '冻脚的时间延长{E1BT1}秒'),
]

const thunderSkills = [
  onHit(3005, {
    id: 93181006,
    name: '雷晕',
    desc: '落雷命中时有10%的几率把敌人劈晕',
    buff: 43101024,
    chance: 10,
    before: thunder.skill,
  }),
  ...growth(81, 7, 3111, '高压电', '雷晕的几率提高{E1SW}%'),
  onHit(3005, {
    id: 93181008,
    name: '闷雷',
    desc: '落雷命中时有10%的几率再响一声闷雷，只添声势，不伤人',
    chance: 10,
    before: thunder.skill,
  }),
  ...growth(81, 9, 3116, '大嗓门', '响起闷雷的几率提高{E1SW}%'),
]

/** Small gifts; the green ones can be taken again and again. */
const extras = [
  ...[...heroBullets, fire, ice].map(({ set, skill, name }, k) =>
    learned({
      id: chainId(set, set < 6 ? 12 : 10, 1),
      name: `穿透${name}`,
      desc: `${name}可以多穿过1个敌人`,
      quality: Green,
      effects: [3121 + k],
      before: set < 6 ? undefined : skill,
    }),
  ),
  ...allBullets.map(({ set, skill, name }, k) =>
    learned({
      id: chainId(set, 13, 1),
      name: `加料${name}`,
      desc: `${name}的伤害提高10%`,
      quality: Green,
      effects: [3128 + k],
      before: skill,
    }),
  ),
  learned({ id: 93161015, name: '火势蔓延', desc: '余火会烧到附近的敌人', before: 93161008, effects: [3136] }),
  onHit(3004, {
    id: 93171014,
    name: '碎冰',
    desc: '冰锥命中时碎开，追加50%的伤害',
    before: ice.skill,
    effects: [3137],
    show: 3301006,
  }),
  learned({ id: 93171015, name: '冰渣飞溅', desc: '碎冰会溅到附近的敌人', before: 93171014, effects: [3138] }),
  onHit(3005, {
    id: 93181014,
    name: '电光',
    desc: '落雷命中时迸出电光，追加50%的伤害',
    before: thunder.skill,
    effects: [3139],
    show: 3301008,
  }),
  learned({ id: 93181015, name: '连环电', desc: '电光会跳到附近的敌人身上', before: 93181014, effects: [3140] }),
]

/**
 * A variant's place gives its number, 6 + k: burning, at k = 2, is 93101008 for set 1. The icons
 * in HeroSkillStudyConfig and the texts in HeroDefaultSkillReplaceConfig go by the same numbers,
 * so a variant put in between would shift them.
 */
const rows: SkillTypeRow[] = [
  ...moreBullets,
  ...variants.flatMap((variant, k) =>
    heroBullets.map((bullet) => onHit(3002, { id: chainId(bullet.set, 6 + k, 1), ...variant(bullet) })),
  ),
  ...fireSkills,
  ...iceSkills,
  ...thunderSkills,
  ...extras,
]

/** The skills of the hero, which the skill temple unlocks. */
export const HeroSkillTypeConfig = makeTable('HeroSkillTypeConfig', rows)
