import { makeTable } from '../../../common/table'

/** One row of role groups; 0 is none, 23 the gold bean. */
export interface BattleGuideRoleRow {
  /** 1 to 6 are the rows of the board, from the top; what comes after them fills the columns. */
  readonly row: number
  readonly list: readonly number[]
}

/** The board of the first battle, on which the moves are taught. */
export const BattleGuideRoleConfig = makeTable<BattleGuideRoleRow>('BattleGuideRoleConfig', [
  { row: 1, list: [9, 23, 16, 23, 9, 13] },
  { row: 2, list: [11, 13, 23, 13, 9, 13] },
  { row: 3, list: [16, 16, 13, 16, 16, 23] },
  { row: 4, list: [9, 11, 9, 13, 11, 13] },
  { row: 5, list: [9, 11, 11, 9, 23, 13] },
  { row: 6, list: [11, 23, 16, 9, 16, 23] },
  { row: 7, list: [9, 13, 23, 13, 23, 9] },
  { row: 8, list: [0, 13, 9, 11, 0, 13] },
  { row: 9, list: [0, 11, 11, 0, 0, 16] },
  { row: 10, list: [0, 9, 0, 0, 0, 9] },
])
