import { instantiate } from '../../engine/assets'
import type { Node } from '../../engine/Node'
import { CustomLayoutItem } from './CustomLayoutItem'
import { RowList } from './RowList'

/** The engine's layout beside it places the items, each with a `CustomLayoutItem`. For short lists. */
export class CustomLayout<Row = unknown> extends RowList<Row> {
  override updateList(): void {
    for (let index = 0; index < Math.max(this._dataList.length, this._itemList.length); index++) {
      const row = this._dataList[index]
      const known = this._itemList[index]
      if (known) known.active = Boolean(row)
      if (row) this.updateItemData(known ?? this.addItem(index), row, index)
    }
  }

  /** Marks one item as chosen; an index without an item clears the mark. */
  setSelectIndex(index: number): void {
    this._itemList.forEach((item) => {
      const view = item.get(CustomLayoutItem)
      view?.setSelecting(view.index === index)
    })
  }

  protected addItem(index: number): Node {
    const item = instantiate(this.itemPrefab)
    this._itemList[index] = item
    this.rootNode.addChild(item)
    return item
  }
}
