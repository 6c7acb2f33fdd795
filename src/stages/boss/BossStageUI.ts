/*
 * Runs the tab of the daily boss, from drawing the stage to claiming tasks and starting the fight.
 * onShow and the stage notifications lead to showStageView, which draws the stage and ends in
 * showTasks; mission notifications for boss tasks run showTasks alone. stageId and taskList
 * remember what was drawn last, and the click handlers act on them. The nodes and components are
 * set from outside and must be there before onShow runs.
 */
import { DBData } from '../../../common/DBData'
import { TaskModule, TaskState } from '../../../common/missions/TaskConst'
import { StageIconImagePath, StageType } from '../../../common/stages/StageConst'
import { tellChange } from '../../engine/lastChange'
import type { Node } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import { CCHelper } from '../../framework/CCHelper'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import { HallModuleIndex } from '../../hall/HallConst'
import { HallSceneTypeUI } from '../../hall/HallSceneTypeUI'
import type { Reward } from '../../inventory/rewards/RewardItem'
import { onOwnMissions } from '../../missions/onOwnMissions'
import { stateOf, TaskData } from '../../missions/TaskData'
import { TaskNetMsg } from '../../missions/TaskNetMsg'
import { FarmNotification } from '../FarmNotification'
import type { FarmFightCardView } from '../formation/FarmFightCardView'
import type { StageBoss } from '../island/StageBoss'
import { showStageCost } from '../stageCost'
import { StageData } from '../StageData'
import { StageGlobal } from '../StageGlobal'
import { StageManager } from '../StageManager'
import type { BossStageTaskItem } from './BossStageTaskItem'
import type { BossStageTaskTips } from './BossStageTaskTips'

const { Boss } = StageType
/** Of the tip over the middle of its task. */
const TIP_HEIGHT = 35
/** The tail stays below the box of the tip: so much of the way to the middle of a task. */
const TAIL_WAY = 0.84

/** The tab of the boss of the day and his three tasks. */
export class BossStageUI extends HallSceneTypeUI {
  farmFightCardView!: FarmFightCardView
  stageNameLabel!: Label
  recordLabel!: Label
  costLabel!: Label
  timesLabel!: Label
  stageIcon!: Sprite
  costIcon!: Sprite
  boss!: StageBoss
  awardList!: CustomLayout<Reward>
  readonly taskItemList: BossStageTaskItem[] = []
  /** Covers the screen while the tip is open. */
  taskTipsMaskNode!: Node
  taskTipsNode!: Node
  taskTips!: BossStageTaskTips
  /** Points at the task. */
  taskTipsTail!: Node
  /**
   * Stays -1 until the first showStageView, and is set even to an id that has no config.
   */
  private stageId = -1
  private taskList: readonly number[] = []

  protected override readonly reactions = {
    // A new day has another boss.
    [FarmNotification.ON_ALL_STAGE_DATA_UPDATE]: () => this.showStageView(StageData.GetInstance().getBossStageId()),
    // A missing type, or 0, is taken as meant for this tab too. The stage id is kept here, while
    // the full update above asks for the boss anew.
    [FarmNotification.ON_STAGE_DATA_UPDATE]: (stageType?: number) => { if (!stageType || stageType === Boss) this.showStageView(this.stageId) },
    ...onOwnMissions((module) => module === TaskModule.BossStageTask, {
      UPDATE_ALL_TASK_DATA: () => this.showTasks(),
      UPDATE_ONE_TASK_DATA: () => this.showTasks(),
      ADD_TASK_DATA: () => this.showTasks(),
    }),
  }

  override onShow(): void {
    this.showEnterAnimation(HallModuleIndex.Boss)
    // Closes the tip before the tab is drawn, also one that was left open earlier.
    this.onClickTipsMask()
    this.farmFightCardView.init(this.getMediatorName())
    this.showStageView(StageData.GetInstance().getBossStageId())
  }

  showStageView(stageId: number): void {
    const stages = StageData.GetInstance()
    this.stageId = stageId
    console.log('boss stage init task: ', stages.getBossStageTaskList())
    const stage = DBData.getStageConfig(Boss)?.get(stageId)
    // An id without a config hides the whole tab and leaves the old texts untouched; a later call
    // with a known id brings it back.
    this.node.active = stage !== undefined
    if (!stage) return
    this.stageNameLabel.text = stage.name
    this.recordLabel.text = `最高记录${stages.getStageHistoryMaxDay(Boss, stageId)}`
    const icon = StageGlobal.getMapImgConfig(Boss, stageId)?.icon
    // Without an icon in the map config, the picture set before stays.
    if (icon) CCHelper.LoadSpriteFrame(this.stageIcon, StageIconImagePath + icon)
    showStageCost(Boss, this.costIcon, this.costLabel)
    this.timesLabel.text = `今日可挑战次数：${stages.getStageLeftFightTimes(Boss)}/${stages.getStageLimitTimes(Boss)}`
    this.awardList.setDataList(stages.getStageSettlementAward(Boss, stageId, true))
    this.boss.show(Boss, stageId)
    this.showTasks()
  }

  private showTasks(): void {
    this.taskList = StageData.GetInstance().getBossStageTaskList()
    // Cards beyond the end of the list are called as well: with two tasks, slot 2 gets undefined
    // and its card hides itself.
    this.taskItemList.forEach((item, slot) => item.init(this.taskList[slot]))
  }

  /** Claims the award of a finished task; an open one is explained. */
  onClickTaskItem(slot: number): void {
    // Read from the list that was drawn, so the click means the task that the card shows.
    const taskId = this.taskList[slot]
    if (taskId === undefined) return
    const state = stateOf(TaskData.GetInstance().getTaskInfoById(TaskModule.BossStageTask, taskId))
    // Only a request goes out here; the card changes when a mission notification runs showTasks. A
    // click on a gated task does nothing.
    if (state === TaskState.Finish) TaskNetMsg.GetInstance().sendGetTaskAward(TaskModule.BossStageTask, taskId)
    else if (state !== TaskState.Gated) this.showTips(taskId, this.taskItemList[slot].node)
  }

  /**
   * The tip follows the task in height only, and the tail alone moves sideways. For cards at y -77
   * and x -218, 0 and 218, the tip stands at y -42 and its tail at about -183, 0 and 183.
   */
  private showTips(taskId: number, { x, y }: Node): void {
    this.taskTipsMaskNode.active = true
    this.taskTipsNode.y = y + TIP_HEIGHT
    this.taskTipsTail.x = x * TAIL_WAY
    this.taskTips.init(taskId)
  }

  onClickTipsMask(): void {
    this.taskTipsMaskNode.active = false
    tellChange()
  }

  onClickFight(): void {
    StageManager.GetInstance().startFight(Boss, this.stageId)
  }
}
