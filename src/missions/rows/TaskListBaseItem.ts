/*
 * Fills a mission row from its task and acts on its button. initView() draws everything from
 * taskState and the configured mission, and subclasses change single steps through processOf(),
 * showAwards() and claim(). Clicks work on _data, the task the row stands for, and lead to a tip,
 * a claim or a jump. PointTaskListItem adds points: its claim also tells the shared PointFlight
 * where they start.
 */
import type { Item } from '../../../common/inventory/Bag'
import { BagItemIdx } from '../../../common/inventory/BagConst'
import { JumpDBData } from '../../../common/lobby/JumpDBData'
import { TaskState } from '../../../common/missions/TaskConst'
import { taskTarget } from '../../../common/missions/TaskRules'
import type { Node } from '../../engine/Node'
import type { ProgressBar } from '../../engine/ProgressBar'
import type { Label, Sprite } from '../../engine/visuals'
import { AppFacade } from '../../framework/AppFacade'
import { GameUtils } from '../../framework/GameUtils'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { JumpManager } from '../../hall/JumpManager'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import { dressButton, type SoundButton } from '../../ui'
import { TaskGlobal } from '../TaskGlobal'
import type { TaskListItemData } from '../TaskModuleData'
import { TaskNetMsg } from '../TaskNetMsg'
import { TaskNotification } from '../TaskNotification'
import type { PointFlight } from './PointFlight'

const { InProgress, Finish, Gated } = TaskState

/** One mission: what it asks for, how far it is, what it gives, and the button that leads there or claims the award. */
export class TaskListBaseItem extends ListViewItem<TaskListItemData> {
  /** The card below everything, and what pales once the award was taken. */
  face!: Sprite
  content!: Node
  descLbl!: Label
  progressLbl!: Label
  progressBar!: ProgressBar
  okBtn!: SoundButton
  btnLbl!: Label
  redPoint!: Node
  item_frame_spr!: Sprite
  item_icon_spr!: Sprite
  itemNumLbl!: Label

  override initView(task: TaskListItemData): void {
    const { taskIdConfig, taskState } = task
    this.descLbl.text = TaskGlobal.getTaskDesc(taskIdConfig)
    const target = taskTarget(taskIdConfig)
    // Capped so that the text and the bar stop at the target: 12 of 10 gives 10/10 and a full bar.
    const process = Math.min(this.processOf(task), target)
    this.progressLbl.text = `${process}/${target}`
    this.progressBar.progress = process / target
    this.showAwards(taskIdConfig?.award ?? [])
    // InProgress has no name of its own here: whatever is neither Finish nor Gated gets the plain
    // row.
    this.face.frame = taskState === Finish ? 'ui/row_ready' : taskState === Gated ? 'ui/row_done' : 'ui/row'
    this.content.opacity = taskState === Gated ? 150 : 255
    this.setBtn()
    this.redPoint.active = taskState === Finish
  }

  /**
   * A hook for missions whose progress is known better elsewhere; the cap in initView() applies to
   * its result too.
   */
  protected processOf({ taskProcess }: TaskListItemData): number {
    return taskProcess
  }

  /** Only the first one, which is the only one here. */
  protected showAwards([award]: readonly Item[]): void {
    // Without an award the cell is left untouched, so a mission that is not configured raises no
    // error here.
    if (!award) return
    const typeId = award[BagItemIdx.type_id]
    this.itemNumLbl.text = GameUtils.FormatNumber(award[BagItemIdx.count])
    ItemGlobal.LoadItemIcon(this.item_icon_spr, typeId, this.item_frame_spr)
  }

  private setBtn(): void {
    const { taskState } = this._data
    // An unfinished mission offers to lead on only if it has a jump; otherwise the text just says
    // that it isn't done.
    this.btnLbl.text = taskState === Finish ? '领取' : taskState === Gated ? '已领取' : this.jumpId ? '前往' : '未完成'
    dressButton(this.okBtn, taskState === Finish ? 'primary' : taskState === Gated ? 'disabled' : 'secondary')
    this.okBtn.isDecisive = taskState === InProgress
  }

  /**
   * 0 stands for no jump, also when the mission has no configuration.
   */
  private get jumpId(): number {
    return this._data.taskIdConfig?.jump_id ?? 0
  }

  onClickOk(): void {
    const { taskState, taskIdConfig, moduleType } = this._data
    if (taskState === Gated) {
      UIManager.open(ModuleDefine.CenterTipsUI, UIContainerType.popUIType, { tipsTxt: '已经领取' })
    } else if (taskState === Finish) {
      // The claim waits until the cards among the awards have room; if the check fails, nothing is
      // sent.
      if (ItemGlobal.CheckCardRoom(taskIdConfig?.award)) this.claim(this._data)
    } else if (JumpManager.GetInstance().jumpTo(this.jumpId, taskIdConfig?.condition[0]) && JumpDBData.checkNeedCloseUI(this.jumpId)) {
      // Reached only if the jump succeeded and its entry asks for closing. The module type tells
      // listeners which mission screen is meant.
      AppFacade.ins.sendNotification(TaskNotification.CLOSE_TASK_UI, moduleType)
    }
  }

  /**
   * Only sends the request. The row keeps its look until initView() runs with new data.
   */
  protected claim({ moduleType, taskID }: TaskListItemData): void {
    TaskNetMsg.GetInstance().sendGetTaskAward(moduleType, taskID)
  }

  onClickItem(): void {
    const [itemData] = this._data.taskIdConfig?.award ?? []
    UIManager.open(ModuleDefine.BagItemInfoUI, UIContainerType.popUIType, { itemData, showUseBtn: false })
  }
}

/** A mission that also brings points, which fly from here to where they are counted. */
export class PointTaskListItem extends TaskListBaseItem {
  pointNumLbl!: Label
  flight!: PointFlight

  override initView(task: TaskListItemData): void {
    super.initView(task)
    this.pointNumLbl.text = `x${task.taskIdConfig?.active_point ?? 0}`
  }

  protected override claim(task: TaskListItemData): void {
    super.claim(task)
    // Only the place is noted here. PointFlight holds back the new total of a claim until fly() is
    // called, and the points set out then. Since claim() runs only for a finished mission with
    // room for its cards, other clicks leave no place behind.
    this.flight.prepare(this.pointNumLbl.node.toWorld(0, 0))
  }
}

/**
 * Same behaviour as its base, as is the next class; the names only tell the rows of the two
 * screens apart.
 */
export class DailyTaskListItem extends PointTaskListItem {}
export class SevenTaskListItem extends PointTaskListItem {}
