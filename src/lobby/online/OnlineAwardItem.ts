/*
 * Draws one award of the list by its state and handles a tap on it. The state is asked of
 * OnlineAwardData both when drawing and when tapping, so a tap counts with the present time and
 * not with what was drawn earlier.
 */
import type { Node } from '../../engine/Node'
import { stopTweens } from '../../engine/tween'
import { GameUtils } from '../../framework/GameUtils'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import { UIEffectHelper } from '../../framework/UIEffectHelper'
import type { RewardItem } from '../../inventory/rewards/RewardItem'
import { OnlineAwardState } from './OnlineAwardConst'
import { type OnlineAward, OnlineAwardData } from './OnlineAwardData'
import { OnlineAwardNetMsg } from './OnlineAwardNetMsg'

const { CanNotGet, CanGet, Geted } = OnlineAwardState

/** One of the awards. */
export class OnlineAwardItem extends ListViewItem<OnlineAward> {
  rewardItem!: RewardItem
  canGetNode!: Node
  redPointNode!: Node
  coverNode!: Node
  getedNode!: Node

  override initView({ index, award }: OnlineAward): void {
    const state = OnlineAwardData.GetInstance().getAwardState(index)
    // The spread makes a new object, so noTouch is not written into the configured award.
    this.rewardItem.updateData({ ...award, noTouch: true }, this.index)
    this.coverNode.active = this.getedNode.active = state === Geted
    this.canGetNode.active = this.redPointNode.active = state === CanGet
    // A fade from an earlier drawing is stopped and the full opacity set again, or the node could
    // keep pulsing or stay half transparent in its new state.
    stopTweens(this.canGetNode)
    this.canGetNode.opacity = 255
    if (state === CanGet) UIEffectHelper.FadeInAndOut(this.canGetNode, 1, 180)
  }

  onClickItem(): void {
    const state = OnlineAwardData.GetInstance().getAwardState(this._data.index)
    // A taken award does nothing on a tap. The request names no index.
    if (state === CanNotGet) GameUtils.PopCenterTips('在线时长不足')
    else if (state === CanGet) OnlineAwardNetMsg.GetInstance().sendGetAward()
  }
}
