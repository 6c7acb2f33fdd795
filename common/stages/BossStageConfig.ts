/*
 * Builds the ten boss stages, each lasting ten days with a single spawn point a day.
 */
import { range } from '../range'
import { makeTable } from '../table'
import { mazePoints } from './maze/mazePlan'
import { bossPointOf } from './MonsterPointConfig'
import { bossGroups } from './monsters'
import type { WaveRow } from './waveRow'

const dayLevels = [1, 4, 7, 10, 15, 20, 25, 30, 35, 40]

/** Days 1 to 5 grow like a maze level; then five bosses follow, the one whose turn it is last. */
function pointOf(id: number, day: number): number {
  // Stage 1 on day 3 takes the first of `mazePoints(3, 5)`.
  if (day <= 5) return mazePoints(id + 2, 2 * day - 1)[0]
  // The remainder wraps round the boss list, so each following stage starts its run of bosses one
  // place further on.
  return bossPointOf(bossGroups[(id - 1 + day) % bossGroups.length])
}

export const BossStageConfig = makeTable('BossStageConfig', () => range(1, 10).map((id): WaveRow => ({
  id,
  name: '今日boss',
  step: 10,
  map_id: 201 + ((id - 1) % 3),
  days: 10,
  day_is_boss: [6, 7, 8, 9, 10],
  reset_days: [],
  hp_mul_list: [1, 1, 1, 1, 1],
  days_list: dayLevels.map((level, index) => ({
    level,
    repeat_times: index < 4 ? 2 : 1,
    point_id_list: [pointOf(id, index + 1)],
  })),
})))
