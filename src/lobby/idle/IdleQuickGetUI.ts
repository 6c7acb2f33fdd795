/*
 * Shows what a quick take would bring, the price in diamonds and how many takes of either kind are
 * left. Opening and each idle or advert notice repaint the whole popup from IdleAwardData. Buying
 * sends the take request from here, while the advert button only starts the advert through
 * AdManager. Neither press changes a count on the screen; that waits for the next notice.
 */
import { AdSceneId } from '../../../common/account/AdConst'
import type { Item } from '../../../common/inventory/Bag'
import { BagItemIdx } from '../../../common/inventory/BagConst'
import { IdleAwardType, TakeIdleAwardType } from '../../../common/lobby/IdleAwardConst'
import { AdManager } from '../../account/sdk/AdManager'
import { AdNotice } from '../../account/sdk/AdNotice'
import { dressAdButton } from '../../account/sdk/dressAdButton'
import type { Node } from '../../engine/Node'
import type { Label } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import type { ScrollListView } from '../../framework/lists/ScrollListView'
import { UIBase } from '../../framework/UIBase'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import { colors, type SoundButton } from '../../ui'
import { IdleAwardData, type TimesLeft } from './IdleAwardData'
import { IdleAwardNetMsg } from './IdleAwardNetMsg'
import { IdleAwardNotification } from './IdleAwardNotification'
import { NOTHING_TO_TAKE } from './IdleAwardUI'

/** Some hours of idle rewards at once, for an advert or for diamonds. */
export class IdleQuickGetUI extends UIBase {
  tipsTxt!: Label
  scrollListView!: ScrollListView<Item>
  freeLeftTimeTxt!: Label
  redPointNode!: Node
  costNumTxt!: Label
  buyLeftTimeTxt!: Label
  adButton!: SoundButton

  protected override readonly reactions = {
    [IdleAwardNotification.UPDATE_ALL_IDLE_DATA]: this.showAll,
    [IdleAwardNotification.UPDATE_ONE_IDLE_DATA]: this.showAll,
    [AdNotice.AD_ALL_DATA_UPDATE]: this.showAll,
    [AdNotice.AD_DATA_UPDATE]: this.showAll,
  }

  override onShow(): void {
    this.showAll()
  }

  private showAll(): void {
    const data = IdleAwardData.GetInstance()
    this.tipsTxt.text = `快速领取${data.getQuickIdleMaxTime()}个小时收益`
    this.costNumTxt.text = String(data.getBuyCost()[BagItemIdx.count])
    showTimes(this.freeLeftTimeTxt, data.getWatchAdTime())
    showTimes(this.buyLeftTimeTxt, data.getBuyTime())
    this.redPointNode.active = data.checkQuickAdCanTake()
    dressAdButton(this.adButton, AdSceneId.HANG_UP_AWARD)
    this.scrollListView.setDataList(data.getAwardList(IdleAwardType.quick))
    // Each repaint, also one for an advert notice, brings the list back to its top.
    this.scrollListView.scrollView.scrollToTop()
  }

  onClickBuy(): void {
    const data = IdleAwardData.GetInstance()
    // The order decides which tip the player sees: first the price, then the times left, then the
    // items. Someone with enough diamonds but 0 of 3 times left reads that the times are used up,
    // and no request is sent.
    if (!ItemGlobal.CheckCost([data.getBuyCost()], true, '不足')) return
    if (data.getBuyTime().cur === 0) GameUtils.PopCenterTips('次数已经用完')
    else if (data.getAwardList(IdleAwardType.quick).length === 0) GameUtils.PopCenterTips(NOTHING_TO_TAKE)
    else IdleAwardNetMsg.GetInstance().sendGetIdleAward(IdleAwardType.quick, TakeIdleAwardType.diamond)
  }

  onClickWatchAd(): void {
    // Checked before the advert starts, so that nobody watches one while there is nothing to take.
    if (IdleAwardData.GetInstance().getAwardList(IdleAwardType.quick).length === 0) GameUtils.PopCenterTips(NOTHING_TO_TAKE)
    else AdManager.GetInstance().showAd(AdSceneId.HANG_UP_AWARD)
  }
}

/**
 * The first number is what is left, not what is used: 2 of 3 reads 2/3 in the health colour, and
 * 0/3 turns to the danger colour.
 */
function showTimes(label: Label, { cur, max }: TimesLeft): void {
  label.text = `${cur}/${max}`
  label.color = cur > 0 ? colors.health : colors.danger
}
