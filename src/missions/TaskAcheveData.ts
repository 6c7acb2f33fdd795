/*
 * Cuts the achievements down to what the player should see of each chain. shownTasks drops
 * missions whose predecessor's award is still to be taken; getDataList then drops taken ones that
 * have a successor.
 */
import { AchieveTaskIDConfig } from '../../common/missions/AchieveTaskIDConfig'
import { TaskAcheveDBData } from '../../common/missions/TaskAcheveDBData'
import { TaskModule, TaskProperty, TaskState } from '../../common/missions/TaskConst'
import { lazy } from '../../common/table'
import { awardWaits, stateOf, type TaskInfo } from './TaskData'
import { TaskModuleData, type TaskListItemData } from './TaskModuleData'

/**
 * Built once, at first use: a mission whose index is in this set has another one after it.
 */
const predecessors = lazy(() => new Set(AchieveTaskIDConfig.config.map(({ pre_task_id }) => pre_task_id)))

/** The achievements: of each chain only the one is shown whose turn it is. */
export class TaskAcheveData extends TaskModuleData {
  constructor() {
    super(TaskModule.AchieveTask)
  }

  checkHaveNextTask(index: number): boolean {
    return predecessors().has(index)
  }

  /**
   * In a chain 1, 2, 3 with 1 taken and 2 finished, shownTasks gives 1 and 2, and 1 drops out
   * here. The last of a chain stays after its award is taken.
   */
  getDataList(): TaskListItemData[] {
    const isOver = (task: TaskInfo) => isTaken(task) && this.checkHaveNextTask(task[TaskProperty.Index])
    return this.listOf(this.shownTasks.filter((task) => !isOver(task)), TaskAcheveDBData.GetSevenDayTaskIDConfig())
  }

  /**
   * Asks only the shown missions, so the red point doesn't call for one that the list hides.
   */
  protected override hasRedPoint(): boolean {
    return this.shownTasks.some(awardWaits)
  }

  /** Those whose predecessor's award was taken, or that have none. */
  private get shownTasks(): TaskInfo[] {
    const byIndex = new Map(this.tasks.map((task) => [task[TaskProperty.Index], task]))
    return this.tasks.filter((task) => {
      // A predecessor the server hasn't sent counts as none, and the mission is shown.
      const previous = byIndex.get(TaskAcheveDBData.GetSevenDayTaskIDConfig().get(task[TaskProperty.Index])?.pre_task_id ?? 0)
      return !previous || isTaken(previous)
    })
  }
}

function isTaken(task: TaskInfo): boolean {
  return stateOf(task) === TaskState.Gated
}
