import { RoleQuality } from '../battle/FighterConst'
import type { ItemRecord } from '../inventory/BagConst'
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { range } from '../range'
import type { ActiveBoxRow, TaskRow } from './taskRow'

// Both passes are made alike.

export interface PassBaseRow {
  readonly title: string
  readonly desc: string
  /** Days. */
  readonly duration: number
  /** The product that opens the gold side. */
  readonly recharge_item_index: number
}

/** One step of a pass: two tasks with the same threshold. */
export interface PassLevelRow {
  readonly free_task_index: number
  readonly gold_task_index: number
}

export const passBox: ActiveBoxRow = { active_point_limit: 100, award: [item(ItemTypeId.KEY_04, 10), item(10000022, 1, RoleQuality.Elite)] }

interface PassPlan {
  /** Before the index of the first task. */
  readonly base: number
  readonly levels: number
  readonly task: Pick<TaskRow, 'task_type' | 'active_point'>
  threshold(level: number): number
  free(level: number): Readonly<ItemRecord>
  gold(level: number): Readonly<ItemRecord>
}

/** Free tasks have odd indexes, gold ones even. */
export function passRows({ base, levels, task, threshold, free, gold }: PassPlan): { levels: PassLevelRow[]; tasks: TaskRow[] } {
  const steps = range(1, levels)
  return {
    levels: steps.map((level) => ({ free_task_index: base + 2 * level - 1, gold_task_index: base + 2 * level })),
    tasks: steps.flatMap((level) => [free, gold].map((awardOf, side): TaskRow => {
      return { index: base + 2 * level - 1 + side, ...task, condition: [threshold(level)], award: [awardOf(level)] }
    })),
  }
}

export const isGoldTask = (index: number) => index % 2 === 0
