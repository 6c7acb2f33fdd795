/*
 * A grid cell that hands its item, together with its own place in the list, to the reward cell it
 * holds.
 */
import type { Item } from '../../../common/inventory/Bag'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import type { RewardItem } from '../../inventory/rewards/RewardItem'

/** One thing that idle time has brought. */
export class IdleAwardItem extends ListViewItem<Item> {
  nodeAward!: RewardItem

  override initView(item: Item): void {
    this.nodeAward.updateData(item, this.index)
  }
}
