import { RoleProperties } from '../battle/FighterConst'
import { baseAttack, baseAttackSpeed, maxCurveLevel, scaled } from '../levelCurve'
import { Levels, makeLevelTable } from '../table'
import type { CardLevelRow } from './HeroLevelConfig'
import { RoleTypeConfig, type RoleTypeRow } from './RoleTypeConfig'

type Factors = readonly [attack: number, speed: number]

/** Thousandths of the common curve, by the way a role's bullet hits. */
const straight: Factors = [1000, 1000]
const homing: Factors = [950, 1000]
const aroundItself: Factors = [1200, 1000]
const turning: Factors = [900, 1100]
const piercing: Factors = [950, 900]

const factorsOf: Readonly<Record<number, Factors>> = {
  2: aroundItself,
  3: turning,
  /** The first to slow and freeze: it pays with its strength. */
  4: [650, 800],
  5: piercing,
  6: homing,
  8: aroundItself,
  9: turning,
  10: aroundItself,
  15: homing,
  17: homing,
  18: homing,
  19: aroundItself,
  25: turning,
  26: turning,
  27: homing,
  29: piercing,
  32: piercing,
  33: piercing,
  34: homing,
  35: piercing,
  36: homing,
  38: homing,
  39: piercing,
  40: piercing,
}

/** Roles with three or more states to hand out hit a little less hard. */
const controllers = new Set([16, 18, 21, 24, 27, 28, 31, 33, 34, 35, 36, 37, 38, 39, 40])

/** Percent of the attack, for roles whose skills make them much stronger or weaker than their equals in the same fight. */
const corrections: Readonly<Record<number, number | undefined>> = {
  7: 130, 8: 170, 10: 55, 18: 125, 21: 130, 26: 75, 28: 85, 29: 150, 38: 165, 39: 150, 40: 130,
}

/** Attack in percent: a rarer role is a little stronger at the same level. */
function attackPercent(group: number): number {
  const ofBand = group <= 8 ? 100 : group <= 20 ? 105 : 110
  const ofSkills = (controllers.has(group) ? 90 : 100) * ((corrections[group] ?? 100) / 100)
  return (ofBand * ofSkills) / 100
}

/** Cards of the first twenty groups stop earlier, but recommended line-ups show them at levels up to 80. */
function lastLevel(group: number): number {
  return group <= 20 ? 120 : maxCurveLevel
}

function levelsOf({ group_id }: RoleTypeRow): Levels<CardLevelRow> {
  const [attackFactor, speedFactor] = factorsOf[group_id] ?? straight
  const attack = Math.round((attackFactor * attackPercent(group_id)) / 100)
  return new Levels(lastLevel(group_id), (level) => ({
    group_id,
    level,
    props: new Map<number, number>()
      .set(RoleProperties.attack, scaled(baseAttack(level), attack))
      .set(RoleProperties.attack_speed, scaled(baseAttackSpeed(level), speedFactor)),
  }))
}

export const RoleLevelConfig = makeLevelTable(
  'RoleLevelConfig',
  new Map(RoleTypeConfig.config.map((type) => [type.group_id, levelsOf(type)])),
  'RoleTypeConfig',
)
