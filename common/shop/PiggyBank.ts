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

const grade = (number: number, max: number, diamond_index: number): PiggyBankRow => ({ grade: number, max, win: 100, fail: 50, diamond_index })

export const PiggyBank = makeTable('PiggyBank', [
  grade(1, 300, 10037),
  grade(2, 600, 10038),
  grade(3, 800, 10039),
  grade(4, 1000, 10040),
  grade(5, 1500, 10041),
])
