/*
 * Keeps what the server has told about the fruit machine: the spins so far, the milestones already
 * taken and how often each good was bought. The message handlers write these three, and the
 * getters join them with the configured rows to give the lists and red points. Nothing is derived
 * ahead of time, so a getter called after a message already sees the change. Being a
 * `WeekRoundData`, it has missions and gifts only in the weeks that `isOwn` accepts.
 */
import { ModuleId } from '../../../common/account/ModuleId'
import { ItemTypeId } from '../../../common/inventory/ItemConst'
import type { FruitMachineGoodRow, FruitMachineMilestoneRow } from '../../../common/missions/FruitMachineConfig'
import { FruitMachineDBData } from '../../../common/missions/FruitMachineDBData'
import { WeekActiveType } from '../../../common/missions/RoundActiveConst'
import type { cl2gs_fruit_machine } from '../../../protocol/generated/schema'
import { BagData } from '../../inventory/BagData'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import { awardWaits } from '../TaskData'
import { WeekRoundData } from '../WeekRoundData'

/** How a milestone of spins stands. */
export const FruitMachineAwardState = { CanNotGet: 1, CanGet: 2, Geted: 3 } as const
export type FruitMachineAwardState = (typeof FruitMachineAwardState)[keyof typeof FruitMachineAwardState]

export interface FruitMachineGood {
  readonly config: FruitMachineGoodRow
  /**
   * How often it was bought; `leftTimes` is what remains of the limit in the row.
   */
  readonly times: number
  readonly leftTimes: number
}

export interface FruitMachineMilestone extends FruitMachineMilestoneRow {
  readonly state: FruitMachineAwardState
}

/** The tabs of its screen. */
export const FruitMachineTab = { Spin: 1, Task: 2, Gift: 3, Exchange: 4 } as const

/** The wheel of the fruit weeks, with its missions, gifts and goods. */
export class FruitMachineData extends WeekRoundData {
  private spins = 0
  /**
   * By the `index` of the good in the shop.
   */
  private readonly boughtTimes = new Map<number, number>()
  /**
   * By the number of spins a milestone asks for, which serves as its identity.
   */
  private readonly takenMilestones = new Set<number>()

  constructor() {
    super(ModuleId.FruitMachine)
  }

  protected override isOwn(week: number): boolean {
    return week === WeekActiveType.FruitMachine
  }

  /**
   * The three fields belong to this class, so they have to be emptied here besides what the base
   * resets.
   */
  override reset(): void {
    super.reset()
    this.spins = 0
    this.boughtTimes.clear()
    this.takenMilestones.clear()
  }

  /**
   * Replaces everything: both collections are cleared first, or entries missing from the new
   * message would live on.
   */
  onFruitMachineData({ accumulateTimes, shopData, accumulateData }: cl2gs_fruit_machine.sc_fruit_machine_sync_data): void {
    this.spins = accumulateTimes
    this.boughtTimes.clear()
    for (const good of shopData) this.onFruitMachineBuyItemRet(good)
    this.takenMilestones.clear()
    for (const times of accumulateData) this.takenMilestones.add(times)
  }

  onFruitMachineStartRet({ accumulateTimes }: cl2gs_fruit_machine.sc_fruit_machine_start_ret): void {
    this.spins = accumulateTimes
  }

  onFruitMachineTimesAwardRet({ times }: cl2gs_fruit_machine.sc_fruit_machine_accumulate_award_ret): void {
    this.takenMilestones.add(times)
  }

  onFruitMachineBuyItemRet({ index, times }: cl2gs_fruit_machine.sc_fruit_machine_buy_item_ret): void {
    // The message carries the whole count, not an increase: after 2, an answer with 3 leaves 3.
    // That is why the sync above can use the same method.
    this.boughtTimes.set(index, times)
  }

  /** Spins of this week. */
  getTotalTimes(): number {
    return this.spins
  }

  getAwardState(times: number): FruitMachineAwardState {
    // Reaching the number is enough. With 10 spins a milestone of 20 is `CanNotGet`, and one of 10
    // is `CanGet` until it is taken, then `Geted`. The spins are checked first, so a taken
    // milestone above the present count also reads as `CanNotGet`.
    if (times > this.spins) return FruitMachineAwardState.CanNotGet
    return this.takenMilestones.has(times) ? FruitMachineAwardState.Geted : FruitMachineAwardState.CanGet
  }

  getTotalTimesDataList(): FruitMachineMilestone[] {
    return FruitMachineDBData.GetFruitMachineAccumulateConfig().map((row) => ({ ...row, state: this.getAwardState(row.times) }))
  }

  /** What is sold out comes last. */
  getShopDataList(): FruitMachineGood[] {
    const goods = FruitMachineDBData.GetFruitMachineShopConfig().map((config) => {
      // A good without an entry was never bought. With a limit of 5 and 2 bought, 3 are left; a
      // count above the limit gives 0 and not a negative number.
      const times = this.boughtTimes.get(config.index) ?? 0
      return { config, times, leftTimes: Math.max(0, config.buy_count - times) }
    })
    // The first part is 0 for goods that can be had and 1 for those sold out; within each group
    // `order` decides. Sorting in place is fine, as `map` has made a new array and the configured
    // one keeps its order.
    return goods.sort((a, b) => Number(a.leftTimes === 0) - Number(b.leftTimes === 0) || a.config.order - b.config.order)
  }

  /** Tabs count from 0 here. */
  getRedPointByIdx(index: number): boolean {
    // `FruitMachineTab` counts from 1, so index 0 is the wheel and index 3 the exchange. Index 2,
    // the gifts, falls to the default and has no red point.
    switch (index + 1) {
      case FruitMachineTab.Spin: {
        // A single coin is enough, even when no milestone waits.
        const hasCoin = BagData.GetInstance().getItemCount(ItemTypeId.FRUIT_MACHINE_COIN) > 0
        return hasCoin || this.getTotalTimesDataList().some(({ state }) => state === FruitMachineAwardState.CanGet)
      }
      case FruitMachineTab.Task: return this.tasks.some(awardWaits)
      // Needs both a remaining purchase and the means to pay for it, so a good that is affordable
      // but sold out does not count.
      case FruitMachineTab.Exchange: return this.getShopDataList().some(({ leftTimes, config }) => leftTimes > 0 && ItemGlobal.CheckCost(config.cost))
      default: return false
    }
  }

  protected override hasRedPoint(): boolean {
    // Closed means no red point, even if coins are still in the bag. The indexes are those of the
    // wheel, the missions and the exchange.
    return this.checkIsOpen() && [0, 1, 3].some((index) => this.getRedPointByIdx(index))
  }
}
