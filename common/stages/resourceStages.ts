import { range } from '../range'
import { mazePoints } from './maze/mazePlan'
import { bossPointOf } from './MonsterPointConfig'
import type { BossGroup } from './monsters'
import type { WaveRow } from './waveRow'

/**
 * The ten levels of a resource stage. Level 1 plays days of the maze level `firstSource`, the next ones those after
 * it; the last day belongs to the boss whom the stage's card shows.
 */
export function resourceStages(name: string, firstSource: number, boss: BossGroup): WaveRow[] {
  return range(1, 10).map((id) => ({
    id,
    name,
    step: 6,
    map_id: ((id - 1) % 3) + 1,
    days: 5,
    day_is_boss: [5],
    reset_days: [],
    hp_mul_list: [1],
    days_list: range(1, 5).map((day) => ({
      level: (id * (id + 1)) / 2,
      repeat_times: day === 5 ? 1 : 2,
      point_id_list: day === 5 ? [bossPointOf(boss)] : [mazePoints(firstSource + id - 1, 2 * day - 1)[0]],
    })),
  }))
}
