import { RoleProperties } from '../../battle/FighterConst'
import { baseAttack, levelsTo, maxCurveLevel, scaled } from '../levelCurve'
import { makeTable, type PropMap } from '../table'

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

const rows = heroes.flatMap(([attack, speed, levels], index) =>
  levelsTo(levels).map((level): CardLevelRow => ({
    group_id: index + 1,
    level,
    props: new Map([
      [RoleProperties.hp, 1000],
      [RoleProperties.attack, scaled(baseAttack(level), attack)],
      [RoleProperties.defense, 0],
      [RoleProperties.attack_speed, speed],
      [RoleProperties.move_speed, 200],
    ]),
  })),
)

export const HeroLevelConfig = makeTable('HeroLevelConfig', rows, 'HeroTypeConfig')
