import { range } from '../range'
import { makeTable } from '../table'
import { mazePoints } from './maze/mazePlan'
import { bossAt } from './MonsterPointConfig'
import { MonsterTypeConfig } from './MonsterTypeConfig'
import type { WaveRow } from './waveRow'

/** Twelve bosses take turns; the last two levels end on the eleventh and the tenth. */
const lastTurns: Readonly<Record<number, number>> = { 49: 11, 50: 10 }

/** The spawn point whose boss invades at a level. */
export function worldBossPoint(id: number): number {
  return mazePoints(lastTurns[id] ?? ((id - 1) % 12) + 1, 20)[0]
}

export const WorldBossStageConifg = makeTable('WorldBossStageConifg', () => range(1, 50).map((id): WaveRow => {
  const point = worldBossPoint(id)
  const boss = MonsterTypeConfig.config.find((row) => row.group_id === bossAt(point))
  return {
    id,
    name: boss?.name ?? '',
    step: 20,
    map_id: 4,
    days: 1,
    day_is_boss: [1],
    reset_days: [],
    hp_mul_list: [1],
    days_list: [{ level: 4 * id, repeat_times: 1, point_id_list: [point] }],
  }
}))
