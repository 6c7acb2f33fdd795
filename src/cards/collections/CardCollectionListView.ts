import type { CardCollectionGroupRow } from '../../../common/cards/CardCollectionGroupConfig'
import type { Node } from '../../engine/Node'
import { DynamicScrollListView } from '../../framework/lists/DynamicScrollListView'
import { CardCollectionListIItem } from './CardCollectionListIItem'

/** Before its row has been laid out, and without one. */
const PROVISIONAL_HEIGHT = 1
const UNKNOWN_HEIGHT = 256

/** The card groups, each of which opens to show its levels. */
export class CardCollectionListView extends DynamicScrollListView<CardCollectionGroupRow> {
  clearOpen(): void {
    this._expandItemHeightList.clear()
  }

  checkIndexHasOpen(index: number): boolean {
    return this._expandItemHeightList.has(index)
  }

  openOrCloseItem(index: number): void {
    if (this.checkIndexHasOpen(index)) {
      this._expandItemHeightList.delete(index)
      this.updateOpenItemList()
      this.collapseVerticalItem(index)
      return
    }
    this._expandItemHeightList.set(index, PROVISIONAL_HEIGHT)
    this.updateOpenItemList()
    const row = this._itemList.map(rowOf).find((item) => item?.index === index)
    const height = row?.rootNodeUitransform.height ?? UNKNOWN_HEIGHT
    this.expandVerticalItem(index, height)
    this.reveal(index, height)
  }

  /** Moves the list so far that all levels of an open group can be seen. */
  private reveal(index: number, height: number): void {
    const { scrollView, rootNode: root } = this
    const bottom = (1 - root.anchorY) * root.height - this.getItemPosition(index).y + height / 2
    const hidden = bottom - scrollView.node.height - scrollView.offset.y
    if (hidden > 0) scrollView.scrollTo(scrollView.offset.x, scrollView.offset.y + hidden, 0.2)
  }

  /** Every row opens or closes as its group is. */
  updateOpenItemList(): void {
    for (const item of this._itemList) this.applyOpen(item)
  }

  override updateItemData(item: Node, row: CardCollectionGroupRow, index: number): void {
    super.updateItemData(item, row, index)
    this.applyOpen(item)
  }

  private applyOpen(item: Node): void {
    const row = rowOf(item)
    row?.setOpenOrClose(this.checkIndexHasOpen(row.index))
  }

  // Rows of different heights stay whole: their parts are not moved into common layers.

  override addToShowList(index: number, item: Node): void {
    const { x, y } = this.getItemPosition(index, item)
    item.setPosition(x, y)
  }

  override updateItemPosition(item: Node, index: number): void {
    const { x, y } = this.getItemPosition(index, item)
    item.setPosition(x, y)
  }

  override showItemNode(item: Node): void {
    item.active = true
  }

  override hideItemNode(item: Node): void {
    item.active = false
  }
}

function rowOf(item: Node): CardCollectionListIItem | null {
  return item.get(CardCollectionListIItem)
}
