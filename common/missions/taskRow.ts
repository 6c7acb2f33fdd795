import type { ItemRecord } from '../inventory/BagConst'

/** One mission of any group. */
export interface TaskRow {
  readonly index: number
  /** What it asks for: `TaskType`. */
  readonly task_type: number
  readonly award: readonly Readonly<ItemRecord>[]
  readonly condition: readonly number[]
  /** %V1% and %V2% stand for the conditions. */
  readonly desc?: string
  /** Where it can be done. */
  readonly jump_id?: number
  /** What it adds to the points of its group. */
  readonly active_point?: number
  /** The mission whose award must be taken before this one is shown. */
  readonly pre_task_id?: number
  /** How often it can be done. */
  readonly loop_times?: number
}

/** A box that opens at so many activity points; box 1 is the first row. */
export interface ActiveBoxRow {
  readonly active_point_limit: number
  readonly award: readonly Readonly<ItemRecord>[]
}
