import { ScrollListView } from '../../framework/lists/ScrollListView'
import type { ItemRecord } from '../../inventory/BagConst'
import { CardListItem } from './CardListItem'

/** The cards that wait outside the formation. */
export class CardListView extends ScrollListView<ItemRecord> {
  /** Shows other cards without moving the list. */
  updateShowItem(cards: readonly ItemRecord[]): void {
    this.setDataList(cards)
    this.updateItemListByOffset(this.scrollView.offset)
  }

  /** Closes the actions of all cards but one. */
  hideOperateView(exceptIndex = -1): void {
    for (const node of this._itemList) {
      const item = node.get(CardListItem)
      if (item?.index !== exceptIndex) item?.hideOperateView()
    }
  }
}
