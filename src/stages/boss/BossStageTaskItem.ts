import { BagItemIdx } from '../../../common/inventory/BagConst'
import { AttackPropStaticConfig } from '../../../common/inventory/CardConst'
import { TaskModule, TaskProperty, TaskState, TaskType } from '../../../common/missions/TaskConst'
import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import type { Sprite } from '../../engine/visuals'
import { CCHelper } from '../../framework/CCHelper'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import { stateOf, TaskData } from '../../missions/TaskData'
import { StageData } from '../StageData'

/** What is drawn around the element that a task asks for; a plain win has none. */
const signs: Readonly<Record<number, string | undefined>> = {
  [TaskType.Win_With_Role_1008]: 'mode/task_with',
  [TaskType.Win_With_Role_1008_Damage]: 'mode/task_damage',
  [TaskType.Win_Without_Role_1008]: 'mode/task_without',
}

/** One task of the boss of the day, in pictures: what it asks for, and what it brings. */
export class BossStageTaskItem extends Component {
  cardSprite!: Sprite
  elementIcon!: Sprite
  /** Behind the element, but for the ban, which lies over it. */
  signSprite!: Sprite
  banNode!: Node
  awardFrame!: Sprite
  awardIcon!: Sprite
  /** Something can be claimed. */
  redPoint!: Node
  shineNode!: Node
  /** It was claimed. */
  gatedFlag!: Node

  /** A slot without a mission is not seen. */
  init(taskId: number | undefined): void {
    this.node.active = taskId !== undefined
    if (taskId === undefined) return
    const info = TaskData.GetInstance().getTaskInfoById(TaskModule.BossStageTask, taskId)
    const state = stateOf(info)
    this.redPoint.active = this.shineNode.active = state === TaskState.Finish
    this.gatedFlag.active = state === TaskState.Gated
    this.cardSprite.frame = state === TaskState.Finish ? 'mode/task_ready' : state === TaskState.Gated ? 'mode/task_done' : 'mode/task'
    const task = StageData.GetInstance().getBossStageTaskIndexConfig(info?.[TaskProperty.Index] ?? -1)
    if (!task) return
    const element = AttackPropStaticConfig[task.condition[0] ?? 0]
    CCHelper.LoadSpriteFrame(this.elementIcon, element?.iconPath ?? 'mode/task_win')
    const sign = signs[task.task_type]
    const isBan = task.task_type === TaskType.Win_Without_Role_1008
    this.signSprite.node.active = sign !== undefined && !isBan
    if (sign) this.signSprite.frame = sign
    this.banNode.active = isBan
    const typeId = task.award[0][BagItemIdx.type_id]
    ItemGlobal.LoadItemIcon(this.awardIcon, typeId, this.awardFrame)
  }
}
