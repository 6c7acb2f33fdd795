import { ModuleId } from '../../common/account/ModuleId'
import { TaskModule, TaskState } from '../../common/missions/TaskConst'
import { StageType } from '../../common/stages/StageConst'
import { registerFeature } from '../framework/features'
import { stateOf, TaskData } from '../missions/TaskData'
import { TaskNotification } from '../missions/TaskNotification'
import { FarmNotification } from './FarmNotification'
import { StageData } from './StageData'
import { StageGlobal } from './StageGlobal'

/** Whether one of the special stages can be played today. */
function hasSpecialFight(): boolean {
  const types = Object.values(StageType).filter((type) => type >= StageType.Coin && type < StageType.Max_Type)
  return types.some((type) => StageGlobal.checkStageTypeOpen(type) && StageData.GetInstance().getStageLeftFightTimes(type) !== 0)
}

/** Whether the boss has an award for the player, or a fight that can still bring one. */
function hasBossNews(): boolean {
  const tasks = TaskData.GetInstance()
  const states = StageData.GetInstance().getBossStageTaskList().map((id) => stateOf(tasks.getTaskInfoById(TaskModule.BossStageTask, id)))
  if (states.includes(TaskState.Finish)) return true
  return StageData.GetInstance().getStageLeftFightTimes(StageType.Boss) > 0 && states.at(-1) !== TaskState.Gated
}

/** Makes stages known to the other features. */
export function registerStages(): void {
  const stages = StageData.GetInstance()
  registerFeature(ModuleId.Farm, {
    news: [FarmNotification.ON_ALL_STAGE_DATA_UPDATE, FarmNotification.ON_STAGE_DATA_UPDATE],
  })
  // Both points go out when the player has looked.
  registerFeature(ModuleId.Boss, {
    getRedPoint: () => stages.isShowBossRedPoint && hasBossNews(),
    news: [TaskNotification.UPDATE_ALL_TASK_DATA, TaskNotification.UPDATE_ONE_TASK_DATA],
  })
  registerFeature(ModuleId.SpecialStage, {
    getRedPoint: () => stages.isShowSpecialStageRedPoint && hasSpecialFight(),
  })
}
