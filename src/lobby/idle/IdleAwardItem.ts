import { ListViewItem } from '../../framework/lists/ListViewItem'
import type { Item } from '../../inventory/Bag'
import type { RewardItem } from '../../inventory/rewards/RewardItem'

/** One thing that idle time has brought. */
export class IdleAwardItem extends ListViewItem<Item> {
  nodeAward!: RewardItem

  override initView(item: Item): void {
    this.nodeAward.updateData(item, this.index)
  }
}
