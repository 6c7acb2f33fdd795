import type { Node } from '../../engine/Node'
import { CustomLayoutItem } from '../../framework/lists/CustomLayoutItem'
import { BagItemIdx } from '../BagConst'
import { ItemTypeId } from '../ItemConst'
import type { Reward, RewardItem } from './RewardItem'

/** A reward of a gift offer; the one that lets the hero attack by himself has a badge. */
export class RewardGiftItem extends CustomLayoutItem<Reward> {
  rewardItem!: RewardItem
  autoAtackNode!: Node

  override initView(reward: Reward): void {
    this.rewardItem.updateData(reward, this.index)
    this.autoAtackNode.active = reward[BagItemIdx.type_id] === ItemTypeId.GOLD_FINGER
  }
}
