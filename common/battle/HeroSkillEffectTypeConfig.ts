/*
 * Lists the effects that the hero's skills point to by id. The rows come in blocks whose first ids
 * are written out, while the ids within a block are counted. A longer block would therefore run
 * into the next one, and HeroSkillTypeConfig, which works out the same ids by itself, would name
 * the wrong effects.
 */
import { makeTable } from '../table'
import type { SkillEffectRow } from './combatRows'
import { PassiveSkillBulletHitEffectType, PassiveSkillEffectType } from './PassiveSkillConst'

const { Skill_Grow, Bullet_Level_Up, Repel, HitEffect, Bullte_Hit_Times_Plus, Bullet_Damage_Mul } =
  PassiveSkillEffectType
const { Explosion } = PassiveSkillBulletHitEffectType

const heroBullets = [53001001, 53002001, 53003001, 53004001, 53005001]
const templeBullets = [53105001, 53105002, 53105003]

/** More bullets, each of them weaker: levels 2 to 6 of every skill, then the damage that goes with each level. */
function levels(firstId: number, skills: readonly number[]): SkillEffectRow[] {
  // Skill by skill, five levels each: the second hero bullet has places 5 to 9, hence its levels
  // in 3006 to 3010 and its damage in 3031 to 3035.
  const steps = skills.flatMap((skill) => [2, 3, 4, 5, 6].map((level) => ({ skill, level })))
  return [
    ...steps.map(({ skill, level }, k) => row(firstId + k, Bullet_Level_Up, level, skill)),
    ...steps.map(({ skill, level }, k) => {
      // The five values of a skill, -40 and four times 10, add up to 0.
      return row(firstId + steps.length + k, Bullet_Damage_Mul, level === 2 ? -40 : 10, skill)
    }),
  ]
}

function row(id: number, effect_type: PassiveSkillEffectType, param_value1: number, param_key?: number): SkillEffectRow {
  // Compares with undefined, so a key of 0 would still be kept.
  return { id, effect_type, param_value1, ...(param_key !== undefined && { param_key }) }
}

/** So many rows of one kind with ids in a row. */
function run(firstId: number, count: number, effect_type: PassiveSkillEffectType, valueOf: (k: number) => number): SkillEffectRow[] {
  return Array.from({ length: count }, (_, k) => row(firstId + k, effect_type, valueOf(k)))
}

const rows: SkillEffectRow[] = [
  ...levels(3001, heroBullets),
  ...levels(3051, templeBullets),
  ...run(3081, 5, HitEffect, () => Explosion),
  ...run(3086, 5, Repel, () => 35),
  ...run(3091, 30, Skill_Grow, (k) => 3001 + k),
  ...run(3121, 7, Bullte_Hit_Times_Plus, () => 1),
  ...[...heroBullets, ...templeBullets].map((skill, k) => row(3128 + k, Bullet_Damage_Mul, 10, skill)),
  row(3136, Skill_Grow, 3031),
  row(3137, HitEffect, 50),
  row(3138, Skill_Grow, 3032),
  row(3139, HitEffect, 50),
  row(3140, Skill_Grow, 3033),
]

export const HeroSkillEffectTypeConfig = makeTable('HeroSkillEffectTypeConfig', rows)
