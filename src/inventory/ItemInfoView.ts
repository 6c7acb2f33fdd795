/*
 * Shows the icon and the owned amount of one item. `initView` stores which item it is and draws
 * both; bag and user data notifications then refresh the number alone.
 */
import { UserNotification } from '../account/UserNotification'
import type { Label, Sprite } from '../engine/visuals'
import { CCHelper } from '../framework/CCHelper'
import { GameUtils } from '../framework/GameUtils'
import { ViewBase } from '../framework/ViewBase'
import { BagData } from './BagData'
import { BagNotification } from './BagNotification'
import { ItemGlobal } from './ItemGlobal'

export interface ItemInfo {
  typeID?: number
  /** What the plus button offers, a `RecommendItemSceneID`. */
  recommendItemSceneID?: number
}

/** Part of a screen: how much of one item the player has, always up to date. */
export class ItemInfoView extends ViewBase<ItemInfo> {
  /**
   * Both must be assigned before `initView` runs, which writes to them at once.
   */
  itemNumTxt!: Label
  itemIcon!: Sprite
  private info: ItemInfo = {}

  protected override readonly reactions = {
    [BagNotification.ON_BAG_ITEMS_UPDATE]: this.updateNum,
    [UserNotification.ON_USER_DATA_UPDATE]: this.updateNum,
  }

  override initView(info: ItemInfo = {}): void {
    // Must come before `updateNum`, which reads the type from `this.info`.
    this.info = info
    this.updateNum()
    const icon = ItemGlobal.GetItemIcon(info.typeID ?? 0)
    // Without an icon path the sprite keeps what it showed before.
    if (icon) CCHelper.LoadSpriteFrame(this.itemIcon, icon)
  }

  updateNum(): void {
    this.itemNumTxt.text = GameUtils.FormatNumber(BagData.GetInstance().getItemCount(this.info.typeID ?? 0))
  }

  onClickAdd(): void {
    // Without a scene id, or with 0, a click does nothing.
    if (this.info.recommendItemSceneID) ItemGlobal.ShowBuyRecommendItemUI(this.info.recommendItemSceneID)
  }
}
