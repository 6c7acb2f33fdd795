import { MallSubType } from '../../../common/shop/MallConst'
import type { Node } from '../../engine/Node'
import { ListView } from '../../framework/lists/ListView'
import { type MallGood, MallItem } from './MallItem'

/** Heights of the cells; some tell how often they can be bought. */
export const GOOD_HEIGHT = 252
const LIMITED_GOOD_HEIGHT = 284

/** The goods of a page. */
export class MallItemListView extends ListView<MallGood> {
  private mallType = 0

  setMallType(mallType: number): void {
    this.mallType = mallType
    const isLimited = mallType === MallSubType.DAILY || mallType === MallSubType.ITEM
    this.height = isLimited ? LIMITED_GOOD_HEIGHT : GOOD_HEIGHT
  }

  override updateItemData(item: Node, good: MallGood, index: number): void {
    item.get(MallItem)?.setMallType(this.mallType, this.height)
    super.updateItemData(item, good, index)
  }
}
