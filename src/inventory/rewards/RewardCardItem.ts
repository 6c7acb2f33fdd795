import { CustomLayoutItem } from '../../framework/lists/CustomLayoutItem'
import type { Item } from '../Bag'
import type { RewardCard } from '../faces/RewardCard'

/** A card that was drawn, on its large face. */
export class RewardCardItem extends CustomLayoutItem<Item> {
  rewardCard!: RewardCard

  override initView(card: Item): void {
    this.rewardCard.init(card)
  }
}
