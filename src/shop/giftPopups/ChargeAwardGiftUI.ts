/*
 * Shows the free gift that any payment unlocks, and takes it on a click. The content comes from
 * the welfare gift config, the state from WelfareGiftData. Taking only sends a request: the new
 * state comes back as a welfare notice, and onBuyRet then closes the popup.
 */
import { CARDS_COME_BY_MAIL } from '../../../common/inventory/CardConst'
import { HallGiftID } from '../../../common/shop/GiftConst'
import { WelfareGiftDBData } from '../../../common/shop/WelfareGiftDBData'
import type { Node } from '../../engine/Node'
import { GameUtils } from '../../framework/GameUtils'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import { MallNotification } from '../MallNotification'
import { GiftPopupUI } from './GiftPopupUI'
import { WelfareGiftData } from './WelfareGiftData'
import { WelfareGiftNetMsg } from './WelfareGiftNetMsg'
import { WelfareGiftNotification } from './WelfareGiftNotification'

const giftId = HallGiftID.ChargeAwardGiftID

/** Gives the gift for whoever has spent money once. */
export class ChargeAwardGiftUI extends GiftPopupUI {
  redPointNode!: Node

  protected override readonly reactions = {
    [MallNotification.ON_DIAMOND_STORE_BUY_ITEM_RET]: this.onBuyRet,
    [WelfareGiftNotification.UPDATE_ALL_WELFARE_GIFT_DATA]: this.onBuyRet,
    [WelfareGiftNotification.UPDATE_ONE_WELFARE_GIFT_DATA]: this.onBuyRet,
  }

  private get gift() {
    return WelfareGiftDBData.GetWelfareGiftConfig().get(giftId)
  }

  override onShow(): void {
    this.exclusiveSkillsTxt.text = this.gift?.exclusive_skills ?? ''
    this.passiveSkillsTxt.text = this.gift?.passive_skills ?? ''
    // Without a config entry the items are empty and the description and value are undefined, so
    // showOffer hides those parts.
    this.showOffer({ items: this.gift?.item ?? [], ...this.gift })
    this.redPointNode.active = WelfareGiftData.GetInstance().getRedPoint(giftId)
  }

  onBuyRet(): void {
    // A gift with no state yet counts as visible, so the popup stays open until the state says it
    // was taken.
    if (!WelfareGiftData.GetInstance().checkGiftVisible(giftId)) this.closeSelf()
  }

  onClickBuy(): void {
    // No state means that no money was spent yet, so the player gets a hint and no request goes
    // out.
    if (!WelfareGiftData.GetInstance().getWelfareGfitState(giftId)) {
      GameUtils.PopCenterTips('充值任意金额后可领取')
      return
    }
    // The result is not used: cards without room come by mail, so a full bag does not hold the
    // request back.
    ItemGlobal.CheckCardRoom(this.gift?.item, CARDS_COME_BY_MAIL)
    WelfareGiftNetMsg.GetInstance().sendTakeWelfareGift(giftId)
  }
}
