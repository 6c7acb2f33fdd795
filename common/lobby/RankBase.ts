import { makeTable } from '../table'

export interface RankBaseRow {
  /** A `RankType`. */
  readonly type: number
  /** Places that the server keeps, and those that count as on the board. */
  readonly max_count: number
  readonly show_count: number
  readonly desc: string
  readonly help_id: number
  /** What orders the board, the first key first; order 0 puts the largest first. */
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
