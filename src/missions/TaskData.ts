import type { ItemRecord } from '../../common/inventory/BagConst'
import { TaskProperty, TaskState } from '../../common/missions/TaskConst'
import type { cl2gs_mission } from '../../protocol/generated/schema'
import { PlayerData } from '../framework/PlayerData'
import { ItemGlobal } from '../inventory/ItemGlobal'

/** A mission as the server tells of it, by `TaskProperty`. */
export type TaskInfo = ItemRecord

/** A `TaskState`. What the server has not told of is still to be done. */
export function stateOf(task: TaskInfo | undefined): number {
  return task?.[TaskProperty.TaskStatus] ?? TaskState.InProgress
}

/** Whether a mission is done, and its award still to be taken. */
export function awardWaits(task: TaskInfo | undefined): boolean {
  return stateOf(task) === TaskState.Finish
}

/** The missions and activity points of every module, as the server has last told them. */
export class TaskData extends PlayerData {
  /** By module, then by mission id, in the order in which they came. */
  private readonly tasks = new Map<number, Map<number, TaskInfo>>()
  private readonly activity = new Map<number, cl2gs_mission.sc_send_active_data>()
  /** Who wants to hear that there is something new to claim in a module; two features can share one. */
  private readonly finishListeners: (readonly [moduleType: number, listener: () => void])[] = []

  reset(): void {
    this.tasks.clear()
    this.activity.clear()
  }

  getTaskDataByModuleType(moduleType: number): ReadonlyMap<number, TaskInfo> | undefined {
    return this.tasks.get(moduleType)
  }

  getTaskInfoById(moduleType: number, taskId: number): TaskInfo | undefined {
    return this.tasks.get(moduleType)?.get(taskId)
  }

  getTaskIndexById(moduleType: number, taskId: number): number {
    return this.getTaskInfoById(moduleType, taskId)?.[TaskProperty.Index] ?? -1
  }

  checkTaskFinished(moduleType: number, taskId: number): boolean {
    return awardWaits(this.getTaskInfoById(moduleType, taskId))
  }

  getActiveDataByModuleType(moduleType: number): cl2gs_mission.sc_send_active_data | undefined {
    return this.activity.get(moduleType)
  }

  setAllTaskData({ moduleType, missions }: cl2gs_mission.sc_send_module_missions): void {
    this.tasks.set(moduleType, new Map())
    for (const mission of missions) this.put(moduleType, mission)
  }

  /** Takes the place of the whole mission, if it is there already. */
  addTask({ moduleType, mission }: cl2gs_mission.sc_update_mission): void {
    if (awardWaits(this.put(moduleType, mission))) this.setVisit(moduleType)
  }

  updateOneTaskData(message: cl2gs_mission.sc_update_mission_values): void {
    const info = this.getTaskInfoById(message.moduleType, message.missionID)
    if (!info) return
    ItemGlobal.UpdateItemCommonValue(info, message.values)
    this.updateVisitFlag(message)
  }

  updateVisitFlag({ moduleType, values }: cl2gs_mission.sc_update_mission_values): void {
    if (awardWaits(ItemGlobal.FormatItemCommonValue(values))) this.setVisit(moduleType)
  }

  setAllAcitveData(data: cl2gs_mission.sc_send_active_data): void {
    this.activity.set(data.moduleType, { ...data })
  }

  setOneAcitvePoint({ moduleType, activePoint }: cl2gs_mission.sc_send_active_point): void {
    const data = this.activity.get(moduleType)
    if (data) data.activePoint = activePoint
  }

  /** Something new waits in the module: its red point shines again, even if the player has looked before. */
  setVisit(moduleType: number): void {
    for (const [module, listener] of this.finishListeners) if (module === moduleType) listener()
  }

  onFinish(moduleType: number, listener: () => void): void {
    this.finishListeners.push([moduleType, listener])
  }

  private put(moduleType: number, mission: cl2gs_mission.mission | null): TaskInfo {
    const info = ItemGlobal.FormatItemCommonValue(mission?.values)
    const tasks = this.tasks.get(moduleType) ?? new Map<number, TaskInfo>()
    this.tasks.set(moduleType, tasks.set(info[TaskProperty.TaskID], info))
    return info
  }
}
