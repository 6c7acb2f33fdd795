/*
 * Fills one cell of a goods grid and answers its tap. A cell holds either a good from the server
 * or an advert scene, and the presence of adSceneId decides between them both in drawing and in
 * buying. The kind of page must be set before the data, because it picks the picture, the way the
 * price is shown and the way to buy; MallItemListView keeps that order. Drawing splits into item,
 * price and limit, which goods and adverts share.
 */
import type { AdSceneId } from '../../../common/account/AdConst'
import type { Item } from '../../../common/inventory/Bag'
import { BagItemIdx } from '../../../common/inventory/BagConst'
import { configOf } from '../../../common/inventory/CardRules'
import { isCard } from '../../../common/inventory/ItemRules'
import { MallImagePath, MallSubType } from '../../../common/shop/MallConst'
import { MallDBData } from '../../../common/shop/MallDBData'
import type { cl2gs_mall } from '../../../protocol/generated/schema'
import { AdData } from '../../account/sdk/AdData'
import { AdManager } from '../../account/sdk/AdManager'
import { PayMananger } from '../../account/sdk/PayMananger'
import type { Node } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import { CCHelper } from '../../framework/CCHelper'
import { GameUtils } from '../../framework/GameUtils'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import type { CardAvatarItem } from '../../inventory/faces/CardAvatarItem'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import { colors } from '../../ui'
import { MallNetMsg } from '../MallNetMsg'

/**
 * Places within an item: cost[count] is the amount, cost[type_id] the kind.
 */
const { type_id, count } = BagItemIdx
const { DAILY, DIAMOND, COIN, ITEM } = MallSubType

/** Pictures of goods; the number of their place comes behind. */
const pictures: Readonly<Record<number, string>> = {
  [DIAMOND]: 'img_shangcheng_shangpin_zuanshi_',
  [COIN]: 'img_shangpin_jinbi_',
  [ITEM]: 'icon_shangcheng_item_',
}

/** What a cell sells: a good of the page, or something for an advert. */
export type MallGood = cl2gs_mall.mall_item_cfg | { readonly adSceneId: AdSceneId }

/** One good of the shop. */
export class MallItem extends ListViewItem<MallGood> {
  ground!: Sprite
  /** The picture and what belongs to it, at the upper edge; the price, at the lower one. */
  upperNode!: Node
  lowerNode!: Node
  nameTxt!: Label
  itemIcon!: Sprite
  cardAvatar!: CardAvatarItem
  priceFace!: Sprite
  costIcon!: Sprite
  costTxt!: Label
  limitNode!: Node
  limitTxt!: Label
  firstGiftNode!: Node
  firstGiftTxt!: Label
  adIcon!: Node
  private mallType = 0

  /**
   * Keeps the picture at the top and the price at the bottom whatever the height. For 284 the
   * ground becomes 276 high, the upper node sits at 142 and the lower one at -142.
   */
  setMallType(mallType: number, height: number): void {
    this.mallType = mallType
    this.ground.node.height = height - 8
    this.upperNode.y = height / 2
    this.lowerNode.y = -height / 2
  }

  override initView(good: MallGood): void {
    const isFree = 'adSceneId' in good
    this.adIcon.active = isFree
    // Its place is kept while the picture loads, or the price would jump.
    this.costIcon.node.active = !isFree && this.mallType !== DIAMOND
    // Hidden first, as only showFirstGift turns it on again; otherwise a cell that showed a
    // diamond pack before would keep the tag.
    this.firstGiftNode.active = false
    if (isFree) this.showFree(good.adSceneId)
    else this.showGood(good)
  }

  private showFree(scene: AdSceneId): void {
    // If the scene has no row or no items, picture and name stay as they were, while price and
    // limit are still set.
    const award = AdData.GetInstance().rowOf(scene)?.items[0]
    if (award) this.showItem(award, `${pictures[DIAMOND]}1`)
    this.showPrice('免费', true)
    this.showLimit(AdManager.GetInstance().getLeftTimes(scene), 'ui/button/primary')
  }

  private showGood(good: cl2gs_mall.mall_item_cfg): void {
    // Just the first item and the first cost are shown, though onClickBuy checks the whole lists.
    // Either is undefined when its list is empty.
    const [item] = ItemGlobal.FormatItemsCommonValue(good.item)
    const [cost] = ItemGlobal.FormatItemsCommonValue(good.cost)
    const picture = pictures[this.mallType]
    // Pictures are numbered from 1, so index 0 on the coin page gives img_shangpin_jinbi_1. A page
    // without an entry in pictures passes undefined, and showItem takes the item's own icon.
    if (item) this.showItem(item, picture && picture + (this.index + 1))
    // Diamonds are sold for money, which the bag knows nothing of, so their price is never drawn
    // in the danger colour. Other goods are coloured by whether the first cost can be paid.
    if (this.mallType === DIAMOND) {
      this.showPrice(`${good.price}元`, true)
      this.showFirstGift(good)
    } else if (cost) {
      ItemGlobal.LoadItemIcon(this.costIcon, cost[type_id])
      this.showPrice(String(cost[count]), ItemGlobal.CheckCost([cost]))
    }
    // With 5 allowed and 3 bought, 2 is shown; a record above the limit shows 0. Where buyCount is
    // not above 0, undefined hides the row.
    this.showLimit(good.buyCount > 0 ? Math.max(0, good.buyCount - good.buyRecord) : undefined, 'ui/button/price')
  }

  private showItem(item: Item, picture?: string): void {
    // Exactly one of avatar and icon is active. Cards leave early: they use neither the count nor
    // the picture.
    const isCardShown = isCard(item[type_id])
    this.cardAvatar.node.active = isCardShown
    this.itemIcon.node.active = !isCardShown
    if (isCardShown) {
      const config = configOf(item)
      this.nameTxt.text = config?.name ?? ''
      this.cardAvatar.initWithConfig(config)
      return
    }
    this.nameTxt.text = `${ItemGlobal.GetItemName(item[type_id])}X${item[count]}`
    CCHelper.LoadSpriteFrame(this.itemIcon, picture ? MallImagePath + picture : (ItemGlobal.GetItemIcon(item[type_id]) ?? ''))
  }

  private showPrice(price: string, isPayable: boolean): void {
    this.costTxt.text = price
    this.costTxt.color = isPayable ? colors.white : colors.danger
  }

  /** What is sold out looks so, but still answers a tap. */
  private showLimit(left: number | undefined, buttonFrame: string): void {
    // undefined and 0 differ: undefined hides the row and keeps the normal button, 0 keeps the row
    // and gives the button its disabled look.
    this.limitNode.active = left !== undefined
    this.limitTxt.text = String(left)
    this.limitTxt.color = left === 0 ? colors.bad : colors.ink
    this.priceFace.frame = left === 0 ? 'ui/button/disabled' : buttonFrame
  }

  /** The first purchase of a pack brings more. */
  private showFirstGift({ index, buyRecord }: cl2gs_mall.mall_item_cfg): void {
    const gift = MallDBData.GetDiamondStoreConfig().get(index)?.first_gift
    // The tag needs both an untouched record and a gift in the config. One recorded purchase is
    // enough to hide it.
    this.firstGiftNode.active = buyRecord === 0 && gift !== undefined
    if (gift) this.firstGiftTxt.text = `送${gift[count]}钻`
  }

  /**
   * The first branch that fits wins, so the order matters. An advert is played and diamonds go to
   * payment without any look at the bag. A daily good with 3 allowed and 3 bought ends at the tip,
   * before its cost is checked. All other goods must pass the cost check and then the check for
   * card room; only then does the request go out.
   */
  onClickBuy(): void {
    const good = this._data
    if ('adSceneId' in good) AdManager.GetInstance().showAd(good.adSceneId)
    else if (this.mallType === DIAMOND) PayMananger.GetInstance().buyMallItem(good.index)
    else if (this.mallType === DAILY && good.buyCount <= good.buyRecord) GameUtils.PopCenterTips('商品购买次数已达到上限')
    else if (!ItemGlobal.CheckCost(ItemGlobal.FormatItemsCommonValue(good.cost), true)) return
    else if (ItemGlobal.CheckCardRoom(ItemGlobal.FormatItemsCommonValue(good.item))) MallNetMsg.GetInstance().sendMallBuyItem(this.mallType, good.index)
  }
}
