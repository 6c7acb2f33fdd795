import { makeTable } from '../table'

export interface PiggyBankRow {
  readonly grade: number
  /** Diamonds that fill it. */
  readonly max: number
  /** What a won and a lost fight add. */
  readonly win: number
  readonly fail: number
  /** The product that empties it. */
  readonly diamond_index: number
}

export const PiggyBank = makeTable(
  'PiggyBank',
  [300, 600, 800, 1000, 1500].map((max, place): PiggyBankRow => ({ grade: place + 1, max, win: 100, fail: 50, diamond_index: 10037 + place })),
)
