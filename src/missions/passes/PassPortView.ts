/*
 * Keeps one pass on show up to date. News of tasks or of the purchase rebuilds the list and moves
 * it to the step that matters, while news of points or of the box touches just the box with its
 * bar and button. The rows get their data from PassData and handle their own taps; levelToShow
 * decides where the list stands.
 */
import { TaskActiveBoxState, TaskState } from '../../../common/missions/TaskConst'
import type { Node } from '../../engine/Node'
import type { ProgressBar } from '../../engine/ProgressBar'
import type { Label } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import { ViewBase } from '../../framework/ViewBase'
import { type Countdown, dressButton, type SoundButton } from '../../ui'
import type { ActiveBox } from '../rows/ActiveBox'
import { onOwnMissions } from '../onOwnMissions'
import { awardWaits, stateOf } from '../TaskData'
import { TaskNotification } from '../TaskNotification'
import { askForGoldPass } from './askForGoldPass'
import type { PassData, PassLevel } from './PassData'
import { PassPortData } from './PassPortData'
import type { PassPortListView } from './PassPortListView'
import { PassPortNotification } from './PassPortNotification'

const { InProgress, Gated } = TaskState

/** So much of the list's end lies below the offer. */
export const OFFER = 140

/** One pass: how long it runs, its box, and the list of its steps. */
export class PassPortView extends ViewBase {
  data!: PassData
  titleTxt!: Label
  descTxt!: Label
  leftTimeTxt!: Countdown
  boxProgressBar!: ProgressBar
  boxProgressTxt!: Label
  box!: ActiveBox
  btnBox!: SoundButton
  btnBoxTxt!: Label
  /** Buys the gold half, over the end of the list. */
  offer!: Node
  listView!: PassPortListView

  protected override readonly reactions = {
    ...onOwnMissions((module) => module === this.data.taskModule, {
      // The filter and these arrows read this.data when news arrives, not while the object is
      // built, when data may not be set yet.
      UPDATE_ALL_TASK_DATA: () => this.showList(),
      UPDATE_ONE_TASK_DATA: () => this.showList(),
      UPDATE_TASK_MODULE_POINT: () => this.setProgress(),
      UPDATE_TASK_ACTIVE_DATA: () => this.setProgress(),
    }),
    [TaskNotification.ADD_TASK_DATA]: this.showList,
    [PassPortNotification.UPDATE_ALL_PASS_PORT_DATA]: this.onPassNews,
  }

  override initView(): void {
    this.titleTxt.text = this.data.base.title
    this.descTxt.text = this.data.base.desc
    this.onPassNews()
    this.setProgress()
  }

  private onPassNews(): void {
    this.showList()
    this.leftTimeTxt.countTo(this.data.getEndTime())
  }

  private showList(): void {
    const levels = this.data.getDataList()
    const isGoldBought = PassPortData.GetInstance().getIsBuyGoldPassPortByModule(this.data.taskModule)
    this.offer.active = !isGoldBought
    // With the offer in place the last step can be scrolled clear of it; once gold is bought a
    // small margin is enough.
    this.listView.paddingBottom = this.offer.active ? OFFER : 20
    this.listView.setDataList(levels)
    // A scroll still under way would carry the list on from the step chosen below.
    this.listView.scrollView.stop()
    // Comes before scrollToIndex, which draws the track again at the new position and needs the
    // new index for it.
    this.listView.setProgressBar(this.data.getCurIndex())
    this.listView.scrollToIndex(levelToShow(levels, isGoldBought))
  }

  private setProgress(): void {
    const [limit, points] = [this.data.getMaxActivePoint(), this.data.getActivePoint()]
    this.boxProgressBar.progress = points / limit
    // The label stops at the limit: 120 points of 100 read 100/100.
    this.boxProgressTxt.text = `${Math.min(points, limit)}/${limit}`
    const state = this.data.getBoxState(1)
    this.box.show()
    // As with tasks, Gated means that the award was taken.
    const isOpened = state === TaskActiveBoxState.Gated
    this.btnBoxTxt.text = isOpened ? '已领取' : '领取'
    dressButton(this.btnBox, isOpened ? 'disabled' : state === TaskActiveBoxState.Finish ? 'primary' : 'secondary')
  }

  /** As a tap on the box, which before tells what it holds. */
  onClickGetBox(): void {
    if (this.data.getBoxState(1) === TaskActiveBoxState.InProgress) GameUtils.PopCenterTips('积分不足，暂时无法领取奖励')
    else this.box.onClickBox()
  }

  onClickBuyGold(): void {
    askForGoldPass(this.data.taskModule, this.data.base.recharge_item_index)
  }
}

/** The first step with something to take, else the last one that was reached. Gold awards are for who has bought them. */
export function levelToShow(levels: readonly PassLevel[], isGoldBought: boolean): number {
  const isWaiting = ({ freeTaskData, goldTaskData }: PassLevel) => awardWaits(freeTaskData) || (isGoldBought && awardWaits(goldTaskData))
  // Stops at the first step that has an award waiting or is still in progress. Steps that are
  // taken, or whose waiting gold award is not paid for, are passed over.
  const next = levels.findIndex((level) => isWaiting(level) || stateOf(level.freeTaskData) === InProgress)
  const step = levels[next]
  // For taken, taken, in progress, next is 2 with nothing waiting, so step 1 is shown. If step 1
  // had an award waiting, next would be 1 and stay so. If the very first step is in progress, 0 -
  // 1 is raised to 0.
  const shown = Math.max(0, step && isWaiting(step) ? next : next - 1)
  // When all of five steps are taken, next is -1 and shown becomes 0; the last free award being
  // taken then leads to index 4.
  return shown === 0 && stateOf(levels.at(-1)?.freeTaskData) === Gated ? levels.length - 1 : shown
}
