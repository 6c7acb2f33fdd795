/*
 * Shows avatars by their ids and marks the chosen one. The list keeps the chosen id itself,
 * because cells are filled at other times than the choice is made: a new choice marks the present
 * cells again, and a cell that is filled is marked right after.
 */
import type { PlayerHeaderItem } from '../../account/profile/PlayerHeaderItem'
import type { Node } from '../../engine/Node'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import { ScrollListView } from '../../framework/lists/ScrollListView'

/** An avatar in the list. */
export class HeaderListItem extends ListViewItem<number> {
  header!: PlayerHeaderItem

  override initView(headerId: number): void {
    this.header.setHeaderId(headerId)
  }
}

/** Avatars of which one is chosen. */
export class PlayerInfoHeaderScrollListView extends ScrollListView<number> {
  private selectedId = 0

  updateSelectHeaderId(headerId: number): void {
    this.selectedId = headerId
    for (const item of this._itemList) this.mark(item)
  }

  override updateItemData(item: Node, headerId: number, index: number): void {
    super.updateItemData(item, headerId, index)
    // Without this a cell filled after the choice would show no mark, or that of the avatar it
    // held before.
    this.mark(item)
  }

  private mark(item: Node): void {
    item.get(HeaderListItem)?.header.setSelectedHeaderId(this.selectedId)
  }
}
