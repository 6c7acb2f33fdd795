import { range } from '../../range'

/**
 * Where each spawn point is played. The twelve maze rows own all spawn points, in day order; the other stages
 * borrow whole days from them.
 */

/** Per row: its first spawn point, the days that play two points, the days that play three. */
const rowSeeds: readonly (readonly [number, readonly number[], readonly number[]])[] = [
  [70010001, [], []],
  [70010021, [16, 17, 18, 19], []],
  [70010045, [18, 19, 21], [22, 23, 24, 26, 27, 28, 29]],
  [70010092, [12, 14, 16, 17, 18, 19, 21, 22, 23, 24, 25, 26, 27, 28, 29], []],
  [70010137, [12, 14, 16, 17, 18, 19, 21, 22, 23, 24, 25, 26, 27, 28, 29], []],
  [70010182, [16, 17, 18, 19, 21, 22, 23, 24, 25, 26, 27, 28, 29], []],
  [70010225, [12, 13, 14, 16, 17, 18, 19, 21, 22, 23, 24, 25, 26, 27, 28], [29]],
  [70010272, [11, 12, 13, 14, 16, 17, 18, 19, 21, 22, 23, 24, 25, 26, 27, 28, 29], []],
  [70010319, [12, 14, 16, 17, 18, 19, 21], [22, 23, 24, 26, 27, 28, 29]],
  [70010370, [12, 14, 16, 17, 18, 19, 21, 22, 23, 24, 25, 26, 27, 28, 29], []],
  [70010415, [12, 14, 16, 17, 18, 19, 21, 22, 23, 24, 25, 26, 27, 28, 29], []],
  [70010460, [16, 17, 18, 19, 21, 22, 23, 24, 25, 26, 27, 28, 29], []],
]

const days = range(1, 30)

/** The point ids of the days that each row owns: 20 for the first two, 30 for the others. */
const ownDays = rowSeeds.map(([first, two, three], index) => {
  let next = first
  return days.slice(0, index < 2 ? 20 : 30).map((day) => {
    const count = three.includes(day) ? 3 : two.includes(day) ? 2 : 1
    return Array.from({ length: count }, () => next++)
  })
})

/** The same of days 1 to 30: the first two rows end with those of rows 3 and 4. */
const plan = ownDays.map((rowDays, index) => (index < 2 ? [...rowDays, ...ownDays[index + 2].slice(20)] : rowDays))

/** The spawn points of one day of a maze level; levels above 12 repeat the twelve rows. */
export function mazePoints(level: number, day: number): readonly number[] {
  return plan[(level - 1) % plan.length][day - 1]
}

export interface PointPlace {
  readonly id: number
  readonly row: number
  readonly day: number
  /** How many points share the day. */
  readonly share: number
}

/** The home of every spawn point, in id order. */
export const pointPlaces: readonly PointPlace[] = ownDays.flatMap((rowDays, index) =>
  rowDays.flatMap((ids, dayIndex) => ids.map((id) => ({ id, row: index + 1, day: dayIndex + 1, share: ids.length }))),
)
