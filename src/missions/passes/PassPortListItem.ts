/*
 * Shows one step of a pass and takes the taps on its two awards. initView derives faces, buttons,
 * red dots and the lock from the states of both tasks and from whether the gold side was bought.
 * Taps end in a tip, in a request for the award or, for a gold award that is not paid for, in the
 * offer of the gold pass.
 */
import { BagItemIdx } from '../../../common/inventory/BagConst'
import { TaskProperty, TaskState } from '../../../common/missions/TaskConst'
import type { TaskRow } from '../../../common/missions/taskRow'
import type { Animation } from '../../engine/Animation'
import type { Node } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import type { RewardItem } from '../../inventory/rewards/RewardItem'
import { dressButton, type SoundButton } from '../../ui'
import { awardName } from '../rows/awardName'
import { awardWaits, stateOf, type TaskInfo } from '../TaskData'
import { TaskNetMsg } from '../TaskNetMsg'
import { askForGoldPass } from './askForGoldPass'
import type { PassLevel } from './PassData'
import { PassPortData } from './PassPortData'

/**
 * Gated stands for an award already taken: take answers it with that tip, and the faces change to
 * 'pass/taken'.
 */
const { InProgress, Finish, Gated } = TaskState

/** The free or the gold half of a step. */
export interface PassSide {
  face: Sprite
  reward: RewardItem
  nameTxt: Label
  button: SoundButton
  redPoint: Node
}

/** One step of a pass: its threshold between the two awards. */
export class PassPortListItem extends ListViewItem<PassLevel> {
  free!: PassSide
  gold!: PassSide
  thresholdTxt!: Label
  thresholdSprite!: Sprite
  lockNode!: Node
  /** On gold awards that are still to be had. */
  sparkle!: Animation

  /**
   * Read from the shared data at each call, since PassLevel does not carry it.
   */
  private get isGoldBought(): boolean {
    return PassPortData.GetInstance().getIsBuyGoldPassPortByModule(this._data.moduleType)
  }

  override initView({ freeTaskIDConfig, goldTaskIDConfig, freeTaskData, goldTaskData }: PassLevel): void {
    const [free, gold] = [stateOf(freeTaskData), stateOf(goldTaskData)]
    showSide(this.free, freeTaskIDConfig, free, free === Finish, free === Finish)
    // The gold button also shows when the free task is no longer in progress and the gold award is
    // not yet taken. With free at Finish and gold at InProgress there is a button but no red dot;
    // the dot needs gold at Finish and a bought pass.
    showSide(this.gold, goldTaskIDConfig, gold, gold === Finish || (free !== InProgress && gold !== Gated), gold === Finish && this.isGoldBought)
    this.free.face.frame = free === Finish ? 'pass/free_ready' : free === Gated ? 'pass/taken' : 'pass/free'
    this.gold.face.frame = gold === Gated ? 'pass/taken' : free === InProgress ? 'pass/gold' : 'pass/gold_ready'
    this.lockNode.active = !this.isGoldBought
    this.sparkle.node.active = gold !== Gated
    // One after the other.
    this.sparkle.getState()!.time = this.index * 0.7
    dressButton(this.gold.button, this.isGoldBought ? 'primary' : 'gold')
    this.thresholdSprite.frame = free === InProgress ? 'pass/step_off' : 'pass/step_on'
    // The last number of the free task's condition is the threshold; without one it reads 0.
    this.thresholdTxt.text = String(freeTaskIDConfig?.condition.at(-1) ?? 0)
  }

  onClickGetFree(): void {
    const { freeTaskData, freeTaskIDConfig } = this._data
    if (freeTaskData) this.take(freeTaskData, freeTaskIDConfig)
  }

  onClickGetGold(): void {
    const { goldTaskData, goldTaskIDConfig, moduleType, chargeItemIndex } = this._data
    // Without the purchase, a gold award that does not wait still goes to take, which tells why
    // there is nothing to get.
    if (this.isGoldBought || !awardWaits(goldTaskData)) this.take(goldTaskData, goldTaskIDConfig)
    else askForGoldPass(moduleType, chargeItemIndex)
  }

  private take(task: TaskInfo | undefined, config: TaskRow | undefined): void {
    const state = stateOf(task)
    // The tips come before the check for room, so that check is made only for an award that can be
    // taken.
    if (state === Gated) GameUtils.PopCenterTips('已经领取')
    else if (state === InProgress) GameUtils.PopCenterTips('未完成')
    else if (task && ItemGlobal.CheckCardRoom(config?.award)) TaskNetMsg.GetInstance().sendGetTaskAward(this._data.moduleType, task[TaskProperty.TaskID])
  }
}

function showSide(side: PassSide, config: TaskRow | undefined, state: number, hasButton: boolean, hasRedPoint: boolean): void {
  const award = config?.award[0]
  if (award) {
    side.reward.updateData({ ...award, noTouch: true, cover: state === Gated }, 0)
    // The name says how many.
    side.reward.numTxt!.text = ''
    side.nameTxt.text = `${awardName(award[BagItemIdx.type_id])}X${GameUtils.FormatNumber(award[BagItemIdx.count])}`
  }
  side.button.node.active = hasButton
  // Makes room for the button, whose upper edge is at -18 + 36 = 18: the name, 36 high, then
  // begins at 38 - 18 = 20.
  side.nameTxt.node.y = hasButton ? 38 : 0
  side.redPoint.active = hasRedPoint
}
