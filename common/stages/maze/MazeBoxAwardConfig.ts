import { range } from '../../range'
import { makeTable } from '../../table'

/** One award on the way through a run. */
export interface KillBox {
  /** So many monster cells must be beaten. */
  readonly condition: number
  readonly award_id: number
}

export interface MazeBoxAwardRow {
  readonly id: number
  readonly awards: readonly KillBox[]
}

function boxes(id: number, step: number, count: number): MazeBoxAwardRow {
  return { id, awards: range(1, count).map((box) => ({ condition: step * box, award_id: 1000 + box })) }
}

export const MazeBoxAwardConfig = makeTable('MazeBoxAwardConfig', [boxes(1, 5, 3), boxes(2, 3, 5)], 'MazeStageConfig')
