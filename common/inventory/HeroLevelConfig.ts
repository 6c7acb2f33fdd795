import { RoleProperties } from '../battle/FighterConst'
import { baseAttack, maxCurveLevel, scaled } from '../levelCurve'
import { Levels, makeLevelTable, type PropMap } from '../table'

/** The base properties of a role or hero at one card level. */
export interface CardLevelRow {
  readonly group_id: number
  readonly level: number
  readonly props: PropMap
}

/** Attack in thousandths of a plain role's, attack speed, and the last level. */
const heroes: readonly (readonly [attack: number, speed: number, levels: number])[] = [
  [750, 200, 100],
  [810, 250, maxCurveLevel],
  [870, 250, 100],
  [930, 300, 100],
  [990, 300, 100],
]

function levelsOf(hero: number, [attack, speed, last]: (typeof heroes)[number]): Levels<CardLevelRow> {
  return new Levels(last, (level) => ({
    group_id: hero,
    level,
    props: new Map([
      [RoleProperties.hp, 1000],
      [RoleProperties.attack, scaled(baseAttack(level), attack)],
      [RoleProperties.defense, 0],
      [RoleProperties.attack_speed, speed],
      [RoleProperties.move_speed, 200],
    ]),
  }))
}

export const HeroLevelConfig = makeLevelTable(
  'HeroLevelConfig',
  new Map(heroes.map((hero, index) => [index + 1, levelsOf(index + 1, hero)])),
  'HeroTypeConfig',
)
