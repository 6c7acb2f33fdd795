import type { MonsterBrushGroupRow } from './stages/MonsterBrushGroupConfig'
import type { MonsterPointEntry, MonsterPointRow } from './stages/MonsterPointConfig'
import type { DayPlan, WaveRow } from './stages/waveRow'

/** The share of a day's monsters that must be killed for one level-up. */
const KILLS_PER_LEVEL = 0.9

/** The battle experience that one level-up takes, by stage, then by day. */
export type LevelUpExp = ReadonlyMap<number, ReadonlyMap<number, number>>

/** How many monsters each spawn point brings. */
export function countMonsters(
  points: ReadonlyMap<number, MonsterPointRow>,
  brushGroups: ReadonlyMap<number, MonsterBrushGroupRow>,
): ReadonlyMap<number, number> {
  const add = (total: number, spawn: MonsterPointEntry) => total + (brushGroups.get(spawn.brush_group_id)?.total ?? 0)
  const counts = new Map<number, number>()
  points.forEach((point, id) => counts.set(id, point.list.reduce(add, 0)))
  return counts
}

export function levelUpExp(stages: ReadonlyMap<number, WaveRow>, monstersOfPoint: ReadonlyMap<number, number>): LevelUpExp {
  const add = (total: number, point: number) => total + (monstersOfPoint.get(point) ?? 0)
  const monstersOfDay = (plan: DayPlan | undefined) => (plan ? plan.point_id_list.reduce(add, 0) * plan.repeat_times : 0)
  return new Map([...stages].map(([id, stage]) => [id, expOfStage(stage, monstersOfDay)]))
}

/** A boss day takes as much as the last ordinary day before it; without one it has no value. */
function expOfStage(stage: WaveRow, monstersOfDay: (plan: DayPlan | undefined) => number) {
  const days = new Map<number, number>()
  let exp: number | undefined
  for (let day = 1; day <= stage.days; day++) {
    if (!stage.day_is_boss.includes(day)) exp = Math.ceil(KILLS_PER_LEVEL * monstersOfDay(stage.days_list[day - 1]))
    if (exp !== undefined) days.set(day, exp)
  }
  return days
}
