/*
 * Fills a dialog that offers energy twice: as a shop good with a price, and as the reward of an
 * advert. The good's half is drawn by `showItemInfo`, which the inherited `showScene` reaches when
 * the shop has a good for the scene. The advert's half is drawn by `setADInfo`, on showing and on
 * either advert notice. The two halves count what is left independently.
 */
import { AdSceneId } from '../../../common/account/AdConst'
import { BagItemIdx } from '../../../common/inventory/BagConst'
import type { cl2gs_mall } from '../../../protocol/generated/schema'
import { AdData } from '../../account/sdk/AdData'
import { AdManager } from '../../account/sdk/AdManager'
import { AdNotice } from '../../account/sdk/AdNotice'
import { dressAdButton } from '../../account/sdk/dressAdButton'
import type { Label } from '../../engine/visuals'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import type { SoundButton } from '../../ui'
import { BuyDialog, leftOf, showLeft } from './BuyDialog'

declare module '../../framework/ModuleDefine' {
  interface ScreenData { BuyAPUI: { sceneID: number } }
}

/** Sells energy, for diamonds or for an advert. */
export class BuyAPUI extends BuyDialog<{ sceneID: number }> {
  itemNumTxt!: Label
  costNumTxt!: Label
  leftNumTxt!: Label
  itemNumADTxt!: Label
  leftNumADTxt!: Label
  adButton!: SoundButton

  constructor() {
    super()
    // Adds to the map that `BuyDialog` has built by the end of `super()`. A `reactions` field
    // declared here would replace that map, and the good would no longer follow the shop's news.
    Object.assign(this.reactions, { [AdNotice.AD_ALL_DATA_UPDATE]: this.setADInfo, [AdNotice.AD_DATA_UPDATE]: this.setADInfo })
  }

  override onShow(data?: { sceneID: number }): void {
    this.showScene(data?.sceneID)
    this.setADInfo()
  }

  protected override showItemInfo(good: cl2gs_mall.mall_item_cfg): void {
    const [item] = ItemGlobal.FormatItemsCommonValue(good.item)
    const [cost] = ItemGlobal.FormatItemsCommonValue(good.cost)
    this.itemNumTxt.text = `X${item?.[BagItemIdx.count] ?? 0}`
    this.costNumTxt.text = String(cost?.[BagItemIdx.count] ?? 0)
    showLeft(this.leftNumTxt, leftOf(good))
  }

  private setADInfo(): void {
    dressAdButton(this.adButton, AdSceneId.BUY_ENERGY)
    const advert = AdData.GetInstance().rowOf(AdSceneId.BUY_ENERGY)
    // Without a row the advert's labels keep their last text; the button has been dressed by then.
    if (!advert) return
    this.itemNumADTxt.text = `X${advert.items.at(-1)?.[BagItemIdx.count] ?? 0}`
    showLeft(this.leftNumADTxt, AdManager.GetInstance().getLeftTimes(AdSceneId.BUY_ENERGY))
  }

  onClickAD(): void {
    AdManager.GetInstance().showAd(AdSceneId.BUY_ENERGY)
  }
}
