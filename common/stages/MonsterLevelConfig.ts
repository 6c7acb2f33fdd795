import { RoleProperties } from '../battle/FighterConst'
import { scaled } from '../levelCurve'
import { Levels, makeLevelTable, type PropMap } from '../table'
import { interpolate } from './interpolate'

export interface MonsterLevelRow {
  readonly group_id: number
  readonly level: number
  readonly props: PropMap
  readonly default_skill?: number
  readonly skill_list?: readonly number[]
  /** Skills that the monster has from its birth, the same at every level. */
  readonly passive_skill_list: readonly number[]
}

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

/** Hit points against group 1, in thousandths: fewer for the quick ones and those who go round the roles, many for bosses. */
const hpShares: readonly (readonly [share: number, groups: readonly number[]])[] = [
  [500, [2]],
  [900, [3, 5, 13, 17]],
  [1000, [1, 9, 10, 16]],
  [1200, [6, 7, 12, 15]],
  [2000, [18]],
  [2400, [4, 8, 14]],
  [65000, [21, 23, 24, 26, 27]],
  [100000, [19, 20, 22, 25, 28]],
]

const FREEZE_AROUND = 94101001
const STEP_FORWARD = 94101002
const STUN_TRAMPLED = 94101003
const WEAKEN_ALL = 94101004
const SHUFFLE = 94101005
const SUMMON = 94101006
const KILL_ONE = 94101007
const FORWARD_WHEN_HURT = 94101008

const bossSkills: Readonly<Record<number, readonly number[] | undefined>> = {
  19: [WEAKEN_ALL],
  20: [FORWARD_WHEN_HURT],
  21: [STUN_TRAMPLED],
  22: [FREEZE_AROUND],
  23: [KILL_ONE],
  24: [SUMMON],
  25: [SHUFFLE],
  26: [FREEZE_AROUND, STUN_TRAMPLED],
  27: [STEP_FORWARD],
  28: [KILL_ONE, SHUFFLE],
}

function levelsOf(group_id: number, share: number): Levels<MonsterLevelRow> {
  const passive_skill_list = bossSkills[group_id] ?? []
  return new Levels(MAX_MONSTER_LEVEL, (level) => {
    const hp = scaled(Math.round(interpolate(hpAnchors, level)), share)
    return { group_id, level, props: new Map([[RoleProperties.hp, hp]]), passive_skill_list }
  })
}

const groups = hpShares
  .flatMap(([share, groupsOfShare]) => groupsOfShare.map((group) => [group, levelsOf(group, share)] as const))
  .sort((a, b) => a[0] - b[0])

export const MonsterLevelConfig = makeLevelTable('MonsterLevelConfig', new Map(groups), 'MonsterTypeConfig')
