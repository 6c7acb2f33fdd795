import type { ItemRecord } from '../inventory/BagConst'
import { makeTable } from '../table'
import { DailyTaskIDConfig } from './DailyTaskIDConfig'
import { DailyTaskPointConfig } from './DailyTaskPointConfig'

export interface DailyTaskRow {
  readonly task_list: readonly number[]
  readonly point: number
  readonly point_award: readonly Readonly<ItemRecord>[]
}

const [box] = DailyTaskPointConfig.config

/** The day as a whole: its missions, and what their points are worth. Nothing reads it. */
export const DailyTaskConfig = makeTable<DailyTaskRow>(
  'DailyTaskConfig',
  [{ task_list: DailyTaskIDConfig.config.map(({ index }) => index), point: box!.active_point_limit, point_award: box!.award }],
  'TaskConfig',
)
