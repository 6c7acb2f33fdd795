import { item } from '../items'
import { makeTable } from '../table'

/** The cards of a player's first ten draws from the limited box. */
export const FirstLotteryConfig = makeTable(
  'FirstLotteryConfig',
  Array.from({ length: 10 }, (_, i) => item(10000009 + i, 1, 2)),
  'LotteryConfig',
)
