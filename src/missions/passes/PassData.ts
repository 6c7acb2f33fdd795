import type { ModuleId } from '../../../common/account/ModuleId'
import type { PassBaseRow, PassLevelRow } from '../../../common/missions/passRow'
import { type TaskModule, TaskProperty, TaskState } from '../../../common/missions/TaskConst'
import type { ActiveBoxRow, TaskRow } from '../../../common/missions/taskRow'
import { ModuleData } from '../../framework/ModuleData'
import { services } from '../../framework/services'
import { stateOf, type TaskInfo } from '../TaskData'
import { TaskModuleData } from '../TaskModuleData'
import { PassPortData } from './PassPortData'

/** One step of a pass with both of its sides. */
export interface PassLevel {
  readonly freeTaskIDConfig?: TaskRow | undefined
  readonly goldTaskIDConfig?: TaskRow | undefined
  readonly freeTaskData?: TaskInfo | undefined
  readonly goldTaskData?: TaskInfo | undefined
  readonly moduleType: TaskModule
  readonly chargeItemIndex: number
}

/** A ladder of tasks, each with a free and a gold award, and a box that all of them fill. */
export abstract class PassData extends TaskModuleData {
  abstract readonly moduleId: ModuleId
  abstract readonly base: PassBaseRow
  /** Who stands beside its title. */
  abstract readonly hero: string
  abstract override readonly boxes: readonly ActiveBoxRow[]
  protected abstract readonly levels: readonly PassLevelRow[]
  protected abstract readonly rows: ReadonlyMap<number, TaskRow>

  checkIsOpen(isTipShown = false): boolean {
    const isUnlocked = ModuleData.GetInstance().checkModuleOpen(this.moduleId, isTipShown)
    return isUnlocked && services.serverTime() <= this.getEndTime()
  }

  getDataList(): PassLevel[] {
    const tasks = this.tasksByIndex
    return this.levels.map(({ free_task_index, gold_task_index }) => ({
      freeTaskIDConfig: this.rows.get(free_task_index),
      goldTaskIDConfig: this.rows.get(gold_task_index),
      freeTaskData: tasks.get(free_task_index),
      goldTaskData: tasks.get(gold_task_index),
      moduleType: this.taskModule,
      chargeItemIndex: this.base.recharge_item_index,
    }))
  }

  getEndTime(): number {
    return PassPortData.GetInstance().getPassPortEndTimeByModule(this.taskModule)
  }

  /** The last step that was reached, from 0; -1 before the first. */
  getCurIndex(): number {
    const tasks = this.tasksByIndex
    const reached = this.levels.map(({ free_task_index }) => stateOf(tasks.get(free_task_index)) !== TaskState.InProgress)
    return reached.lastIndexOf(true)
  }

  private get tasksByIndex(): ReadonlyMap<number, TaskInfo> {
    return new Map(this.tasks.map((task) => [task[TaskProperty.Index], task]))
  }
}
