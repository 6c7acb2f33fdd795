import { makeTable } from '../table'

export interface SignBaseRow {
  /** The player's round of seven days; after the last one the first begins again. */
  readonly index: number
  /** Rows of `SignAward` by day, 1 to 7. */
  readonly award_index: Readonly<Record<number, number>>
}

const week = [1, 2, 3, 4, 5, 6, 7]

/** Eight rounds, in which four plans take turns. */
export const SignBase = makeTable(
  'SignBase',
  Array.from({ length: 8 }, (_, place): SignBaseRow => ({
    index: place + 1,
    award_index: Object.fromEntries(week.map((day) => [day, (place % 4) * 7 + day])),
  })),
)
