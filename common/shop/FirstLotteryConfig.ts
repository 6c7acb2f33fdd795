import { item } from '../items'
import { range } from '../range'
import { makeTable } from '../table'

/** The cards of a player's first ten draws from the limited box. */
export const FirstLotteryConfig = makeTable(
  'FirstLotteryConfig',
  range(10000009, 10000018).map((typeId) => item(typeId, 1, 2)),
  'LotteryConfig',
)
