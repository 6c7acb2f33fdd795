import type { MonsterBrushGroupRow } from './stage/MonsterBrushGroupConfig'
import type { MonsterPointRow } from './stage/MonsterPointConfig'
import type { DayPlan, WaveRow } from './stage/waveRow'

/** The share of a day's monsters that must be killed for one level-up. */
const KILLS_PER_LEVEL = 0.9

/** The battle experience that one level-up takes, by stage, then by day. */
export type LevelUpExp = ReadonlyMap<number, ReadonlyMap<number, number>>

/** How many monsters each spawn point brings. */
export function countMonsters(
  points: ReadonlyMap<number, MonsterPointRow>,
  brushGroups: ReadonlyMap<number, MonsterBrushGroupRow>,
): ReadonlyMap<number, number> {
  const monstersOf = ({ list }: MonsterPointRow) => sum(list, (spawn) => brushGroups.get(spawn.brush_group_id)?.total ?? 0)
  return new Map([...points].map(([id, point]) => [id, monstersOf(point)]))
}

export function levelUpExp(stages: ReadonlyMap<number, WaveRow>, monstersOfPoint: ReadonlyMap<number, number>): LevelUpExp {
  const monstersOf = (point: number) => monstersOfPoint.get(point) ?? 0
  const monstersOfDay = (plan: DayPlan | undefined) =>
    plan ? sum(plan.point_id_list, monstersOf) * plan.repeat_times : 0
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

function sum<Item>(items: readonly Item[], valueOf: (item: Item) => number): number {
  return items.reduce((total, item) => total + valueOf(item), 0)
}
