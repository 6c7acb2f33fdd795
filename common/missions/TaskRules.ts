import { TaskActiveBoxState, TaskType } from './TaskConst'
import type { ActiveBoxRow, TaskRow } from './taskRow'

const singleFights: readonly number[] = [
  TaskType.Stage_Win, TaskType.Win_With_Role_1008, TaskType.Win_With_Role_1008_Damage, TaskType.Win_Without_Role_1008,
]

/** Whether a mission asks for one single fight, which its condition describes. All other conditions end with their target. */
export function isSingleFight({ task_type }: Pick<TaskRow, 'task_type'>): boolean {
  return singleFights.includes(task_type)
}

/** How often, or how much, a mission asks for. */
export function taskTarget(task: Pick<TaskRow, 'task_type' | 'condition'> | undefined): number {
  return (task && !isSingleFight(task) && task.condition.at(-1)) || 1
}

/** The state of a box, counted from 1; nothing when there is no such box. */
export function boxStateOf(
  boxes: readonly ActiveBoxRow[],
  box: number,
  points: number,
  opened: readonly number[],
): TaskActiveBoxState | undefined {
  const row = boxes[box - 1]
  if (!row) return undefined
  if (opened.includes(box)) return TaskActiveBoxState.Gated
  return points >= row.active_point_limit ? TaskActiveBoxState.Finish : TaskActiveBoxState.InProgress
}
