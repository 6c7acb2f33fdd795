/*
 * Shows the price and content of the advert product and starts its payment. A click does not close
 * the popup; that waits for the bag update that follows the delivery.
 */
import { SKIP_AD_PRODUCT } from '../../../common/account/AdConst'
import { BagType } from '../../../common/inventory/BagConst'
import { MallDBData } from '../../../common/shop/MallDBData'
import { BuySkipAdData } from '../../account/sdk/BuySkipAdData'
import { PayMananger } from '../../account/sdk/PayMananger'
import type { Label } from '../../engine/visuals'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import { UIBase } from '../../framework/UIBase'
import { BagNotification } from '../../inventory/BagNotification'
import type { Reward } from '../../inventory/rewards/RewardItem'
import { priceOf } from '../priceOf'

/** Sells the item that stands for every advert. */
export class BuySkipAdUI extends UIBase {
  priceTxt!: Label
  awardList!: CustomLayout<Reward>

  protected override readonly reactions = {
    [BagNotification.ON_BAG_ITEMS_UPDATE]: this.onBagItemsUpdate,
  }

  override onShow(): void {
    // A product that is missing from the shop config gives an empty list instead of an error.
    this.awardList.setDataList(MallDBData.GetDiamondStoreConfig().get(SKIP_AD_PRODUCT)?.item ?? [])
    this.priceTxt.text = priceOf(SKIP_AD_PRODUCT)
  }

  /** Once he has it, there is nothing left to sell. */
  private onBagItemsUpdate({ bagType }: { bagType: number }): void {
    // Updates of other bag types are ignored. A prop update may also concern some other item, so
    // checkIsOpen has the last word.
    if (bagType === BagType.TYPE_PROP && !BuySkipAdData.GetInstance().checkIsOpen()) this.closeSelf()
  }

  onClickBuy(): void {
    PayMananger.GetInstance().buyMallItem(SKIP_AD_PRODUCT)
  }
}
