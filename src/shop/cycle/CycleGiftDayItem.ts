/*
 * Draws the award of one day and lets the player claim it. `initView` sets the mark, the cover,
 * the red point and the glow from the award's state, and `onClickOk` reads the same state to send
 * the claim or to show a tip. The tap itself redraws nothing here: the award looks taken once
 * `initView` gets it with the state `Geted`.
 */
import type { Node } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import { CustomLayoutItem } from '../../framework/lists/CustomLayoutItem'
import type { RewardItem } from '../../inventory/rewards/RewardItem'
import { CycleGiftAwardState, type DayAward } from '../CycleGfitData'
import { CycleGiftNetMsg } from '../CycleGiftNetMsg'

const { CanNotGet, CanGet, Geted } = CycleGiftAwardState

/** The award for so many days with a purchase. */
export class CycleGiftDayItem extends CustomLayoutItem<DayAward> {
  numTxt!: Label
  dayMark!: Sprite
  rewardItem!: RewardItem
  redPoint!: Node
  glow!: Node

  override initView({ day, award, state }: DayAward): void {
    this.numTxt.text = String(day)
    // The mark stays on for an award already taken; the red point and the glow are for `CanGet`
    // alone.
    this.dayMark.frame = state === CanNotGet ? 'shop/day_off' : 'shop/day_on'
    this.rewardItem.updateData({ ...award[0], noTouch: true, cover: state === Geted }, 0)
    this.redPoint.active = state === CanGet
    this.glow.active = state === CanGet
  }

  onClickOk(): void {
    const { day, state } = this._data
    if (state === Geted) GameUtils.PopCenterTips('已经领取')
    else if (state === CanNotGet) GameUtils.PopCenterTips('未达成充值天数')
    else CycleGiftNetMsg.GetInstance().sendTakeAward(day)
  }
}
