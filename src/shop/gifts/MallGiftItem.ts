import { PayMananger } from '../../account/sdk/PayMananger'
import { parseColor } from '../../engine/textLayout'
import type { Label, Sprite } from '../../engine/visuals'
import { CCHelper } from '../../framework/CCHelper'
import { GameUtils } from '../../framework/GameUtils'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import type { Reward } from '../../inventory/rewards/RewardItem'
import { GiftDBData } from '../../tables/shop/GiftDBData'
import type { GiftMallRow } from '../../tables/shop/GiftMallConfig'
import { MallDBData } from '../../tables/shop/MallDBData'

/** One gift with what it holds. */
export class MallGiftItem extends ListViewItem<Pick<GiftMallRow, 'index'>> {
  titleTxt!: Label
  priceTxt!: Label
  bgSpr!: Sprite
  awardList!: CustomLayout<Reward>

  override initView({ index }: Pick<GiftMallRow, 'index'>): void {
    const look = GiftDBData.GetGiftConfig().get(index)
    const product = MallDBData.GetDiamondStoreConfig().get(index)
    if (look?.price_color) this.priceTxt.color = parseColor(look.price_color)
    if (look?.title_outline_color) this.titleTxt.outlineColor = parseColor(look.title_outline_color)
    if (look?.background) CCHelper.LoadSpriteFrame(this.bgSpr, look.background)
    this.titleTxt.text = product?.name ?? ''
    this.priceTxt.text = `${product?.price ?? ''}元`
    this.awardList.setDataList(product?.item ?? [])
  }

  onClickBuy(): void {
    buyGift(this._data.index)
  }
}

/** Buys a gift; cards that find no room come by mail. */
export function buyGift(itemIndex: number): void {
  if (ItemGlobal.CheckTaskAwardIsOverBagCardSize(MallDBData.GetDiamondStoreConfig().get(itemIndex)?.item)) {
    GameUtils.PopCenterTips('卡牌容量达到上限，卡牌已放入邮箱，请清理卡牌后前往邮件领取。')
  }
  PayMananger.GetInstance().buyMallItem(itemIndex)
}
