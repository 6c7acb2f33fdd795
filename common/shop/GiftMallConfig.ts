import { makeTable } from '../table'

/** A gift on the shop's gift page. */
export interface GiftMallRow {
  readonly index: number
  readonly order: number
}

export const GiftMallConfig = makeTable(
  'GiftMallConfig',
  [10010, 10011, 10019, 10020, 10021, 10022].map((index, i): GiftMallRow => ({ index, order: i + 1 })),
)
