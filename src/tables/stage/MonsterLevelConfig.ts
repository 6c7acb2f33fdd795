/*
 * Builds one row for each monster group and level, with its hit points and passive skills. The
 * curve of group 1 is worked out once per level from a few anchors, and each group then takes its
 * share of it. Ordinary groups come first and have no passive skills; boss groups share one large
 * factor and differ by their skills.
 */
import { RoleProperties } from '../../battle/FighterConst'
import { levelsTo, scaled } from '../levelCurve'
import { makeTable, props, type PropMap } from '../table'
import { bossGroups, ordinaryGroups } from './MonsterQualityConfig'

export interface MonsterLevelRow {
  readonly group_id: number
  readonly level: number
  readonly props: PropMap
  readonly default_skill?: number
  readonly skill_list?: readonly number[]
  /** Skills that the monster has from its birth, the same at every level. */
  readonly passive_skill_list: readonly number[]
}

const MAX_LEVEL = 240

/** Hit points of group 1 at some levels; between them they rise in a straight line. */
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
  [MAX_LEVEL, 43776],
]

/** Hit points against group 1, in thousandths: few for the quick ones, many for the rare ones. */
const hpShare: Readonly<Record<number, number | undefined>> = {
  2: 500,
  3: 800,
  5: 800,
  13: 800,
  17: 800,
  4: 2000,
  8: 2000,
  14: 2000,
  18: 2000,
}
/**
 * Fifty times the hit points of group 1: at level 1 that is 320 × 50 = 16000.
 */
const BOSS_HP_SHARE = 50000

const FREEZE_AROUND = 94101001
const STEP_FORWARD = 94101002
const STUN_TRAMPLED = 94101003
const WEAKEN_ALL = 94101004
const SHUFFLE = 94101005
const SUMMON = 94101006
const KILL_ONE = 94101007
const FORWARD_WHEN_HURT = 94101008

/**
 * Each boss group needs an entry: the type lets a missing one through, and its rows would carry
 * undefined instead of a list.
 */
const bossSkills: Readonly<Record<number, readonly number[]>> = {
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

const levels = levelsTo(MAX_LEVEL)
const baseHp = levels.map(hpAtLevel)

/**
 * Takes the first anchor at or above the level and the one before it: level 5 gives 320 + 1296 × 4
 * / 9 = 896. Level 1 is an anchor itself, so it returns before `next - 1` could leave the list.
 * Above the last anchor none is found, and the call throws.
 */
function hpAtLevel(level: number): number {
  const next = hpAnchors.findIndex(([anchor]) => anchor >= level)
  const [toLevel, toHp] = hpAnchors[next]
  if (toLevel === level) return toHp
  const [fromLevel, fromHp] = hpAnchors[next - 1]
  return Math.round(fromHp + ((toHp - fromHp) * (level - fromLevel)) / (toLevel - fromLevel))
}

function levelRows(group_id: number, share: number, passive_skill_list: readonly number[]): MonsterLevelRow[] {
  return levels.map((level) => ({
    group_id,
    level,
    props: props({ [RoleProperties.hp]: scaled(baseHp[level - 1], share) }),
    passive_skill_list,
  }))
}

export const MonsterLevelConfig = makeTable(
  'MonsterLevelConfig',
  [
    ...ordinaryGroups.flatMap((group) => levelRows(group, hpShare[group] ?? 1000, [])),
    ...bossGroups.flatMap((group) => levelRows(group, BOSS_HP_SHARE, bossSkills[group])),
  ],
  'MonsterTypeConfig',
)
