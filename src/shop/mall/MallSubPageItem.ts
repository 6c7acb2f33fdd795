/*
 * Shows one page of the shop from its mall_data: title, refresh row and the goods that may be
 * seen. A tap on refresh only sends a request, and neither the count nor the goods change here;
 * they do when initView runs with new data.
 */
import { AdSceneId } from '../../../common/account/AdConst'
import { BagItemIdx } from '../../../common/inventory/BagConst'
import { MallSubType } from '../../../common/shop/MallConst'
import type { cl2gs_mall } from '../../../protocol/generated/schema'
import type { Node } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import { CustomLayoutItem } from '../../framework/lists/CustomLayoutItem'
import { isKnown } from '../../inventory/isKnown'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import { colors } from '../../ui'
import { MallNetMsg } from '../MallNetMsg'
import type { MallItemListView } from './MallItemListView'

const { type_id, count } = BagItemIdx

/** A page of the shop: its name, its goods, and how they are renewed. */
export class MallSubPageItem extends CustomLayoutItem<cl2gs_mall.mall_data> {
  titelTxt!: Label
  goodsItemList!: MallItemListView
  refreshNode!: Node
  refreshCostIcon!: Sprite
  refreshCostTxt!: Label
  refreshTimesTxt!: Label

  override initView(page: cl2gs_mall.mall_data): void {
    const { mallType, name, commodities } = page
    this.titelTxt.text = name
    this.showRefresh()
    // Must come before setDataList, as the list hands this kind and height to its cells while it
    // fills them.
    this.goodsItemList.setMallType(mallType)
    // One unknown item is enough to drop a good. A good with no items passes, since every is true
    // for an empty list.
    const goods = commodities.filter((good) => good.hideInMall !== 1 && ItemGlobal.FormatItemsCommonValue(good.item).every(isKnown))
    // The item page begins with the free advert, even when no goods are left.
    this.goodsItemList.setDataList(mallType === MallSubType.ITEM ? [{ adSceneId: AdSceneId.BUY_FREE_DIAMOND }, ...goods] : goods)
  }

  private get refreshesLeft(): number {
    // With 5 allowed and 6 used this gives 0, not -1; onClickRefresh relies on that, as it
    // compares with 0 exactly.
    return Math.max(0, this._data.maxFlushTimes - this._data.refreshTimes)
  }

  private showRefresh(): void {
    const [cost] = ItemGlobal.FormatItemsCommonValue(this._data.cost)
    // A page without a cost cannot be renewed, so the whole row goes, button included.
    this.refreshNode.active = cost !== undefined
    if (!cost) return
    ItemGlobal.LoadItemIcon(this.refreshCostIcon, cost[type_id])
    this.refreshCostTxt.text = String(cost[count])
    this.refreshCostTxt.color = ItemGlobal.CheckCost([cost]) ? colors.white : colors.danger
    this.refreshTimesTxt.text = String(this.refreshesLeft)
    this.refreshTimesTxt.color = this.refreshesLeft > 0 ? colors.ink : colors.bad
  }

  onClickRefresh(): void {
    // The limit comes before the cost, so a used-up page gives this tip whatever the bag holds.
    if (this.refreshesLeft === 0) GameUtils.PopCenterTips('今日刷新次数已达到上限')
    else if (ItemGlobal.CheckCost(ItemGlobal.FormatItemsCommonValue(this._data.cost), true)) {
      MallNetMsg.GetInstance().sendRefreshMallType(this._data.mallType)
    }
  }
}
