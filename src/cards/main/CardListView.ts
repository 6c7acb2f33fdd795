import type { ItemRecord } from '../../../common/inventory/BagConst'
import { ScrollListView } from '../../framework/lists/ScrollListView'
import { CardListItem } from './CardListItem'

/** The cards that wait outside the formation. */
export class CardListView extends ScrollListView<ItemRecord> {
  /** Moves the list so far that a card can be seen with its actions below. */
  revealActions(index: number): void {
    const { scrollView, horizontalNumber, paddingTop, paddingBottom, height } = this
    const bottom = paddingTop + (Math.floor(index / horizontalNumber) + 1) * height + paddingBottom
    const hidden = bottom - scrollView.node.height - scrollView.offset.y
    if (hidden > 0) scrollView.scrollTo(scrollView.offset.x, scrollView.offset.y + hidden, 0.2)
  }

  /** Closes the actions of all cards but one. */
  hideOperateView(exceptIndex = -1): void {
    for (const node of this._itemList) {
      const item = node.get(CardListItem)
      if (item?.index !== exceptIndex) item?.hideOperateView()
    }
  }
}
