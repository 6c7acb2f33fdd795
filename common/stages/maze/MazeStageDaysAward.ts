import { range } from '../../range'
import { makeTable } from '../../table'

/** The award ids of won fights, by the day that was fought. */
export interface MazeStageDaysAwardRow {
  readonly stage_id: number
  readonly day_awards: readonly number[]
}

export const MazeStageDaysAward = makeTable<MazeStageDaysAwardRow>(
  'MazeStageDaysAward',
  range(1, 30).map((stage_id) => ({ stage_id, day_awards: range(1, 30).map((day) => (day % 10 === 0 ? 2 : 1)) })),
  'MazeStageConfig',
)
