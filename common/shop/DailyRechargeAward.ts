import { makeTable } from '../table'

export interface DailyRechargeRow {
  /** The type: the first or the second track. */
  readonly price: number
  /** The award of each day. */
  readonly days: readonly number[]
}

export const DailyRechargeAward = makeTable<DailyRechargeRow>('DailyRechargeAward', [
  { price: 1, days: [1001, 1002, 1003, 1004, 1005, 1006, 1007] },
  { price: 2, days: [1008, 1009, 1010, 1011, 1012, 1013, 1014] },
])
