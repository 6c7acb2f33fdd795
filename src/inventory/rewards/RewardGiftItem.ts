/*
 * Passes a gift's reward on to the inner cell and shows the badge for one item type only.
 */
import { BagItemIdx } from '../../../common/inventory/BagConst'
import { ItemTypeId } from '../../../common/inventory/ItemConst'
import type { Node } from '../../engine/Node'
import { CustomLayoutItem } from '../../framework/lists/CustomLayoutItem'
import type { Reward, RewardItem } from './RewardItem'

/** A reward of a gift offer; the golden finger has a badge. */
export class RewardGiftItem extends CustomLayoutItem<Reward> {
  rewardItem!: RewardItem
  autoAtackNode!: Node

  override initView(reward: Reward): void {
    // Goes through updateData because RewardItem's initView does not itself set the _data that a
    // tap reads.
    this.rewardItem.updateData(reward, this.index)
    this.autoAtackNode.active = reward[BagItemIdx.type_id] === ItemTypeId.GOLD_FINGER
  }
}
