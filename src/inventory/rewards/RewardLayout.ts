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
  override setDataList(rewards: readonly Reward[]): void {
    this.unscheduleAll()
    super.setDataList(rewards)
  }

  override updateItemData(item: Node, reward: Reward, index: number): void {
    item.opacity = 0
    super.updateItemData(item, reward, index)
    this.scheduleOnce(() => {
      item.active = true
      item.opacity = 255
      CCHelper.PlayDefaultAnimation(item)
      GameVars.audio.playEffect(AudioDefine.EFFECT_AWARD_ITEM_SHOW)
    }, PAUSE * index)
  }

  hideAll(): void {
    for (const item of this._itemList) item.active = false
  }
}
