/*
 * Cuts the flat list of seven-day missions into one list of indexes for each day.
 */
import { makeTable } from '../table'
import { SevenDayTaskIDConfig } from './SevenDayTaskIDConfig'

export interface SevenDayTaskRow {
  readonly day: number
  readonly task_list: readonly number[]
}

/**
 * Must equal the number of places in `SevenDayTaskIDConfig`, whose rows lie day after day. Day 2
 * takes slice(10, 20), which is 70011 to 70020.
 */
const TASKS_A_DAY = 10
const ids = SevenDayTaskIDConfig.config.map(({ index }) => index)

/** Which missions belong to which of the seven days. */
export const SevenDayTaskConfig = makeTable<SevenDayTaskRow>(
  'SevenDayTaskConfig',
  [1, 2, 3, 4, 5, 6, 7].map((day) => ({ day, task_list: ids.slice((day - 1) * TASKS_A_DAY, day * TASKS_A_DAY) })),
)
