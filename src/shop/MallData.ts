import type { Item } from '../../common/inventory/Bag'
import { BagItemIdx } from '../../common/inventory/BagConst'
import type { LotteryWeightRow } from '../../common/shop/LotteryWeightConfig'
import { LotteryBoxLevel, MallSubType } from '../../common/shop/MallConst'
import { MallDBData } from '../../common/shop/MallDBData'
import type { cl2gs_diamond_store, cl2gs_lottery, cl2gs_mall } from '../../protocol/generated/schema'
import { unpackValues } from '../../protocol/values'
import { PlayerData } from '../framework/PlayerData'
import { isKnown } from '../inventory/isKnown'
import { HeartBeat } from '../net/HeartBeat'

/** The box that stands in the shop for a time. */
export interface LimitLottery {
  readonly cardTypeID: number
  readonly cost: Item
  readonly costTenTimes: Item
  /** In server seconds. */
  readonly endTime: number
  /** So many draws at most lie between two guaranteed cards. */
  readonly protectTimesCfg: number
}

/** The guarantee of a box that nothing is known of. */
const USUAL_PROTECT_TIMES = 10

/** The pages and boxes of the shop as the server has filled them. */
export class MallData extends PlayerData {
  /** By `MallSubType`. */
  private readonly pages = new Map<number, cl2gs_mall.mall_data>()
  private limitLottery: LimitLottery | null = null
  /** Draws since the last guaranteed card, by box. */
  private readonly protectOpenTimes = new Map<number, number>()

  reset(): void {
    this.pages.clear()
    this.limitLottery = null
    this.protectOpenTimes.clear()
  }

  /** What is on offer, page by page. */
  get goods(): string {
    return [...this.pages.values()].map(({ commodities }) => commodities.map(({ index }) => index).join()).join(';')
  }

  /** Pages that the list leaves out stay. */
  setMallData(pages: readonly cl2gs_mall.mall_data[]): void {
    for (const page of pages) this.pages.set(page.mallType, page)
  }

  setMallItems({ mallType, commodities, refreshTimes }: cl2gs_mall.sc_role_mall_items): void {
    const page = this.pages.get(mallType)
    if (page) Object.assign(page, { commodities, refreshTimes })
  }

  updateMallItemBuyCount({ mallType, index, buyCount, buyRecord }: cl2gs_mall.sc_mall_role_buy_item_ret): void {
    const good = this.getMallItemConfig(mallType, index)
    if (good) Object.assign(good, { buyCount, buyRecord })
  }

  /** The server counts the purchases of the packs for money. */
  updateDiamondItemBuyCount({ itemIndex, buyRecord }: cl2gs_diamond_store.sc_diamond_store_buy_item_ret): void {
    const good = this.getMallItemConfig(MallSubType.DIAMOND, itemIndex)
    if (good) good.buyRecord = buyRecord
  }

  getMallData(): ReadonlyMap<number, cl2gs_mall.mall_data> {
    return this.pages
  }

  getMallSubTypeData(mallType: number): cl2gs_mall.mall_data | undefined {
    return this.pages.get(mallType)
  }

  getMallItemConfig(mallType: number, index: number): cl2gs_mall.mall_item_cfg | undefined {
    return this.pages.get(mallType)?.commodities.find((good) => good.index === index)
  }

  // Boxes

  setLimitLotteryData(message: cl2gs_lottery.sc_role_lottery_data): void {
    const { cardTypeID, cost, costTenTimes, endTime, protectTimesCfg } = message
    this.limitLottery = {
      cardTypeID,
      cost: unpackValues(cost),
      costTenTimes: unpackValues(costTenTimes),
      endTime: endTime / 1000,
      protectTimesCfg,
    }
    this.setLotteryProtectOpenTimes(message)
  }

  getLimitLotteryData(): LimitLottery | null {
    return this.limitLottery
  }

  /** Whether the server has still to tell of the box that stands there now. */
  get isLimitLotteryDue(): boolean {
    return (this.limitLottery?.endTime ?? 0) <= HeartBeat.GetInstance().serverTime
  }

  /** Whether the box stands there now. One about a card that the page lacks waits until that is loaded anew. */
  get isLimitLotteryOpen(): boolean {
    return !this.isLimitLotteryDue && isKnown({ [BagItemIdx.type_id]: this.limitLottery!.cardTypeID })
  }

  setLotteryProtectOpenTimes({ protectTimes }: Pick<cl2gs_lottery.sc_role_lottery_data, 'protectTimes'>): void {
    for (const [boxLevel, times] of Object.entries(unpackValues(protectTimes))) {
      this.updateLottertProtectOpenTimes(Number(boxLevel), times)
    }
  }

  updateLottertProtectOpenTimes(boxLevel: number, times: number): void {
    this.protectOpenTimes.set(boxLevel, times)
  }

  /** Draws since the last guaranteed card. */
  getLotteryProtectOpenTimes(boxLevel: number): number {
    return this.protectOpenTimes.get(boxLevel) ?? 0
  }

  getLotteryConfigByLevel(boxLevel: number): LotteryWeightRow | undefined {
    return MallDBData.GetLotteryConfig().get(boxLevel)
  }

  /** The keys for one draw or ten; of the limited box only while it is known. */
  getLotteryCost(boxLevel: number, times = 1): Item {
    if (boxLevel === LotteryBoxLevel.Limit) return times === 10 ? this.limitLottery!.costTenTimes : this.limitLottery!.cost
    const box = this.getLotteryConfigByLevel(boxLevel)!
    return (times === 10 ? box.cost_ten_times : box.cost)[0]
  }

  getLimitLotteryProtectTimes(): number {
    return this.limitLottery?.protectTimesCfg ?? USUAL_PROTECT_TIMES
  }

  getLotteryProtectTimes(boxLevel: number): number {
    return this.getLotteryConfigByLevel(boxLevel)?.protect_times ?? USUAL_PROTECT_TIMES
  }
}
