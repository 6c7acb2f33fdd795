/*
 * Draws one gift of a list and starts getting it, by an advert or by a payment. A good with an
 * `adSceneId` is free and takes its name, items and times left from the advert's side; any other
 * takes them from the store's product with its `mallIndex` and the purchases counted so far.
 * `timesLeft` serves both the drawing and the tap on a product, so the two agree on what is sold
 * out.
 */
import type { Item } from '../../../common/inventory/Bag'
import { MallDBData } from '../../../common/shop/MallDBData'
import { AdData } from '../../account/sdk/AdData'
import { AdManager } from '../../account/sdk/AdManager'
import { PayMananger } from '../../account/sdk/PayMananger'
import type { Node } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import type { Reward } from '../../inventory/rewards/RewardItem'
import { colors, dressButton, type SoundButton } from '../../ui'
import { CycleGfitData, type CycleGood } from '../CycleGfitData'
import { priceOf } from '../priceOf'

/** One gift that can be had again each day, week or month. */
export class CycleGiftItem extends ListViewItem<CycleGood> {
  ground!: Sprite
  itemName!: Label
  priceTxt!: Label
  leftBuyTimesTxt!: Label
  adIcon!: Sprite
  btnBuy!: SoundButton
  redPointNode!: Node
  /** The first thing that it holds, and the others. */
  awardList!: CustomLayout<Reward>
  awardList2!: CustomLayout<Item>

  override initView(good: CycleGood): void {
    const isFree = 'adSceneId' in good
    const ad = isFree ? AdData.GetInstance().rowOf(good.adSceneId) : undefined
    const product = isFree ? undefined : MallDBData.GetDiamondStoreConfig().get(good.mallIndex)
    // Read from `_data`, not from `good`, so `_data` must already hold this same good when
    // `initView` is called.
    const left = this.timesLeft
    this.itemName.text = ad?.name ?? product?.name ?? ''
    this.priceTxt.text = isFree ? '免费' : priceOf(good.mallIndex)
    this.adIcon.node.active = isFree
    this.redPointNode.active = isFree && left > 0
    this.leftBuyTimesTxt.text = String(left)
    this.leftBuyTimesTxt.color = left > 0 ? colors.ink : colors.bad
    // Sold out is tested before free, so an advert that is used up looks done as well.
    this.ground.frame = left === 0 ? 'ui/row_done' : isFree ? 'ui/card_selected' : 'ui/card'
    dressButton(this.btnBuy, left === 0 ? 'disabled' : isFree ? 'primary' : 'price')
    // Of three items, one goes to `awardList` and two to `awardList2`; with none, both lists are
    // emptied, so nothing stays from a good drawn before.
    const [first, ...others] = ad?.items ?? product?.item ?? []
    this.awardList.setDataList(first ? [first] : [])
    this.awardList2.setDataList(others)
  }

  private get timesLeft(): number {
    const good = this._data
    if ('adSceneId' in good) return AdManager.GetInstance().getLeftTimes(good.adSceneId)
    const limit = MallDBData.GetDiamondStoreConfig().get(good.mallIndex)?.buy_count ?? 0
    // With a limit of 3, one purchase leaves 2. Four purchases would give -1, which the tests for
    // exactly 0 in `initView` would miss, so the result stops at 0.
    return Math.max(0, limit - CycleGfitData.GetInstance().getBuyTimes(good.mallIndex))
  }

  onClickBuy(): void {
    const good = this._data
    if ('adSceneId' in good) AdManager.GetInstance().showAd(good.adSceneId)
    else if (this.timesLeft > 0) PayMananger.GetInstance().buyMallItem(good.mallIndex)
    else if (!PayMananger.GetInstance().hasJustBought()) GameUtils.PopCenterTips('已经到达购买上限')
  }
}
