import type { Node } from '../../engine/Node'
import { AudioDefine } from '../../framework/AudioConst'
import { CCHelper } from '../../framework/CCHelper'
import { GameVars } from '../../framework/GameVars'
import { CustomLayout } from '../../framework/lists/CustomLayout'
import type { Reward } from './RewardItem'

/** Seconds between two rewards. */
const PAUSE = 0.2

/** Shows rewards one after another, each with its sound. */
export class RewardLayout extends CustomLayout<Reward> {
  /** So many are in view already. */
  private seen = 0

  /** Those in view stay there when others join them. */
  override setDataList(rewards: readonly Reward[], isLonger = false): void {
    this.unscheduleAll()
    this.seen = isLonger ? this._itemList.filter(({ active, opacity }) => active && opacity > 0).length : 0
    super.setDataList(rewards)
  }

  override updateItemData(item: Node, reward: Reward, index: number): void {
    super.updateItemData(item, reward, index)
    if (index < this.seen) return
    item.opacity = 0
    this.scheduleOnce(() => {
      item.active = true
      item.opacity = 255
      CCHelper.PlayDefaultAnimation(item)
      GameVars.audio.playEffect(AudioDefine.EFFECT_AWARD_ITEM_SHOW)
    }, PAUSE * (index - this.seen))
  }

  hideAll(): void {
    for (const item of this._itemList) item.active = false
  }
}
