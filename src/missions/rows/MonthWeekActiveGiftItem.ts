/*
 * Adds a purchase limit to the common gift item: it shows how many purchases are left and stops a
 * click when none are. Both the drawing and the click ask GiftData through timesLeft, so a click
 * goes by the present count even if the row was drawn earlier.
 */
import { GiftDBData } from '../../../common/shop/GiftDBData'
import { PayMananger } from '../../account/sdk/PayMananger'
import { parseColor } from '../../engine/textLayout'
import type { Label, Sprite } from '../../engine/visuals'
import { CCHelper } from '../../framework/CCHelper'
import { GameUtils } from '../../framework/GameUtils'
import { GiftData } from '../../shop/GiftData'
import { MallGiftItem } from '../../shop/gifts/MallGiftItem'
import { dressButton, type SoundButton } from '../../ui'

const LEFT = parseColor('#76E05D')
const SOLD_OUT = parseColor('#F84F35')

/** A gift of an activity, which can be bought so many times while the activity runs. */
export class MonthWeekActiveGiftItem extends MallGiftItem {
  limitTipsTxt!: Label
  limitNumTxt!: Label
  awardBgSpr!: Sprite
  buyBtn!: SoundButton

  override initView(gift: { readonly index: number }): void {
    super.initView(gift)
    const look = GiftDBData.GetGiftConfig().get(gift.index)
    if (look?.price_color) this.limitTipsTxt.color = parseColor(look.price_color)
    if (look?.award_background) CCHelper.LoadSpriteFrame(this.awardBgSpr, look.award_background)
    // Read once, so that text, colour and button agree. With 3 allowed and 1 bought, the label
    // says 2/3 in the colour of LEFT.
    const { timesLeft } = this
    this.limitNumTxt.text = `${timesLeft}/${GiftData.GetInstance().getGiftBuyCount(gift.index) ?? 0}`
    this.limitNumTxt.color = timesLeft > 0 ? LEFT : SOLD_OUT
    dressButton(this.buyBtn, timesLeft > 0 ? 'price' : 'disabled')
  }

  private get timesLeft(): number {
    // Needs _data, so it can be read only once the item has its gift.
    return GiftData.GetInstance().getGiftBuyLeftTimes(this._data.index)
  }

  override onClickBuy(): void {
    // At the limit nothing is bought. The message is also left out while hasJustBought() holds.
    if (this.timesLeft > 0) super.onClickBuy()
    else if (!PayMananger.GetInstance().hasJustBought()) GameUtils.PopCenterTips('已到购买上限')
  }
}
