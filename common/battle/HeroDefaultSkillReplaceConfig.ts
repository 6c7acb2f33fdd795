/*
 * Gives thirteen skills one id each that holds for all five hero groups. A text's place in the
 * list sets both its id and its study entries, so reordering the texts changes both.
 */
import { makeTable } from '../table'

/** A skill of the temple that exists once for each hero. */
export interface HeroSkillReplaceRow {
  readonly id: number
  /** The study entry by hero group. */
  readonly replace_skill: Readonly<Record<number, number>>
  readonly desc: string
  readonly name: string
}

const moreBullets = ['子弹强化', '英雄每次放出的子弹变多'] as const

const texts: readonly (readonly [name: string, desc: string])[] = [
  moreBullets,
  moreBullets,
  moreBullets,
  moreBullets,
  moreBullets,
  ['冰冻', '英雄的子弹有几率冰冻敌人'],
  ['减速', '英雄的子弹让敌人走得更慢'],
  ['灼烧', '英雄的子弹会点燃敌人'],
  ['爆炸', '英雄的子弹命中时可能爆炸'],
  ['击退', '英雄的子弹有几率把敌人推回去'],
  ['眩晕', '英雄的子弹有几率把敌人敲晕'],
  ['穿透', '英雄的子弹可以多穿过1个敌人'],
  ['伤害强化', '英雄子弹的伤害提高10%'],
]

const rows = texts.map(([name, desc], k): HeroSkillReplaceRow => {
  const no = k + 1
  // Number 2 starts at 3993201002, as its step is in the id twice, and hero 3 then has 3993203002;
  // number 6 starts at 3093101006, with step 1.
  const firstHero = no <= 5 ? 3993001000 + no * 100001 : 3093101000 + no
  return {
    id: 1000 + no,
    replace_skill: Object.fromEntries([1, 2, 3, 4, 5].map((hero) => [hero, firstHero + 1000 * (hero - 1)])),
    desc,
    name,
  }
})

export const HeroDefaultSkillReplaceConfig = makeTable('HeroDefaultSkillReplaceConfig', rows, 'HeroGrowConfig')
