import type { cl2gs_mall } from '../../protocol/generated/schema'

/** The pages of the shop as the server has filled them. */
export class MallData {
  private static instance: MallData | null = null

  /** By `MallSubType`. */
  private readonly pages = new Map<number, cl2gs_mall.mall_data>()

  static GetInstance(): MallData {
    return (this.instance ??= new MallData())
  }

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
