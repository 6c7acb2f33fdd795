import type { Node } from '../../engine/Node'
import { CustomLayoutItem } from '../../framework/lists/CustomLayoutItem'
import type { Reward, RewardItem } from '../../inventory/rewards/RewardItem'

export interface TowerReward {
  readonly item: Reward
  /** The floor is won: the player has it. */
  readonly isGet: boolean
}

export class TowerRewardItem extends CustomLayoutItem<TowerReward> {
  /** A tick over what the player has. */
  coverNode!: Node
  rewardItem!: RewardItem

  override initView({ item, isGet }: TowerReward): void {
    this.coverNode.active = isGet
    this.rewardItem.updateData(item, this.index)
    this.rewardItem.node.opacity = isGet ? 110 : 255
  }
}
