/*
 * Passes each item that the list gives this cell on to the RewardItem inside it, which draws it.
 */
import { ListViewItem } from '../../framework/lists/ListViewItem'
import type { Reward, RewardItem } from '../../inventory/rewards/RewardItem'

/** One thing in the bag. */
export class BagListItem extends ListViewItem<Reward> {
  rewardItem!: RewardItem

  override initView(item: Reward): void {
    this.rewardItem.updateData(item, this.index)
  }
}
