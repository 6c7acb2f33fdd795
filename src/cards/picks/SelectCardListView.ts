import type { ItemRecord } from '../../../common/inventory/BagConst'
import type { Node } from '../../engine/Node'
import { itemOf } from '../../framework/lists/ListView'
import { ScrollListView } from '../../framework/lists/ScrollListView'

/** Cards of which the player picks some. */
export class SelectCardListView extends ScrollListView<ItemRecord> {
  private selectIndexList: readonly number[] = []

  updateSelectIndexList(indexes: readonly number[]): void {
    this.selectIndexList = indexes
    for (const item of this._itemList) this.mark(item)
  }

  override updateItemData(item: Node, row: ItemRecord, index: number): void {
    super.updateItemData(item, row, index)
    this.mark(item)
  }

  private mark(item: Node): void {
    const row = itemOf(item)
    row?.setSelect(this.selectIndexList.includes(row.index))
  }
}
