import { StageData } from '../stages/StageData'
import { TaskModule, TaskProperty } from './TaskConst'
import { TaskData } from './TaskData'

/** Makes missions known to the other features. */
export function registerMissions(): void {
  StageData.GetInstance().getBossStageTaskList = () => {
    const tasks = [...(TaskData.GetInstance().getTaskDataByModuleType(TaskModule.BossStageTask)?.values() ?? [])]
    return tasks.sort((a, b) => a[TaskProperty.Index] - b[TaskProperty.Index]).map((task) => task[TaskProperty.TaskID])
  }
}
