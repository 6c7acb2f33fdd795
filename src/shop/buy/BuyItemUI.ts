/*
 * Draws the recommended good of an occasion as one item, its price and the purchases left.
 * `onShow` hands the occasion to `BuyDialog`, which finds the good and calls `showItemInfo`, then
 * and again on news from the shop.
 */
import { BagItemIdx } from '../../../common/inventory/BagConst'
import type { cl2gs_mall } from '../../../protocol/generated/schema'
import type { Label, Sprite } from '../../engine/visuals'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import { BuyDialog, leftOf, showLeft } from './BuyDialog'

const { type_id, count } = BagItemIdx

declare module '../../framework/ModuleDefine' {
  interface ScreenData { BuyItemUI: { sceneId: number } }
}

/** Sells tickets. */
export class BuyItemUI extends BuyDialog<{ sceneId: number }> {
  frameSprite!: Sprite
  iconSprite!: Sprite
  descLabel!: Label
  costIcon!: Sprite
  costNumLabel!: Label
  leftNumLabel!: Label

  override onShow(data?: { sceneId: number }): void {
    this.showScene(data?.sceneId)
  }

  protected override showItemInfo(good: cl2gs_mall.mall_item_cfg): void {
    const [item] = ItemGlobal.FormatItemsCommonValue(good.item)
    const [cost] = ItemGlobal.FormatItemsCommonValue(good.cost)
    // The lines below need both, so if either list is empty, the dialog keeps what it showed
    // before, the number left included.
    if (!item || !cost) return
    ItemGlobal.LoadItemIcon(this.iconSprite, item[type_id], this.frameSprite)
    this.descLabel.text = `${ItemGlobal.GetItemName(item[type_id])}X${item[count]}`
    ItemGlobal.LoadItemIcon(this.costIcon, cost[type_id])
    this.costNumLabel.text = `X${cost[count]}`
    showLeft(this.leftNumLabel, leftOf(good))
  }
}
