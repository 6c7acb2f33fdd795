/*
 * Fills the shared parts of a gift popup and adds the buying and closing of a paid one. A subclass
 * calls showOffer from onShow with items, text and value; showOffer spreads the items over the
 * award lists and hides what has no content. The nodes and lists must have been assigned before
 * that. PaidGiftUI then waits for a shop or gift notice to learn whether the gift is still for
 * sale.
 */
import { DBData } from '../../../common/DBData'
import type { Item } from '../../../common/inventory/Bag'
import { BagItemIdx } from '../../../common/inventory/BagConst'
import { isCard } from '../../../common/inventory/ItemRules'
import { getCardPrefabPath, getPrefabName } from '../../../common/prefabPaths'
import { GiftDBData } from '../../../common/shop/GiftDBData'
import { MallDBData } from '../../../common/shop/MallDBData'
import type { Node } from '../../engine/Node'
import type { Label } from '../../engine/visuals'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import type { LoadHeroPrefab } from '../../framework/LoadHeroPrefab'
import type { ScreenEntry } from '../../framework/ModuleDefine'
import { UIBase } from '../../framework/UIBase'
import { tellPopupClosed } from '../../hall/tellPopupClosed'
import type { Reward } from '../../inventory/rewards/RewardItem'
import { GiftData } from '../GiftData'
import { GiftNotification } from '../GiftNotification'
import { buyGift } from '../gifts/MallGiftItem'
import { MallNotification } from '../MallNotification'
import { priceOf } from '../priceOf'

/**
 * Awards that fit in one line at the larger scale.
 */
const LINE = 3

interface Offer {
  readonly items: readonly Item[]
  readonly desc?: string
  readonly total_value?: number
}

/** What all popups of a single gift show. */
export abstract class GiftPopupUI extends UIBase {
  entry!: ScreenEntry
  descRichText!: Label
  /** The strip below it. */
  descNode!: Node
  valueNode!: Node
  valuePriceTxt!: Label
  /** One line for all, or two lines of three. */
  readonly awardLists: CustomLayout<Reward>[] = []
  /** The card of the gift, if it has one. */
  cardLoader!: LoadHeroPrefab
  /** Only with a card: what it can do. */
  btmNode!: Node
  exclusiveSkillsTxt!: Label
  passiveSkillsTxt!: Label

  protected showOffer({ items, desc = '', total_value }: Offer): void {
    this.descRichText.text = desc
    this.descNode.active = desc !== ''
    this.valuePriceTxt.text = String(total_value ?? '')
    // Only a missing value hides the row; a value of 0 would still be shown.
    this.valueNode.active = total_value !== undefined
    // With two lists each takes three items: five items become 0 to 2 and 3 to 4, and a seventh
    // would not be shown. A single list takes them all, and shrinks from 1.15 to 1 once there are
    // more than three.
    const length = this.awardLists.length > 1 ? LINE : items.length
    this.awardLists.forEach((list, line) => {
      const shown = items.slice(line * length, (line + 1) * length)
      list.setDataList(shown)
      list.node.scale = length > LINE ? 1 : 1.15
      list.node.active = shown.length > 0
    })
    // If several items are cards, the last one is shown.
    const card = items.filter((item) => isCard(item[BagItemIdx.type_id])).at(-1)
    this.btmNode.active = card !== undefined
    if (card) this.showCardItem(card)
  }

  showCardItem(card: Item): void {
    const config = DBData.getCardTypeBaseConfig().get(card[BagItemIdx.type_id])
    if (!config) return
    // The path depends on the card's highest fight level, or 0 if its role has no config entry.
    const path = getCardPrefabPath(config, DBData.getRoleTypeConfig().get(config.type_id)?.max_fight_level ?? 0)
    this.cardLoader.init({ prefabName: getPrefabName(path), isPlay: true })
  }

  override onClose(): void {
    tellPopupClosed(this.entry)
  }
}

/** Sells one gift, and goes once it can't be bought any more. */
export class PaidGiftUI extends GiftPopupUI {
  itemIndex = 0
  priceTxt!: Label

  protected override readonly reactions = {
    [MallNotification.ON_DIAMOND_STORE_BUY_ITEM_RET]: this.onBuyRet,
    // What was paid may have been delivered while the line was down.
    [GiftNotification.UPDATE_ALL_GIFT_DATA]: this.onBuyRet,
  }

  override onShow(): void {
    this.priceTxt.text = priceOf(this.itemIndex)
    // One index finds both halves: the items come from the shop's product, the description and
    // value from the gift config. A missing product gives empty award lists.
    this.showOffer({ items: MallDBData.GetDiamondStoreConfig().get(this.itemIndex)?.item ?? [], ...GiftDBData.GetGiftConfig().get(this.itemIndex) })
  }

  onBuyRet(): void {
    // The notice may concern another product, so the gift's own state decides whether to close.
    if (!GiftData.GetInstance().checkGiftVisible(this.itemIndex)) this.closeSelf()
  }

  onClickBuy(): void {
    buyGift(this.itemIndex)
  }
}
