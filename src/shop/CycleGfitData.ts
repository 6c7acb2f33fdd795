import type { AdSceneId } from '../../common/account/AdConst'
import { AccumulateRecharge, type AccumulateRechargeRow } from '../../common/shop/AccumulateRecharge'
import { CycleGift } from '../../common/shop/CycleGift'
import { freeScenes, MONTH } from '../../common/shop/CycleGiftRules'
import type { cl2gs_cycle_gift } from '../../protocol/generated/schema'
import { AdManager } from '../account/sdk/AdManager'
import { GameUtils } from '../framework/GameUtils'
import { PlayerData } from '../framework/PlayerData'

export const CycleGiftAwardState = { CanNotGet: 1, CanGet: 2, Geted: 3 } as const
export type CycleGiftAwardState = (typeof CycleGiftAwardState)[keyof typeof CycleGiftAwardState]

/** One good: for an advert, or a product. */
export type CycleGood = { readonly adSceneId: AdSceneId } | { readonly mallIndex: number }

export interface CycleGiftPage {
  /** Its days. */
  readonly type: number
  readonly goodsList: readonly CycleGood[]
}

export interface DayAward extends AccumulateRechargeRow {
  readonly state: CycleGiftAwardState
}

/** The gifts of each day, week and month, and the awards for days with a purchase. */
export class CycleGfitData extends PlayerData {
  /** When this month began, in server seconds; 0 before the server has told. */
  private startTime = 0
  private buyDay = 0
  private readonly buyTimes = new Map<number, number>()
  private readonly takenDays = new Set<number>()

  reset(): void {
    this.startTime = 0
    this.buyDay = 0
    this.buyTimes.clear()
    this.takenDays.clear()
  }

  /** All that is known before is over. */
  onCycleGiftData({ giftData, startTime, accumulateAwards, buyDay }: cl2gs_cycle_gift.sc_sync_cycle_gift_data): void {
    this.reset()
    for (const gift of giftData) this.onCycleGiftDataRet(gift)
    this.startTime = startTime
    for (const day of accumulateAwards) this.takenDays.add(day)
    this.buyDay = buyDay
  }

  onCycleGiftDataRet({ itemIndex, count }: cl2gs_cycle_gift.cycle_gift_data): void {
    this.buyTimes.set(itemIndex, count)
  }

  onCycleGiftAwardRet({ day }: cl2gs_cycle_gift.sc_take_accumulate_award_ret): void {
    this.takenDays.add(day)
  }

  getDataList(): CycleGiftPage[] {
    return CycleGift.config.map(({ cycle, index }, page) => ({
      type: cycle,
      goodsList: [{ adSceneId: freeScenes[page] }, ...index.map((mallIndex) => ({ mallIndex }))],
    }))
  }

  getDayAwardList(): DayAward[] {
    return AccumulateRecharge.config.map((row) => ({ ...row, state: this.getAwardState(row.day) }))
  }

  getAwardState(day: number): CycleGiftAwardState {
    if (this.takenDays.has(day)) return CycleGiftAwardState.Geted
    return this.buyDay >= day ? CycleGiftAwardState.CanGet : CycleGiftAwardState.CanNotGet
  }

  /** When the awards begin anew, in server seconds; 0 before the server has told. */
  getEndTime(): number {
    return this.startTime && GameUtils.GetSeasonEndTime(this.startTime, MONTH)
  }

  /** Days of this month with a purchase. */
  getBuyDay(): number {
    return this.buyDay
  }

  getBuyTimes(itemIndex: number): number {
    return this.buyTimes.get(itemIndex) ?? 0
  }

  getRedPoint(): boolean {
    const isFree = freeScenes.some((scene) => AdManager.GetInstance().checkCanShow(scene))
    return isFree || this.getDayAwardList().some(({ state }) => state === CycleGiftAwardState.CanGet)
  }
}
