import type { Node } from '../../engine/Node'
import type { Label } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import type { RewardItem } from '../../inventory/rewards/RewardItem'
import { checkWeek } from './checkWeek'
import { FruitMachineAwardState, FruitMachineData, type FruitMachineMilestone } from './FruitMachineData'
import { FruitMachineNetMsg } from './FruitMachineNetMsg'

const { CanGet, Geted } = FruitMachineAwardState

/** What so many spins bring. */
export class FruitMachineTimesItem extends ListViewItem<FruitMachineMilestone> {
  numTxt!: Label
  redPoint!: Node
  glow!: Node
  rewardItem!: RewardItem

  override initView({ times, state, award }: FruitMachineMilestone): void {
    this.numTxt.text = `抽奖${times}次`
    this.rewardItem.updateData({ ...award[0]!, noTouch: true, cover: state === Geted }, 0)
    this.redPoint.active = state === CanGet
    this.glow.active = state === CanGet
  }

  onClickOk(): void {
    const { times, state } = this._data
    if (!checkWeek()) return
    if (state === Geted) GameUtils.PopCenterTips('已经领取')
    else if (state !== CanGet) GameUtils.PopCenterTips(`还需要抽取${times - FruitMachineData.GetInstance().getTotalTimes()}次`)
    else FruitMachineNetMsg.GetInstance().sendFruitMachineTakeAward(times)
  }
}
