/*
 * Shows one login gift per tab, starts the payment for it or for the whole set, and asks for the
 * award of its next day. The index of the chosen tab picks the tier, and the picture, day items
 * and buttons are filled from that tier. What is bought or can be taken is asked afresh from
 * FirstRechargeData, so a bag update or a first recharge notice needs no more than a refresh. A
 * click on buy or take changes nothing on screen by itself.
 */
import { FIRST_RECHARGE_DAYS, FirstRechargeAllIndex, FirstRechargeDescPath, FirstRechargeStaticConfig } from '../../../common/shop/FirstRechargeConst'
import { PayMananger } from '../../account/sdk/PayMananger'
import type { Animation } from '../../engine/Animation'
import type { Node } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import { CCHelper } from '../../framework/CCHelper'
import { LocalStorageDefine } from '../../framework/LocalStorageDefine'
import { LocalStorageHelper } from '../../framework/LocalStorageHelper'
import { UIBase } from '../../framework/UIBase'
import { BagNotification } from '../../inventory/BagNotification'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import { dressButton, type SoundButton, type TabRow } from '../../ui'
import { priceOf } from '../priceOf'
import { FirstRechargeData } from './FirstRechargeData'
import type { FirstRechargeItem } from './FirstRechargeItem'
import { FirstRechargeNetMsg } from './FirstRechargeNetMsg'
import { FirstRechargeNotification } from './FirstRechargeNotification'

const { FIRST_RECHARGE_TAB_RED_POINT_2, FIRST_RECHARGE_TAB_RED_POINT_3 } = LocalStorageDefine
/** A tab that the player has never seen has a red point; the first one he always sees. */
const visitKeys = [null, FIRST_RECHARGE_TAB_RED_POINT_2, FIRST_RECHARGE_TAB_RED_POINT_3]

/** Sells the login gifts, and pays their days. */
export class FirstRechargeUI extends UIBase {
  tabs!: TabRow
  /** One for each gift. */
  readonly scenes: Animation[] = []
  readonly dayItems: FirstRechargeItem[] = []
  descSprite!: Sprite
  btnBuy!: Node
  buyPriceTxt!: Label
  btnBuyAll!: Node
  buyAllPriceTxt!: Label
  btnTake!: SoundButton
  takeRedPoint!: Node
  private index = 0

  protected override readonly reactions = {
    [BagNotification.ON_BAG_ITEMS_UPDATE]: this.refresh,
    [FirstRechargeNotification.ON_FIRST_RECHARGE_DATA]: this.refresh,
    [FirstRechargeNotification.ON_FIRST_RECHARGE_GIFT_RET]: this.refresh,
  }

  private get tier() {
    return FirstRechargeStaticConfig[this.index]
  }

  override onShow(): void {
    this.tabs.select(0)
    this.selectTab(0)
  }

  selectTab(index: number): void {
    // The index has to be set first, because tier reads it for the picture, the day items and the
    // buttons below.
    this.index = index
    const key = visitKeys[index]
    // This counts once another tab is chosen; the open tab is never treated as unseen, whatever is
    // stored.
    if (key) LocalStorageHelper.SetBoolean(key, true)
    this.scenes.forEach(({ node }, place) => { node.active = place === index })
    this.scenes[index].play()
    CCHelper.LoadSpriteFrame(this.descSprite, FirstRechargeDescPath + this.tier.descSpriteName)
    this.dayItems.forEach((item, place) => item.initView({ firstRechargeIdx: this.tier.itemTypeId, day: FIRST_RECHARGE_DAYS[place] }))
    this.setButtons()
    this.setTabPoints()
  }

  private refresh(): void {
    this.setButtons()
    this.setTabPoints()
    for (const item of this.dayItems) item.setState()
  }

  private setTabPoints(): void {
    FirstRechargeStaticConfig.forEach(({ itemTypeId }, place) => {
      const key = visitKeys[place]
      // The first tab has a null key, so only an award that can be taken gives it a point. Another
      // tab keeps its point until it is opened, and after that has one only while checkCanGet
      // holds and it has something to take.
      const isUnseen = place !== this.index && key !== null && !LocalStorageHelper.GetBoolean(key!)
      this.tabs.redDots[place].active = isUnseen || FirstRechargeData.GetInstance().checkCanGet(itemTypeId)
    })
  }

  private setButtons(): void {
    const offer = FirstRechargeData.GetInstance()
    // Buy and take replace each other. A bought gift with nothing to take today still shows the
    // take button, but disabled and without its red point.
    const isBought = offer.checkIsBuy(this.tier.itemTypeId)
    this.btnBuy.active = !isBought
    this.buyPriceTxt.text = priceOf(this.tier.mallIdx)
    const canTake = offer.checkCanGet(this.tier.itemTypeId)
    this.btnTake.node.active = isBought
    this.btnTake.interactable = canTake
    dressButton(this.btnTake, canTake ? 'primary' : 'disabled')
    this.takeRedPoint.active = canTake
    this.btnBuyAll.active = offer.checkCanBuyAll()
    this.buyAllPriceTxt.text = priceOf(FirstRechargeAllIndex)
  }

  onClickTake(): void {
    const { itemTypeId } = this.tier
    const offer = FirstRechargeData.GetInstance()
    // The day serves only to look up which awards need card room; the request carries the tier
    // alone. Without a day to take, or without room, nothing is sent.
    const day = offer.getDayToTake(itemTypeId)
    if (day === undefined) return
    if (ItemGlobal.CheckCardRoom(offer.getAwardList(itemTypeId, day))) FirstRechargeNetMsg.GetInstance().sendGetAward(itemTypeId)
  }

  onClickBuy(): void {
    PayMananger.GetInstance().buyMallItem(this.tier.mallIdx)
  }

  onClickBuyAll(): void {
    PayMananger.GetInstance().buyMallItem(FirstRechargeAllIndex)
  }
}
