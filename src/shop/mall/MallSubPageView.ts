import { MallSubType } from '../../../common/shop/MallConst'
import type { cl2gs_mall } from '../../../protocol/generated/schema'
import type { Node } from '../../engine/Node'
import { CustomLayout } from '../../framework/lists/CustomLayout'
import { MallData } from '../MallData'

/** The pages that have something to show, one below the other. */
export class MallSubPageView extends CustomLayout<cl2gs_mall.mall_data> {
  private pages: readonly cl2gs_mall.mall_data[] = []

  /** Pages that were never shown come one a frame: all at once would hold up the opening shop. */
  showMallTypeListView(): void {
    // The item page has its free diamonds.
    const isFilled = ({ mallType, commodities }: cl2gs_mall.mall_data) => mallType === MallSubType.ITEM || commodities.some((good) => good.hideInMall !== 1)
    this.pages = [...MallData.GetInstance().getMallData().values()].filter(isFilled).sort((a, b) => a.order - b.order)
    this.setDataList(this.pages.slice(0, this._itemList.length))
    this.unschedule(this.addPage)
    this.scheduleNext()
  }

  /** For who wants to see one of the last. */
  showAllPages(): void {
    this.unschedule(this.addPage)
    this.setDataList(this.pages)
  }

  private scheduleNext(): void {
    if (this._itemList.length < this.pages.length) this.scheduleOnce(this.addPage)
  }

  private readonly addPage = (): void => {
    const index = this._itemList.length
    this._dataList = this.pages.slice(0, index + 1)
    this.updateItemData(this.addItem(index), this.pages[index], index)
    this.scheduleNext()
  }

  findPage(mallType: number): Node | undefined {
    return this._itemList[this._dataList.findIndex((page) => page.mallType === mallType)]
  }
}
