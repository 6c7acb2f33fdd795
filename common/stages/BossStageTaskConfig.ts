import { range } from '../range'
import { makeTable } from '../table'

/** The three tasks of one boss stage. */
export interface BossStageTaskRow {
  readonly id: number
  readonly task_list: readonly number[]
}

export const BossStageTaskConfig = makeTable<BossStageTaskRow>(
  'BossStageTaskConfig',
  range(1, 10).map((id) => ({ id, task_list: [50001, 50001 + id, 50011 + id] })),
)
