/*
 * Draws one month card and handles its two buttons. updateView fills in goods, price, value and
 * awards from the config tables, then setState adds what depends on the player and the time. Every
 * lookup goes by index, so it must be set before updateView. Buying and taking only send something
 * off; the look changes when updateView runs again.
 */
import { BagItemIdx } from '../../../common/inventory/BagConst'
import { GiftDBData } from '../../../common/shop/GiftDBData'
import { MallDBData } from '../../../common/shop/MallDBData'
import { MonthCardDBData } from '../../../common/shop/MonthCardDBData'
import { PayMananger } from '../../account/sdk/PayMananger'
import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import { CCHelper } from '../../framework/CCHelper'
import { GameUtils } from '../../framework/GameUtils'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import type { Reward } from '../../inventory/rewards/RewardItem'
import { HeartBeat } from '../../net/HeartBeat'
import { dressButton, type SoundButton } from '../../ui'
import { priceOf } from '../priceOf'
import { MonthCardData } from './MonthCardData'
import { MonthCardNetMsg } from './MonthCardNetMsg'

const DAY = 86400

/** One card: what it brings, and what can be done with it now. */
export class MonthCardItem extends Component {
  index = 0
  valueTxt!: Label
  priceTxt!: Label
  btnBuy!: Node
  btnTake!: SoundButton
  takeTxt!: Label
  redPoint!: Node
  boughtMark!: Node
  inactiveTxt!: Node
  leftDaysTxt!: Label
  /**
   * Runs in step with countTxts: the icon at place 1 belongs to the text at place 1, so both need
   * the same length.
   */
  readonly icons: Sprite[] = []
  readonly countTxts: Label[] = []
  awardList!: CustomLayout<Reward>

  updateView(): void {
    const { index } = this
    const product = MallDBData.GetDiamondStoreConfig().get(index)
    // Goes by the icons, not by the items. A product with one item fills place 0 and blanks the
    // texts of the rest; items beyond the last icon are not shown.
    this.icons.forEach((icon, place) => {
      const item = product?.item[place]
      CCHelper.LoadSpriteFrame(icon, (item && ItemGlobal.GetItemIcon(item[BagItemIdx.type_id])) ?? '')
      this.countTxts[place].text = item ? `x${item[BagItemIdx.count]}` : ''
    })
    this.priceTxt.text = priceOf(index)
    this.valueTxt.text = String(GiftDBData.GetGiftConfig().get(index)?.total_value ?? '')
    // At most three awards are listed, and a card without config gets an empty list.
    this.awardList.setDataList(MonthCardDBData.GetMonthCardConfig().get(index)?.item.slice(0, 3) ?? [])
    this.setState()
  }

  private setState(): void {
    const cards = MonthCardData.GetInstance()
    const isActive = cards.checkIsBuy(this.index)
    const canTake = cards.checkCanTakeAward(this.index)
    // Two groups that exclude each other: the buy button and the inactive text, or the mark, the
    // take button and the days left.
    this.btnBuy.active = !isActive
    this.inactiveTxt.active = !isActive
    this.boughtMark.active = isActive
    this.btnTake.node.active = isActive
    this.leftDaysTxt.node.active = isActive
    this.takeTxt.text = canTake ? '领取' : '已领取'
    dressButton(this.btnTake, canTake ? 'primary' : 'disabled')
    this.redPoint.active = canTake
    // Whole days, rounded down: 277200 seconds are 3.2 days and show 3, and the last day shows 0.
    // For a card that does not run the number means nothing, but its label is hidden.
    this.leftDaysTxt.text = `剩余${Math.floor((cards.getEndTime(this.index) - HeartBeat.GetInstance().serverTime) / DAY)}天`
  }

  onClickBuy(): void {
    PayMananger.GetInstance().buyMallItem(this.index)
  }

  onClickTake(): void {
    // Asked anew at the tap instead of trusting the button's look, because the server's day can
    // turn after setState ran. Whether the card runs is not asked here; setState shows this button
    // only for a running one.
    if (MonthCardData.GetInstance().checkCanTakeAward(this.index)) MonthCardNetMsg.GetInstance().sendTaskMonthCardAward(this.index)
    else GameUtils.PopCenterTips('已经领取')
  }
}
