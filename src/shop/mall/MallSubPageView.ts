import { MallSubType } from '../../../common/shop/MallConst'
import type { cl2gs_mall } from '../../../protocol/generated/schema'
import type { Node } from '../../engine/Node'
import { CustomLayout } from '../../framework/lists/CustomLayout'
import { MallData } from '../MallData'

/** The pages that have something to show, one below the other. */
export class MallSubPageView extends CustomLayout<cl2gs_mall.mall_data> {
  showMallTypeListView(): void {
    // The item page has its free diamonds.
    const isFilled = ({ mallType, commodities }: cl2gs_mall.mall_data) => mallType === MallSubType.ITEM || commodities.some((good) => good.hideInMall !== 1)
    const pages = [...MallData.GetInstance().getMallData().values()].filter(isFilled)
    this.setDataList(pages.sort((a, b) => a.order - b.order))
  }

  findPage(mallType: number): Node | undefined {
    return this._itemList[this._dataList.findIndex((page) => page.mallType === mallType)]
  }
}
