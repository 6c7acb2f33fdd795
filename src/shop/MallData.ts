import type { cl2gs_diamond_store, cl2gs_mall } from '../../protocol/generated/schema'
import { PlayerData } from '../framework/PlayerData'
import { MallSubType } from './MallConst'

/** The pages of the shop as the server has filled them. */
export class MallData extends PlayerData {
  /** By `MallSubType`. */
  private readonly pages = new Map<number, cl2gs_mall.mall_data>()

  reset(): void {
    this.pages.clear()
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
}
