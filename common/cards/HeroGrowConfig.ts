import type { ItemRecord } from '../inventory/BagConst'
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { range } from '../range'
import { makeTable } from '../table'

/** One step of the skill temple: a skill for the hero and a bonus for all, each learnt for itself. */
export interface HeroGrowRow {
  /** The player level that opens the step. */
  readonly player_level: number
  /** A skill line of the hero, or one of the kinds below. */
  readonly skill_base_id: number
  /** 1: a skill that exists once for each hero. */
  readonly is_replace_skill?: number
  /** 1: a bullet skill. */
  readonly is_bullet_skill?: number
  readonly skill_level: number
  readonly skill_study_cost: readonly Readonly<ItemRecord>[]
  readonly prop_add_id: number
  readonly prop_study_cost: readonly Readonly<ItemRecord>[]
}

const FIRE = { bullet: 6, hit: 61 }
const ICE = { bullet: 7, hit: 71 }
const THUNDER = { bullet: 8, hit: 81 }

/** Skills that exist once for each hero, by player level. */
const replaceSkills: Readonly<Record<number, number>> = {
  1: 1001, 2: 1013, 10: 1008, 14: 1002, 19: 1007, 23: 1003, 28: 1010, 32: 1004, 37: 1009, 43: 1005, 50: 1006, 66: 1011, 74: 1012,
}
/** The three spells that every hero can learn, by player level. */
const bulletSkills: Readonly<Record<number, number>> = { 3: 53105001, 5: 53105002, 7: 53105003 }

function study(set: number, no: number, step = 1): number {
  return 3_093_000_000 + 100_000 * step + 1000 * set + no
}

const steps = [1, 2, 3, 4, 5]

/** A spell's skills, each after the one that it builds upon: what its hits do, and more bullets at once. */
function spellSkills({ bullet, hit }: typeof FIRE, ...more: number[]): number[] {
  const chain = (no: number) => [study(hit, no), ...steps.map((step) => study(hit, no + 1, step))]
  return [study(bullet, 13), ...weave(chain(6), steps.map((step) => study(bullet, step, step)), chain(8), more)]
}

/** Takes from each list in turn. */
function weave(...lists: readonly (readonly number[])[]): number[] {
  const longest = Math.max(...lists.map((list) => list.length))
  return Array.from({ length: longest }, (_, index) => lists.flatMap((list) => list.slice(index, index + 1))).flat()
}

const skills = weave(
  spellSkills(FIRE),
  [...spellSkills(ICE, study(ICE.hit, 14), study(ICE.hit, 15)), study(ICE.bullet, 10)],
  spellSkills(THUNDER, study(THUNDER.hit, 14), study(THUNDER.hit, 15)),
)

/** Levels at which the bonus becomes dearer; they raise the attack, those between them the attack speed. */
const dearerFrom = [...range(1, 49).filter((level) => level % 2 === 1), 50, 54, 58, 62, 64, 68, 72, 76, 80, 84, 90, 94, 98]
const ATTACK = 1
const ATTACK_SPEED = 2

const levels = range(1, 100).filter((level) => level <= 50 || level % 2 === 0)

let nextSkill = 0

export const HeroGrowConfig = makeTable('HeroGrowConfig', () => levels.map((player_level): HeroGrowRow => {
  const replaced = replaceSkills[player_level]
  const bullet = bulletSkills[player_level]
  return {
    player_level,
    skill_base_id: replaced ?? bullet ?? skills[nextSkill++],
    ...(replaced && { is_replace_skill: 1 }),
    ...(bullet && { is_bullet_skill: 1 }),
    skill_level: 1,
    skill_study_cost: [item(ItemTypeId.STAR_COIN, 1)],
    prop_add_id: dearerFrom.includes(player_level) ? ATTACK : ATTACK_SPEED,
    prop_study_cost: [item(ItemTypeId.COIN, 1000 * dearerFrom.filter((level) => level <= player_level).length)],
  }
}))
