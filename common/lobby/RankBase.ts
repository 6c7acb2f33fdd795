import { makeTable } from '../table'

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

const boards: readonly (readonly [desc: string, score: string])[] = [
  ['关卡', 'mainStageID'],
  ['等级', 'level'],
  ['魔塔', 'towerStageID'],
  ['领主入侵', 'worldBossDamage'],
]

export const RankBase = makeTable(
  'RankBase',
  boards.map(([desc, score], index): RankBaseRow => ({
    type: index + 1,
    max_count: 500,
    show_count: 50,
    desc,
    help_id: index + 1,
    keys: [{ key_name: score, order: 0 }, { key_name: 'time', order: 1 }, { key_name: 'id', order: 1 }],
  })),
  'Rank',
)
