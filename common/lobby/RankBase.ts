import { makeTable } from '../table'
import { rankScoreFields } from './RankConst'

export interface RankBaseRow {
  /** A `RankType`. */
  readonly type: number
  /** Nobody reads it: the server keeps every player's place. */
  readonly max_count: number
  /** The places that a board shows, and that count as on it. */
  readonly show_count: number
  readonly desc: string
  readonly help_id: number
  /**
   * How the board is ordered, the first key first; order 0 puts the largest first. Nobody reads it: `rankTable.ts` orders
   * all boards by the same rule.
   */
  readonly keys: readonly { readonly key_name: string; readonly order: 0 | 1 }[]
}

export const RankBase = makeTable(
  'RankBase',
  ['关卡', '等级', '魔塔', '领主入侵'].map((desc, index): RankBaseRow => ({
    type: index + 1,
    max_count: 500,
    show_count: 50,
    desc,
    help_id: index + 1,
    keys: [{ key_name: rankScoreFields[index + 1], order: 0 }, { key_name: 'time', order: 1 }, { key_name: 'id', order: 1 }],
  })),
  'Rank',
)
