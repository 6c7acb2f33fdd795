import { ListViewItem } from '../../framework/lists/ListViewItem'
import type { Reward, RewardItem } from '../../inventory/rewards/RewardItem'

/** One thing that came with a mail. */
export class MailAwardItem extends ListViewItem<Reward> {
  nodeAward!: RewardItem

  override initView(reward: Reward): void {
    this.nodeAward.updateData(reward, this.index)
  }
}
