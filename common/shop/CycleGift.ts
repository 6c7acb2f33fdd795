import { makeTable } from '../table'

/** The gifts that renew after so many days. */
export interface CycleGiftRow {
  readonly cycle: 1 | 7 | 30
  /** Products. */
  readonly index: readonly number[]
}

export const CycleGift = makeTable<CycleGiftRow>('CycleGift', [
  { cycle: 1, index: [10028, 10029] },
  { cycle: 7, index: [10031, 10032] },
  { cycle: 30, index: [10034, 10035] },
])
