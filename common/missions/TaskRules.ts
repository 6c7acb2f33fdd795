import { TaskActiveBoxState, TaskType } from './TaskConst'
import type { ActiveBoxRow, TaskRow } from './taskRow'

/** How often, or how much, a mission asks for. */
export function taskTarget(task: Pick<TaskRow, 'task_type' | 'condition'> | undefined): number {
  return (task && task.task_type < TaskType.Stage_Win && task.condition.at(-1)) || 1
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
