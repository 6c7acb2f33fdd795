import type { cl2gs_mall } from '../../../protocol/generated/schema'
import type { Label } from '../../engine/visuals'
import { BagItemIdx } from '../../inventory/BagConst'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import { colors } from '../../ui'
import { BuyDialog, leftOf } from './BuyDialog'

declare module '../../framework/ModuleDefine' {
  interface ScreenData { BuyAPUI: { sceneID: number } }
}

/** Sells energy. */
export class BuyAPUI extends BuyDialog<{ sceneID: number }> {
  itemNumTxt!: Label
  costNumTxt!: Label
  leftNumTxt!: Label

  override onShow(data?: { sceneID: number }): void {
    this.showScene(data?.sceneID)
  }

  protected override showItemInfo(good: cl2gs_mall.mall_item_cfg): void {
    const [item] = ItemGlobal.FormatItemsCommonValue(good.item)
    const [cost] = ItemGlobal.FormatItemsCommonValue(good.cost)
    const left = leftOf(good)
    this.itemNumTxt.text = `X${item?.[BagItemIdx.count] ?? 0}`
    this.costNumTxt.text = String(cost?.[BagItemIdx.count] ?? 0)
    this.leftNumTxt.text = String(left)
    this.leftNumTxt.color = left > 0 ? colors.good : colors.bad
  }
}
