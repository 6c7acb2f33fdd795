/*
 * Fills the tip of a boss task, going from the task's id to its index and from there to its
 * config.
 */
import { TaskModule } from '../../../common/missions/TaskConst'
import { Component } from '../../engine/Component'
import type { Label } from '../../engine/visuals'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import type { Reward } from '../../inventory/rewards/RewardItem'
import { TaskData } from '../../missions/TaskData'
import { TaskGlobal } from '../../missions/TaskGlobal'
import { StageData } from '../StageData'

/** Tells in words what a task asks for, and all that it brings. */
export class BossStageTaskTips extends Component {
  taskDescLabel!: Label
  awardList!: CustomLayout<Reward>

  init(taskId: number): void {
    // StageData finds the config by index, while the screen knows the task by its id.
    const index = TaskData.GetInstance().getTaskIndexById(TaskModule.BossStageTask, taskId)
    const task = StageData.GetInstance().getBossStageTaskIndexConfig(index)
    this.taskDescLabel.text = TaskGlobal.getTaskDesc(task)
    // Without a config the list is emptied, so that the awards of the task shown before do not
    // stay.
    this.awardList.setDataList(task?.award ?? [])
  }
}
