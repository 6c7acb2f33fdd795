/*
 * Gives each monster group its hit points and passive skills for the levels up to the maximum. A
 * single curve, that of group 1, serves all groups; each group scales it by its own factor.
 */
import { RoleProperties } from '../battle/FighterConst'
import { scaled } from '../levelCurve'
import { Levels, makeLevelTable, type PropMap } from '../table'
import { interpolate } from './interpolate'
import { type MonsterGroup, monsterGroups, monsters } from './monsters'

export interface MonsterLevelRow {
  readonly group_id: number
  readonly level: number
  readonly props: PropMap
  readonly default_skill?: number
  readonly skill_list?: readonly number[]
  /** Skills that the monster has from its birth. */
  readonly passive_skill_list: readonly number[]
}

/**
 * Also the place of the last anchor below, so raising it alone flattens the growth after level
 * 200.
 */
export const MAX_MONSTER_LEVEL = 240

/** Hit points of group 1 at some levels; they rise in straight lines between them. */
const hpAnchors: readonly (readonly [number, number])[] = [
  [1, 320],
  [10, 1616],
  [11, 1765],
  [20, 3220],
  [40, 6482],
  [41, 6660],
  [60, 9836],
  [100, 16749],
  [150, 25850],
  [157, 27184],
  [200, 35554],
  [MAX_MONSTER_LEVEL, 43776],
]

function levelsOf(group_id: MonsterGroup): Levels<MonsterLevelRow> {
  const monster = monsters[group_id]
  const passive_skill_list = 'skills' in monster ? monster.skills : []
  return new Levels(MAX_MONSTER_LEVEL, (level) => {
    // Level 30 lies halfway between 3220 at level 20 and 6482 at level 40, which gives 4851 before
    // the group's factor is applied.
    const hp = scaled(Math.round(interpolate(hpAnchors, level)), monster.hp)
    return { group_id, level, props: new Map([[RoleProperties.hp, hp]]), passive_skill_list }
  })
}

const groups = new Map(monsterGroups.map((group) => [group, levelsOf(group)]))

export const MonsterLevelConfig = makeLevelTable('MonsterLevelConfig', groups, 'MonsterTypeConfig')
