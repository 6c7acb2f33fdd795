/*
 * Combines the server's records with the bag to tell which gifts are bought and which days can be
 * claimed. A gift counts as bought while its item is in the bag; the record adds how many login
 * days are reached and how far the awards are taken. The state of a day is derived from both on
 * each call, and the red dot, the popup and the end of the offer all follow from it.
 */
import { ModuleId } from '../../../common/account/ModuleId'
import type { ItemRecord } from '../../../common/inventory/BagConst'
import { FIRST_RECHARGE_DAYS, FirstRechargeAwardState, FirstRechargeStaticConfig } from '../../../common/shop/FirstRechargeConst'
import { FirstRechargeDBData } from '../../../common/shop/FirstRechargeDBData'
import type { cl2gs_first_recharge } from '../../../protocol/generated/schema'
import { ModuleData } from '../../framework/ModuleData'
import { PlayerData } from '../../framework/PlayerData'
import { BagData } from '../../inventory/BagData'

const { CanNotGet, CanGet, Geted } = FirstRechargeAwardState
/**
 * Item type ids, which also serve as the keys of the records.
 */
const tiers = FirstRechargeStaticConfig.map(({ itemTypeId }) => itemTypeId)

/** The gifts that bring something on each of the three logins after their purchase. */
export class FirstRechargeData extends PlayerData {
  private readonly records = new Map<number, cl2gs_first_recharge.first_recharge_data>()

  reset(): void {
    this.records.clear()
  }

  onFirstRechargeData({ firstRechargeData }: cl2gs_first_recharge.sc_all_first_recharge_data): void {
    for (const record of firstRechargeData) this.records.set(record.giftType, record)
  }

  onFirstRechargeGiftRet({ giftType, giftDay }: cl2gs_first_recharge.sc_require_first_recharge_gift_ret): void {
    const record = this.records.get(giftType)
    // `giftDay` is a single number, the last day taken, so the new one replaces it instead of
    // joining a list.
    if (record) this.records.set(giftType, { ...record, giftDay })
  }

  /**
   * Looks `award_days` up by the day itself, without a shift to zero. A tier or day without an
   * entry falls back to the id 0, and an id without an award gives an empty list.
   */
  getAwardList(tier: number, day: number): readonly Readonly<ItemRecord>[] {
    const awardId = FirstRechargeDBData.GetFirstRechargeConfig().get(tier)?.award_days[day] ?? 0
    return FirstRechargeDBData.GetFirstRechargeAwardConfig().get(awardId)?.award ?? []
  }

  checkIsBuy(tier: number): boolean {
    return BagData.GetInstance().getItemCount(tier) > 0
  }

  /**
   * A single gift bought is enough to end the offer for all together.
   */
  checkCanBuyAll(): boolean {
    return !tiers.some((tier) => this.checkIsBuy(tier))
  }

  /**
   * With `giftDay` 1 and `loginDay` 2, day 1 is Geted, day 2 CanGet and day 3 CanNotGet. Every day
   * up to `giftDay` counts as taken, so awards have to be claimed in order.
   */
  getAwardState(tier: number, day: number): FirstRechargeAwardState {
    const record = this.records.get(tier)
    if (!record || !this.checkIsBuy(tier)) return CanNotGet
    if (record.giftDay >= day) return Geted
    return record.loginDay >= day ? CanGet : CanNotGet
  }

  /** The first day whose award waits. */
  getDayToTake(tier: number): number | undefined {
    return FIRST_RECHARGE_DAYS.find((day) => this.getAwardState(tier, day) === CanGet)
  }

  checkCanGet(tier: number): boolean {
    return this.getDayToTake(tier) !== undefined
  }

  /** As long as something can be bought or is still to come. */
  checkIsOpen(showTip = false): boolean {
    if (!ModuleData.GetInstance().checkModuleOpen(ModuleId.FirstRecharge, showTip)) return false
    // A gift not bought has no day that is Geted, so it keeps the offer open.
    return tiers.some((tier) => FIRST_RECHARGE_DAYS.some((day) => this.getAwardState(tier, day) !== Geted))
  }

  getRedPoint(): boolean {
    return this.checkIsOpen() && tiers.some((tier) => this.checkCanGet(tier))
  }

  /**
   * Awards that wait are not enough here: at least one gift must still be unbought.
   */
  checkPopOut(): boolean {
    return this.checkIsOpen() && tiers.some((tier) => !this.checkIsBuy(tier))
  }
}
