/*
 * One cell of the milestone strip, which shows the reward for a number of spins and claims it on a
 * tap. The milestone's state decides both the look and what the tap does.
 */
import type { Node } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import type { RewardItem } from '../../inventory/rewards/RewardItem'
import { checkWeek } from './checkWeek'
import { FruitMachineAwardState, FruitMachineData, type FruitMachineMilestone } from './FruitMachineData'
import { FruitMachineNetMsg } from './FruitMachineNetMsg'

const { CanNotGet, CanGet, Geted } = FruitMachineAwardState

/** What so many spins bring. */
export class FruitMachineTimesItem extends ListViewItem<FruitMachineMilestone> {
  numTxt!: Label
  redPoint!: Node
  /** An orange frame in its light, in place of the reward's own. */
  readyFrame!: Node
  /**
   * Lit for a milestone that is reached, whether or not its reward has been taken.
   */
  knob!: Sprite
  rewardItem!: RewardItem

  override initView({ times, state, award }: FruitMachineMilestone): void {
    this.numTxt.text = `抽奖${times}次`
    // Spread into a new object, so the extra flags do not end up in the milestone's data.
    this.rewardItem.updateData({ ...award[0], noTouch: true, cover: state === Geted }, 0)
    // Set both ways, because the same cell can be given another state later.
    this.rewardItem.frameSprite.node.opacity = state === CanGet ? 0 : 255
    this.knob.frame = state === CanNotGet ? 'fruit/knob_off' : 'fruit/knob_on'
    this.redPoint.active = state === CanGet
    this.readyFrame.active = state === CanGet
  }

  /**
   * With 38 spins made, a milestone of 50 says that 12 are still needed. Only CanGet sends a
   * request.
   */
  onClickOk(): void {
    const { times, state } = this._data
    if (!checkWeek()) return
    if (state === Geted) GameUtils.PopCenterTips('已经领取')
    else if (state !== CanGet) GameUtils.PopCenterTips(`还需要抽取${times - FruitMachineData.GetInstance().getTotalTimes()}次`)
    else FruitMachineNetMsg.GetInstance().sendFruitMachineTakeAward(times)
  }
}
