/*
 * Turns a compact list of monster levels and hit-point multipliers into full wave rows, one per
 * maze level. A level's id is its place in that list, so rows can only be added at the end without
 * renumbering the others. The spawn points come from `mazePoints`, which repeats its twelve rows
 * for higher levels.
 */
import { range } from '../../range'
import { makeTable } from '../../table'
import { mazeTitle } from '../stageTitles'
import type { DayPlan, WaveRow } from '../waveRow'
import { mazePoints } from './mazePlan'

/** The numbered columns repeat the boss days; nothing reads them. */
export interface MazeStageRow extends WaveRow {
  readonly 1: number
  readonly 2: number
  readonly 3: number
}

/**
 * The multiplier lists are shared between levels, so a change to one reaches each level that names
 * it. Every fifth level takes a climbing list: FIRST_CLIMB at 5 and 10, CLIMB from 15 on.
 */
const GENTLE = [1, 2, 4, 10, 20]
const STEADY = [1, 4, 10, 20, 30]
const FIRST_CLIMB = [1, 4, 20, 20, 30]
const HARD = [1, 5, 10, 20, 30]
const CLIMB = [1, 5, 20, 30, 40]

/** Per maze level: the monsters' levels in its three blocks of ten days, and its hit-point multipliers. */
const mazeLevels: readonly (readonly [readonly number[], readonly number[]])[] = [
  [[1, 1, 1], GENTLE],
  [[1, 1, 1], GENTLE],
  [[3, 4, 5], GENTLE],
  [[4, 5, 6], STEADY],
  [[5, 7, 10], FIRST_CLIMB],
  [[6, 7, 8], STEADY],
  [[7, 8, 9], STEADY],
  [[8, 9, 10], STEADY],
  [[9, 10, 11], STEADY],
  [[10, 12, 20], FIRST_CLIMB],
  [[14, 15, 16], STEADY],
  [[15, 16, 17], STEADY],
  [[16, 17, 18], HARD],
  [[17, 18, 19], HARD],
  [[18, 20, 25], CLIMB],
  [[20, 21, 22], HARD],
  [[21, 22, 23], HARD],
  [[22, 23, 24], HARD],
  [[23, 24, 25], HARD],
  [[24, 26, 28], CLIMB],
  [[28, 29, 30], STEADY],
  [[29, 30, 31], STEADY],
  [[30, 31, 32], HARD],
  [[32, 33, 34], HARD],
  [[33, 35, 38], CLIMB],
  [[34, 35, 36], HARD],
  [[36, 37, 38], HARD],
  [[37, 38, 39], HARD],
  [[38, 39, 40], HARD],
  [[39, 41, 44], CLIMB],
  [[44, 45, 46], STEADY],
  [[45, 46, 47], STEADY],
  [[47, 48, 49], HARD],
  [[48, 49, 50], HARD],
  [[49, 51, 54], CLIMB],
  [[51, 52, 53], HARD],
]

/** Monster levels of days 31 to 39, which no floor holds. */
const spareLevels = [16, 30, 47, 65]

/**
 * Days above 30 must return early, since `mazePoints` knows only days 1 to 30. Below that, day 10
 * gives block floor(9 / 10) = 0 and day 11 gives block 1, so each boss day closes its own block.
 * Levels without an entry in `spareLevels` get 0.
 */
function dayPlan(id: number, levels: readonly number[], day: number): DayPlan {
  if (day === 40) return { level: 0, repeat_times: 1, point_id_list: [] }
  if (day > 30) return { level: spareLevels[id - 1] ?? 0, repeat_times: 2, point_id_list: [] }
  return {
    level: levels[Math.floor((day - 1) / 10)],
    repeat_times: day % 10 === 0 ? 1 : 2,
    point_id_list: mazePoints(id, day),
  }
}

/**
 * All 40 days are planned even where `days` is 20: the third floor of stages 1 and 2 still draws
 * its monsters from days 21 to 29.
 */
export const MazeStageConfig = makeTable('MazeStageConfig', () => mazeLevels.map(([levels, hp_mul_list], index): MazeStageRow => {
  const id = index + 1
  return {
    id,
    name: mazeTitle(id),
    step: 20,
    map_id: 4,
    days: id < 3 ? 20 : 30,
    day_is_boss: [10, 20, 30],
    1: 10,
    2: 20,
    3: 30,
    hp_mul_list,
    days_list: range(1, 40).map((day) => dayPlan(id, levels, day)),
  }
}))
