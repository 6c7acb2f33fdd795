import { PayMananger } from '../../account/sdk/PayMananger'
import { parseColor } from '../../engine/textLayout'
import type { Label, Sprite } from '../../engine/visuals'
import { CCHelper } from '../../framework/CCHelper'
import { GameUtils } from '../../framework/GameUtils'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import type { Reward } from '../../inventory/rewards/RewardItem'
import { GiftData } from '../../shop/GiftData'
import { GiftDBData } from '../../tables/shop/GiftDBData'
import { MallDBData } from '../../tables/shop/MallDBData'
import { dressButton, type SoundButton } from '../../ui'

const LEFT = parseColor('#76E05D')
const SOLD_OUT = parseColor('#F84F35')

/** A gift of an activity, which can be bought so many times while the activity runs. */
export class MonthWeekActiveGiftItem extends ListViewItem<{ readonly index: number }> {
  titleTxt!: Label
  priceTxt!: Label
  limitTipsTxt!: Label
  limitNumTxt!: Label
  bgSpr!: Sprite
  awardBgSpr!: Sprite
  awardList!: CustomLayout<Reward>
  buyBtn!: SoundButton

  override initView({ index }: { readonly index: number }): void {
    const look = GiftDBData.GetGiftConfig().get(index)
    if (look?.price_color) this.limitTipsTxt.color = parseColor(look.price_color)
    if (look?.title_outline_color) this.titleTxt.outlineColor = parseColor(look.title_outline_color)
    if (look?.background) CCHelper.LoadSpriteFrame(this.bgSpr, look.background)
    if (look?.award_background) CCHelper.LoadSpriteFrame(this.awardBgSpr, look.award_background)
    const product = MallDBData.GetDiamondStoreConfig().get(index)
    this.titleTxt.text = product?.name ?? ''
    this.priceTxt.text = `${product?.price ?? ''}元`
    this.awardList.setDataList(product?.item ?? [])
    this.limitNumTxt.text = `${this.timesLeft}/${product?.buy_count ?? 0}`
    this.limitNumTxt.color = this.timesLeft > 0 ? LEFT : SOLD_OUT
    dressButton(this.buyBtn, this.timesLeft > 0 ? 'primary' : 'disabled')
  }

  private get timesLeft(): number {
    return GiftData.GetInstance().getGiftBuyLeftTimes(this._data.index)
  }

  onClickBuy(): void {
    if (this.timesLeft <= 0) {
      GameUtils.PopCenterTips('已到购买上限')
      return
    }
    if (ItemGlobal.CheckTaskAwardIsOverBagCardSize(MallDBData.GetDiamondStoreConfig().get(this._data.index)?.item)) {
      GameUtils.PopCenterTips('卡牌容量达到上限，卡牌已放入邮箱，请清理卡牌后前往邮件领取。')
    }
    PayMananger.GetInstance().buyMallItem(this._data.index)
  }
}
