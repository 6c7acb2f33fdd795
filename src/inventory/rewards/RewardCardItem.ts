import type { Item } from '../../../common/inventory/Bag'
import { CustomLayoutItem } from '../../framework/lists/CustomLayoutItem'
import type { RewardCard } from '../faces/RewardCard'

/** A card that was drawn, on its large face. */
export class RewardCardItem extends CustomLayoutItem<Item> {
  rewardCard!: RewardCard

  override initView(card: Item): void {
    this.rewardCard.init(card)
  }
}
