/*
 * Turns an occasion into a good and sells it. The stored `sceneId` picks a row of the
 * recommendations, whose `mall_type` and `index` find the good in `MallData`; subclasses draw it
 * in `showItemInfo`. A tap on buy only sends a request: the answer updates `MallData`, and the
 * news about it leads back to `showGood`, which draws the new count.
 */
import { RecommendItemDBData } from '../../../common/inventory/RecommendItemDBData'
import type { cl2gs_mall } from '../../../protocol/generated/schema'
import type { Label } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import { UIBase } from '../../framework/UIBase'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import { colors } from '../../ui'
import { MallData } from '../MallData'
import { MallNetMsg } from '../MallNetMsg'
import { MallNotification } from '../MallNotification'

/** Sells the good that is recommended on an occasion, and stays open for more of it. */
export class BuyDialog<Data> extends UIBase<Data> {
  /** The occasion, a `RecommendItemSceneID`. */
  protected sceneId = 0

  protected override readonly reactions = {
    [MallNotification.UPDATE_MALL_DATA]: this.showGood,
    [MallNotification.UPDATE_MALL_TYPE_DATA]: this.showGood,
    [MallNotification.UPDATE_MALL_ITEM]: this.showGood,
  }

  private showGood(): void {
    const good = this.findGood()
    if (good) this.showItemInfo(good)
  }

  /** Shows the good as the shop now sells it. */
  protected showItemInfo(_good: cl2gs_mall.mall_item_cfg): void {}

  protected showScene(sceneId = 0): void {
    this.sceneId = sceneId
    this.showGood()
  }

  onClickBuy(): void {
    const good = this.findGood()
    if (!good || leftOf(good) <= 0) {
      GameUtils.PopCenterTips('购买次数已达到上限')
    } else if (ItemGlobal.CheckCost(ItemGlobal.FormatItemsCommonValue(good.cost), true)) {
      // The row must exist here, because `findGood` has just gone through it to reach the good.
      const { mall_type, index } = RecommendItemDBData.GetRecommendItemConfig().get(this.sceneId)!
      MallNetMsg.GetInstance().sendMallBuyItem(mall_type, index)
    }
  }

  /**
   * Looks the good up anew each time: `setMallData` and `setMallItems` put new objects in place of
   * the old ones, so a good kept in a field would go stale.
   */
  private findGood(): cl2gs_mall.mall_item_cfg | undefined {
    const recommended = RecommendItemDBData.GetRecommendItemConfig().get(this.sceneId)
    return recommended && MallData.GetInstance().getMallItemConfig(recommended.mall_type, recommended.index)
  }
}

/** How often a good can still be bought. */
export function leftOf({ buyCount, buyRecord }: cl2gs_mall.mall_item_cfg): number {
  // With 5 allowed and 3 bought, 2 are left. The result isn't clamped, hence the `<= 0` in
  // `onClickBuy`.
  return buyCount - buyRecord
}

export function showLeft(label: Label, left: number): void {
  label.text = String(left)
  label.color = left > 0 ? colors.good : colors.bad
}
