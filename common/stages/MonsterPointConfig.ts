import { makeTable } from '../table'
import { pointPlaces, type PointPlace } from './maze/mazePlan'
import { brushGroupId } from './MonsterBrushGroupConfig'
import { MonsterBrushType, MonsterPathType } from './MonsterConfig'
import { type BossGroup, type MonsterGroup, monsters, type OrdinaryGroup } from './monsters'

export interface MonsterPointEntry {
  /** Seconds from the start of the repetition. */
  readonly time: number
  /**
   * The spawn row 1 to 3 above the board; for kinds that enter from the side the place beside it: 1 and 2 on the
   * left, 9 and 10 on the right.
   */
  readonly row_pos: number
  readonly brush_group_id: number
}

export interface MonsterPointRow {
  readonly type_id: number
  readonly typeId: number
  readonly list: readonly MonsterPointEntry[]
}

const { SameTime, UniformSpeed, RandomPos } = MonsterBrushType
const FIRST_POINT = 70010001
const MAX_ENTRIES = 10

/** The boss of each boss point, by the point's number. */
const bossPoints: Readonly<Record<number, BossGroup | undefined>> = {
  10: 19, 20: 19,
  30: 20, 44: 20,
  54: 19, 66: 21, 91: 24,
  101: 20, 117: 22, 136: 23,
  146: 23, 162: 23, 181: 21,
  191: 22, 205: 24, 224: 25,
  234: 21, 251: 25, 271: 26,
  281: 23, 299: 26, 318: 27,
  328: 24, 344: 25, 369: 28,
  379: 27, 395: 28, 414: 22,
  424: 23, 440: 27, 459: 20,
  469: 27, 483: 19, 502: 28,
}

/** Time, row, monster group, how many of them, and how they come if not all at the same time. */
type HandMadeEntry = readonly [time: number, row: number, group: MonsterGroup, total: number, way?: MonsterBrushType]

/** Points set by hand, by number. The first nine are a new player's first days. */
const handMadePoints: Readonly<Record<number, readonly HandMadeEntry[] | undefined>> = {
  1: [[1, 1, 1, 5]],
  2: [[1, 1, 1, 5], [2, 1, 1, 5]],
  3: [[1, 1, 1, 5], [2, 1, 1, 3], [3, 1, 2, 2]],
  4: [[1, 1, 1, 6], [2.5, 1, 1, 6]],
  5: [[1, 1, 1, 6], [2, 1, 1, 6], [3.5, 1, 1, 6]],
  6: [[1, 1, 1, 6], [2.5, 1, 3, 4], [4, 1, 2, 2]],
  7: [[1, 1, 1, 6], [2, 1, 1, 6], [3.5, 1, 6, 6], [5, 1, 3, 2]],
  8: [[1, 1, 1, 6], [2, 2, 6, 5], [3.5, 1, 1, 6], [5, 2, 3, 4, RandomPos]],
  9: [[1, 1, 1, 6], [2, 2, 6, 6], [3.5, 1, 1, 6], [5, 2, 3, 4], [6.5, 1, 2, 2]],
  50: [[1, 1, 7, 3], [2, 2, 3, 3], [3, 2, 7, 4], [4, 1, 3, 2], [5, 1, 7, 4], [5.5, 2, 3, 1]],
  98: [[1, 2, 2, 6], [1.6, 2, 2, 6], [2.2, 1, 2, 6], [2.8, 1, 2, 6], [3.5, 9, 13, 4, UniformSpeed], [4, 2, 13, 4, UniformSpeed]],
}

/**
 * Who comes in each maze row: two kinds that make the crowd and all enter from the top, then the guests who join them
 * from day 3 on, one more every third day.
 */
const casts: readonly (readonly OrdinaryGroup[])[] = [
  [1, 6, 3, 4, 2],
  [6, 1, 3, 4, 2, 7],
  [7, 1, 3, 5, 4, 2],
  [6, 7, 13, 8, 3, 2],
  [12, 7, 10, 14, 5, 9],
  [15, 12, 16, 8, 3, 2],
  [6, 15, 18, 13, 4, 17],
  [7, 12, 10, 14, 17, 5],
  [15, 6, 16, 18, 5, 9],
  [12, 15, 14, 13, 3, 17],
  [7, 6, 18, 16, 8, 9],
  [15, 12, 5, 4, 13, 17],
]

function comesFromSide(group: MonsterGroup): boolean {
  const { path } = monsters[group]
  return path === MonsterPathType.InsideLine || path === MonsterPathType.InsideArc
}

const sides = [2, 9]
const ways = [SameTime, RandomPos, SameTime, UniformSpeed]

function makeEntries({ id, row, day, share }: PointPlace): MonsterPointEntry[] {
  const [first, second, ...guests] = casts[row - 1]
  const crowd = id % 2 === 0 ? first : second
  const arrived = guests.slice(0, Math.floor(day / 3))
  const entries: MonsterPointEntry[] = []
  let left = Math.ceil((5 + 2 * day) / share)
  for (let turn = 0; left > 1 && turn < MAX_ENTRIES; turn++) {
    const isGuest = turn % 2 === 1 && arrived.length > 0
    const group = isGuest ? arrived[(id + (turn >> 1)) % arrived.length] : crowd
    const total = Math.min(left, monsters[group].atOnce)
    entries.push({
      // A breath after every third entry.
      time: 1 + turn + 0.5 * Math.floor(turn / 3),
      row_pos: comesFromSide(group) ? sides[(turn >> 1) % 2] : isGuest ? 2 : 1,
      brush_group_id: brushGroupId(group, total, total === 1 ? SameTime : wayOf(group, id + turn)),
    })
    left -= total
  }
  return entries
}

/** Those who come from the side come one after another; the others take turns. */
function wayOf(group: MonsterGroup, turn: number): MonsterBrushType {
  return comesFromSide(group) ? UniformSpeed : ways[turn % 4]
}

function entriesOf(place: PointPlace): MonsterPointEntry[] {
  const boss = bossAt(place.id)
  if (boss) return [{ time: 2, row_pos: 1, brush_group_id: brushGroupId(boss, 1) }]
  const handMade = handMadePoints[place.id - FIRST_POINT + 1]
  return handMade?.map(([time, row_pos, ...group]) => ({ time, row_pos, brush_group_id: brushGroupId(...group) })) ?? makeEntries(place)
}

export const MonsterPointConfig = makeTable('MonsterPointConfig', () => pointPlaces.map((place): MonsterPointRow => {
  return { type_id: place.id, typeId: place.id, list: entriesOf(place) }
}))

/** The boss group that a spawn point releases, if it has one. */
export function bossAt(point: number): BossGroup | undefined {
  return bossPoints[point - FIRST_POINT + 1]
}

const pointsByBoss = new Map(Object.entries(bossPoints).map(([no, boss]) => [boss, FIRST_POINT + Number(no) - 1]))

/** A spawn point that releases the boss of a group. */
export function bossPointOf(group: BossGroup): number {
  const point = pointsByBoss.get(group)
  if (!point) throw new Error(`No spawn point releases boss ${group}`)
  return point
}
