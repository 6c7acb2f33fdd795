import { makeTable } from '../table'

/** The cells that receive the roles carried over a board reset, best cell first. */
export interface BattleGridKeepRow {
  readonly keep_grid_id: number
  readonly keep_grid: readonly number[]
}

export const BattleGridKeepConfig = makeTable<BattleGridKeepRow>(
  'BattleGridKeepConfig',
  [
    { keep_grid_id: 1, keep_grid: [0, 1, 2, 3, 4, 5, 6, 7, 8, 9] },
    { keep_grid_id: 2, keep_grid: [2, 3, 7, 10, 12, 17, 8, 9, 13, 16] },
    { keep_grid_id: 3, keep_grid: [2, 3, 12, 13, 16, 17, 8, 9, 14, 15] },
  ],
  'SpecialMapConfig',
)
