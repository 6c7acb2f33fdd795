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
  return { id, awards: Array.from({ length: count }, (_, index) => ({ condition: step * (index + 1), award_id: 1001 + index })) }
}

export const MazeBoxAwardConfig = makeTable('MazeBoxAwardConfig', [boxes(1, 5, 3), boxes(2, 3, 5)], 'MazeStageConfig')
