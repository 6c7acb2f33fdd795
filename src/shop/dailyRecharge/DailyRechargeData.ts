/*
 * Keeps the server's record for each track and works out from it what the player can do on each
 * day. Nothing derived is stored: lists, red dots and button states are computed anew on each
 * call, because they also depend on the server's clock. Messages change the records, and the
 * screen has to ask again afterwards.
 */
import { ModuleId } from '../../../common/account/ModuleId'
import { UserPropIds } from '../../../common/account/UserConst'
import { dailyRechargeAwards, dailyRechargeEnd, dailyRechargeTarget, dailyRechargeTypes } from '../../../common/shop/DailyRechargeRules'
import type { cl2gs_daily_recharge } from '../../../protocol/generated/schema'
import { UserData } from '../../account/UserData'
import { GameUtils } from '../../framework/GameUtils'
import { ModuleData } from '../../framework/ModuleData'
import { PlayerData } from '../../framework/PlayerData'
import { HeartBeat } from '../../net/HeartBeat'

/**
 * One name serves as value and as type; the type is the union of the four numbers.
 */
export const DailyRechargeState = { NotOpen: 1, CanBuy: 2, CanGet: 3, Geted: 4 } as const
export type DailyRechargeState = (typeof DailyRechargeState)[keyof typeof DailyRechargeState]

const { NotOpen, CanBuy, CanGet, Geted } = DailyRechargeState

export interface DailyRechargeDay {
  readonly type: number
  readonly day: number
  readonly awardId: number
  readonly state: DailyRechargeState
}

/** The awards for days on which enough was spent, in the first days of an account. */
export class DailyRechargeData extends PlayerData {
  private readonly records = new Map<number, cl2gs_daily_recharge.daily_recharge_data>()

  reset(): void {
    this.records.clear()
  }

  onDailyRechargeData({ dailyRechargeData }: cl2gs_daily_recharge.sc_all_daily_recharge_data): void {
    // A new record replaces the old one of its type; types that the message leaves out keep
    // theirs.
    for (const record of dailyRechargeData) this.records.set(record.giftType, record)
  }

  onDailyRechargeGiftRet({ giftType, giftDay }: cl2gs_daily_recharge.sc_require_daily_recharge_gift_ret): void {
    const record = this.records.get(giftType)
    // Adds the day in a copy, so the record received from the server stays as it was. Without a
    // record for the type the answer changes nothing.
    if (record) this.records.set(giftType, { ...record, giftDay: [...record.giftDay, giftDay] })
  }

  /** What is taken comes last. */
  getDataList(type: number): DailyRechargeDay[] {
    const days = dailyRechargeAwards(type).map((awardId, place) => ({ type, day: place + 1, awardId, state: this.getDailyRechargeState(type, place + 1) }))
    // The sort is stable, so both groups stay in the order of days: with days 1 and 2 of four
    // taken, the list is 3, 4, 1, 2.
    return days.sort((a, b) => Number(a.state === Geted) - Number(b.state === Geted))
  }

  /** What must be spent on one day. */
  getMaxNum(type: number): number {
    return dailyRechargeTarget(type)
  }

  /**
   * The order of the checks matters, as a taken day is also a reached one. With `buyDay` 2 and
   * `giftDay` [1], day 1 is Geted, day 2 CanGet and day 4 NotOpen. Day 3 is CanBuy only if
   * `record.time` lies on another day than the server's present time.
   */
  getDailyRechargeState(type: number, day: number): DailyRechargeState {
    const record = this.records.get(type)
    // Without a record nothing has been reached yet, so only the first day is open.
    if (!record) return day === 1 ? CanBuy : NotOpen
    if (record.giftDay.includes(day)) return Geted
    if (record.buyDay >= day) return CanGet
    const isNext = day === record.buyDay + 1 && !GameUtils.checkIsTheSameDay(record.time, HeartBeat.GetInstance().serverTime)
    return isNext ? CanBuy : NotOpen
  }

  /** In server seconds. */
  getEndTime(): number {
    return dailyRechargeEnd(UserData.GetInstance().getUserPropValue(UserPropIds.create_time))
  }

  /**
   * The last second still counts. `showTip` reaches only the module check: when the time has run
   * out, the caller must tell the player itself.
   */
  checkIsOpen(showTip = false): boolean {
    return ModuleData.GetInstance().checkModuleOpen(ModuleId.DailyRecharge, showTip) && HeartBeat.GetInstance().serverTime <= this.getEndTime()
  }

  checkCanGet(type: number): boolean {
    return this.getDataList(type).some(({ state }) => state === CanGet)
  }

  getRedPoint(): boolean {
    return this.checkIsOpen() && dailyRechargeTypes.some((type) => this.checkCanGet(type))
  }

  checkPopOut(): boolean {
    return this.checkIsOpen()
  }
}
