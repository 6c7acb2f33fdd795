import type { Item } from '../../../common/inventory/Bag'
import { CustomLayoutItem } from '../../framework/lists/CustomLayoutItem'
import type { RewardCard } from '../faces/RewardCard'

/** A card of the bag in a list, on its large face. No screen has such a list yet. */
export class RewardCardItem extends CustomLayoutItem<Item> {
  rewardCard!: RewardCard

  override initView(card: Item): void {
    this.rewardCard.init(card)
  }
}
