import { TaskProperty, TaskState, type TaskActiveBoxState, type TaskModule } from '../../common/missions/TaskConst'
import type { ActiveBoxRow, TaskRow } from '../../common/missions/taskRow'
import { boxStateOf } from '../../common/missions/TaskRules'
import { VisitedData } from '../framework/VisitedData'
import { awardWaits, stateOf, TaskData, type TaskInfo } from './TaskData'

/** One row in a list of missions. */
export interface TaskListItemData {
  /** Missing when the table does not know the mission. */
  readonly taskIdConfig?: TaskRow | undefined
  readonly moduleType: TaskModule
  readonly taskState: number
  readonly taskID: number
  readonly taskProcess: number
  /** How often the award was taken, where a mission can be done again. */
  readonly curLimit?: number
}

/** What can be claimed stands on top, what was taken at the bottom, each in the order of the table. */
function compareTasks(a: TaskListItemData, b: TaskListItemData): number {
  const rank = ({ taskState }: TaskListItemData) => (taskState === TaskState.Finish ? 0 : taskState)
  const place = a.taskIdConfig && b.taskIdConfig ? a.taskIdConfig.index - b.taskIdConfig.index : 0
  return rank(a) - rank(b) || place
}

/** What every feature with missions knows of its module: its list, its points and boxes, and its red point. */
export abstract class TaskModuleData extends VisitedData {
  /** What the activity points open. */
  readonly boxes: readonly ActiveBoxRow[] = []

  constructor(readonly taskModule: TaskModule) {
    super()
    TaskData.GetInstance().onFinish(taskModule, () => this.setVisit(false))
  }

  getActivePoint(): number {
    return TaskData.GetInstance().getActiveDataByModuleType(this.taskModule)?.activePoint ?? 0
  }

  /** So many open the last box, and fill the bar. */
  getMaxActivePoint(): number {
    return this.boxes.at(-1)?.active_point_limit || 1
  }

  /** Boxes are counted from 1; one that does not exist has no state. */
  getBoxState(box: number): TaskActiveBoxState | undefined {
    const opened = TaskData.GetInstance().getActiveDataByModuleType(this.taskModule)?.activeGifts ?? []
    return boxStateOf(this.boxes, box, this.getActivePoint(), opened)
  }

  protected hasRedPoint(): boolean {
    return this.tasks.some(awardWaits)
  }

  protected get tasks(): TaskInfo[] {
    return [...(TaskData.GetInstance().getTaskDataByModuleType(this.taskModule)?.values() ?? [])]
  }

  /** These missions as they are listed, with their rows by `Index`. */
  protected listOf(tasks: readonly TaskInfo[], rows: ReadonlyMap<number, TaskRow>): TaskListItemData[] {
    const list = tasks.map((task) => ({
      taskIdConfig: rows.get(task[TaskProperty.Index]),
      moduleType: this.taskModule,
      taskState: stateOf(task),
      taskID: task[TaskProperty.TaskID],
      taskProcess: task[TaskProperty.Process] ?? 0,
      ...(task[TaskProperty.TakeTimes] !== undefined && { curLimit: task[TaskProperty.TakeTimes] }),
    }))
    return list.sort(compareTasks)
  }
}
