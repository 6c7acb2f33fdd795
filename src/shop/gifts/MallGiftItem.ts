/*
 * Fills one row of the gift list and holds the purchase that rows and gift popups share. The index
 * of a row leads to two tables: the gift config for colours and background, the shop config for
 * name and items.
 */
import { CARDS_COME_BY_MAIL } from '../../../common/inventory/CardConst'
import { GiftDBData } from '../../../common/shop/GiftDBData'
import type { GiftMallRow } from '../../../common/shop/GiftMallConfig'
import { MallDBData } from '../../../common/shop/MallDBData'
import { PayMananger } from '../../account/sdk/PayMananger'
import { parseColor } from '../../engine/textLayout'
import type { Label, Sprite } from '../../engine/visuals'
import { CCHelper } from '../../framework/CCHelper'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import type { Reward } from '../../inventory/rewards/RewardItem'
import { priceOf } from '../priceOf'

/** One gift with what it holds. */
export class MallGiftItem extends ListViewItem<Pick<GiftMallRow, 'index'>> {
  titleTxt!: Label
  priceTxt!: Label
  bgSpr!: Sprite
  awardList!: CustomLayout<Reward>

  override initView({ index }: Pick<GiftMallRow, 'index'>): void {
    const look = GiftDBData.GetGiftConfig().get(index)
    const product = MallDBData.GetDiamondStoreConfig().get(index)
    // Each look value is optional; where one is missing, the label or background stays as it is.
    if (look?.price_color) this.priceTxt.color = parseColor(look.price_color)
    if (look?.title_outline_color) this.titleTxt.outlineColor = parseColor(look.title_outline_color)
    if (look?.background) CCHelper.LoadSpriteFrame(this.bgSpr, look.background)
    this.titleTxt.text = product?.name ?? ''
    this.priceTxt.text = priceOf(index)
    // Without a product the row still appears, with an empty name and no awards.
    this.awardList.setDataList(product?.item ?? [])
  }

  onClickBuy(): void {
    buyGift(this._data.index)
  }
}

/** Buys a gift; cards that find no room come by mail. */
export function buyGift(itemIndex: number): void {
  // The room check comes before the payment, but its result is not used: a full bag does not stop
  // the purchase, since the cards can come by mail.
  ItemGlobal.CheckCardRoom(MallDBData.GetDiamondStoreConfig().get(itemIndex)?.item, CARDS_COME_BY_MAIL)
  PayMananger.GetInstance().buyMallItem(itemIndex)
}
