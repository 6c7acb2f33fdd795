/*
 * Keeps the server's idle reward records, one for each type, and works out from them the time, the
 * rewards and the tries left. Records come in through setAllData and setOneData, and reset drops
 * them. Nothing derived is stored: each question is answered from the record and, for the elapsed
 * time, the server's clock. A record that hasn't come reads as no time, no rewards and no tries.
 */
import { AdSceneId } from '../../../common/account/AdConst'
import { ModuleId } from '../../../common/account/ModuleId'
import type { Item } from '../../../common/inventory/Bag'
import { HangUpConfig } from '../../../common/lobby/HangUpConfig'
import { IdleAwardType } from '../../../common/lobby/IdleAwardConst'
import type { cl2gs_hang_up } from '../../../protocol/generated/schema'
import { AdManager } from '../../account/sdk/AdManager'
import { ModuleData } from '../../framework/ModuleData'
import { services } from '../../framework/services'
import { VisitedData } from '../../framework/VisitedData'
import { ItemGlobal } from '../../inventory/ItemGlobal'

type IdleRecord = cl2gs_hang_up.sc_hang_up_data
const { interval, max_times, quick_times, ad_limit, diamond_limit, cost } = HangUpConfig.config[0]
const HOUR = 3600

/** How often something can still be done. */
export interface TimesLeft {
  readonly cur: number
  readonly max: number
}

/** What the time away from the game has brought, as the server has told it. */
export class IdleAwardData extends VisitedData {
  private readonly records = new Map<number, IdleRecord>()

  override reset(): void {
    super.reset()
    this.records.clear()
  }

  /**
   * Replaces the records that the message names; one of another type stays until reset.
   */
  setAllData({ hangUpData }: cl2gs_hang_up.sc_all_hang_up_data): void {
    for (const record of hangUpData) this.setOneData(record)
  }

  setOneData(record: IdleRecord): void {
    this.records.set(record.hangUpType, record)
  }

  getHangData(type: IdleAwardType): IdleRecord | undefined {
    return this.records.get(type)
  }

  /** Closed until the first hour has begun. */
  checkIsOpen(isTipShown = false): boolean {
    const normal = this.getHangData(IdleAwardType.normal)
    const hasBegun = normal !== undefined && (normal.hangUpTime > 0 || normal.items.length > 0)
    // checkModuleOpen stands first, so that its tip can appear even when no idle time has begun.
    return ModuleData.GetInstance().checkModuleOpen(ModuleId.IdleAward, isTipShown) && hasBegun
  }

  /** In hours. */
  getIdleMaxTime(): number {
    // Whole hours only: an interval of 1800 taken 5 times is 9000 seconds, which gives 2.
    return Math.floor((interval * max_times) / HOUR)
  }

  getQuickIdleMaxTime(): number {
    return Math.floor((interval * quick_times) / HOUR)
  }

  /**
   * This is the config's own object, not a copy, so callers must not change it.
   */
  getBuyCost(): Item {
    return cost
  }

  /** In seconds, like the next one. */
  getTotalIdleMaxTime(): number {
    return interval * max_times
  }

  getTotalIdleTime(): number {
    const normal = this.getHangData(IdleAwardType.normal)
    if (!normal) return 0
    const limit = this.getTotalIdleMaxTime()
    // No start time but waiting items counts as the full time; without items nothing has begun.
    if (normal.hangUpTime === 0) return normal.items.length > 0 ? limit : 0
    // Stops at the limit, and at 0 should the start lie ahead of the clock. With a limit of 7200,
    // a start 9000 seconds ago gives 7200.
    return Math.max(0, Math.min(services.serverTime() - normal.hangUpTime, limit))
  }

  getAwardList(type: IdleAwardType): Item[] {
    return ItemGlobal.FormatItemsCommonValue(this.getHangData(type)?.items ?? [])
  }

  /** None where no adverts can be shown. */
  getWatchAdTime(): TimesLeft {
    const canWatch = AdManager.GetInstance().checkCanShow(AdSceneId.HANG_UP_AWARD)
    // Where no advert can be shown, all tries count as used, so cur is 0 while max still tells the
    // limit.
    return timesLeft(ad_limit, canWatch ? this.getHangData(IdleAwardType.quick)?.ADTimes : ad_limit)
  }

  getBuyTime(): TimesLeft {
    return timesLeft(diamond_limit, this.getHangData(IdleAwardType.quick)?.diamondTimes)
  }

  checkNormalCanTake(): boolean {
    return this.getAwardList(IdleAwardType.normal).length > 0
  }

  checkQuickAdCanTake(): boolean {
    return this.getWatchAdTime().cur > 0 && this.getAwardList(IdleAwardType.quick).length > 0
  }

  protected override hasRedPoint(): boolean {
    return this.checkNormalCanTake() || this.checkQuickAdCanTake()
  }
}

/** None before the record has come. */
function timesLeft(max: number, used = max): TimesLeft {
  return { max, cur: Math.max(0, max - used) }
}
