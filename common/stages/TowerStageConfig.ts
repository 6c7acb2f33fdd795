import { range } from '../range'
import { makeTable } from '../table'
import { mazePoints, pointPlaces } from './maze/mazePlan'
import { padDays, type WaveRow } from './waveRow'

const FIRST_POINT = 70010001

/** Floors whose monsters are joined by those of the first spawn point. */
const crowdedFloors = new Set([
  ...range(36, 39), 58, 59, ...range(61, 64), ...range(66, 69), 82, 84,
  ...range(86, 89), ...range(91, 94), ...range(96, 99),
])

/** The spawn points of the boss floors 5, 10, 15 and so on: bosses of the main stages in their order. */
const bossFloorPoints = [
  ...[1, 2].flatMap((level) => mazePoints(level, 10)),
  ...range(4, 9).flatMap((level) => [10, 20, 30].flatMap((day) => mazePoints(level, day))),
]

function pointsOf(floor: number): number[] {
  if (floor % 5 === 0) return [bossFloorPoints[floor / 5 - 1]]
  // An ordinary floor plays the point of its number; where that one holds a boss, the next.
  const isBossPoint = pointPlaces[floor - 1].day % 10 === 0
  const point = FIRST_POINT + floor - (isBossPoint ? 0 : 1)
  return crowdedFloors.has(floor) ? [point, FIRST_POINT] : [point]
}

export const TowerStageConfig = makeTable('TowerStageConfig', () => range(1, 100).map((floor): WaveRow => {
  const isBossFloor = floor % 5 === 0
  return {
    id: floor,
    name: `第${floor}层`,
    step: 20,
    map_id: 4,
    days: 1,
    day_is_boss: isBossFloor ? [1] : [],
    reset_days: [],
    hp_mul_list: [1],
    days_list: padDays([{ level: 2 * floor, repeat_times: isBossFloor ? 1 : 2, point_id_list: pointsOf(floor) }], 5),
  }
}))
