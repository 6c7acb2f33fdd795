import { HallGiftID } from '../../common/shop/GiftConst'
import { giftBuysLeft, giftEndTime, isGiftOffered, type GiftRecord } from '../../common/shop/GiftRules'
import { MallDBData } from '../../common/shop/MallDBData'
import type { cl2gs_diamond_store, cl2gs_gift } from '../../protocol/generated/schema'
import { GameVars } from '../framework/GameVars'
import { ModuleDefine, type ScreenEntry } from '../framework/ModuleDefine'
import { PlayerData } from '../framework/PlayerData'
import { UIContainerType } from '../framework/UIContainer'
import { UIManager } from '../framework/UIManager'
import { HeartBeat } from '../net/HeartBeat'

/** In the order in which they are tried. */
const popups: readonly (readonly [itemIndex: number, screen: ScreenEntry])[] = [
  [HallGiftID.NociveGiftID, ModuleDefine.NociveGiftUI],
  [HallGiftID.PremiumGiftID, ModuleDefine.PremiumGiftUI],
  [HallGiftID.SaleGiftID, ModuleDefine.SaleGiftUI],
  [HallGiftID.LimitedTimeGiftID, ModuleDefine.LimitedTimeGiftUI],
]
/** Every third lost fight offers a gift. */
const lossesPerOffer = 3

type Bought = Pick<cl2gs_diamond_store.sc_diamond_store_buy_item_ret, 'itemIndex' | 'buyRecord'>

/** Which gifts the player was offered and has bought, by product. */
export class GiftData extends PlayerData {
  private readonly gifts = new Map<number, GiftRecord>()
  private losses = 0

  reset(): void {
    this.gifts.clear()
    this.losses = 0
  }

  setAllGiftData({ giftData }: cl2gs_gift.sc_all_gift_data): void {
    for (const record of giftData) this.setOneGiftData(record)
  }

  setOneGiftData(record: cl2gs_gift.sc_one_gift_data): void {
    this.gifts.set(record.itemIndex, record)
  }

  /** A purchase leaves the time from which the gift is offered as it was. */
  updateGiftData({ itemIndex, buyRecord }: Bought): void {
    this.gifts.set(itemIndex, { ...this.recordOf(itemIndex), buyRecord })
  }

  updateRoundActiveGiftData({ allGift }: { allGift: readonly Bought[] }): void {
    for (const gift of allGift) this.updateGiftData(gift)
  }

  /** In server seconds; 0 for a gift without an end. */
  getGiftEndTime(itemIndex: number): number {
    return giftEndTime(this.recordOf(itemIndex))
  }

  /** Purchases allowed; undefined for no limit. */
  getGiftBuyCount(itemIndex: number): number | undefined {
    return MallDBData.GetDiamondStoreConfig().get(itemIndex)?.buy_count
  }

  /** 0 also for a product without a limit. */
  getGiftBuyLeftTimes(itemIndex: number): number {
    return giftBuysLeft(this.recordOf(itemIndex))
  }

  /** Whether it is offered now. Lists that keep what is sold out don't check the limit. */
  checkGiftVisible(itemIndex: number, isLimitChecked = true): boolean {
    return isGiftOffered(this.recordOf(itemIndex), HeartBeat.GetInstance().serverTime, isLimitChecked)
  }

  /** Opens the first gift of the hall that is offered; false when there is none. */
  popOutGift(): boolean {
    if (!GameVars.guideMgr.checkGuideFinished()) return false
    const offer = popups.find(([itemIndex]) => this.checkGiftVisible(itemIndex))
    if (offer) UIManager.openAny(offer[1], UIContainerType.popUIType)
    return offer !== undefined
  }

  losePopOutGift(): void {
    this.losses = (this.losses + 1) % lossesPerOffer
    if (this.losses === 0) this.popOutGift()
  }

  private recordOf(itemIndex: number): GiftRecord {
    return this.gifts.get(itemIndex) ?? { itemIndex, buyRecord: 0, triggerTime: 0 }
  }
}
