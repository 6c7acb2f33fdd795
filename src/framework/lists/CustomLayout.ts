import { instantiate, type Prefab } from '../../engine/assets'
import { Component } from '../../engine/Component'
import { guarded } from '../../engine/guard'
import type { Node } from '../../engine/Node'
import { CustomLayoutItem } from './CustomLayoutItem'

/** Shows one item for each row of data; the engine's layout beside it places them. For short lists. */
export class CustomLayout<Row = unknown> extends Component {
  /** Its root node carries a `CustomLayoutItem`. */
  itemPrefab!: Prefab
  protected _dataList: readonly Row[] = []
  protected readonly _itemList: Node[] = []
  private ownRoot: Node | null = null

  /** Receives the items; this component's node when none is set. */
  get rootNode(): Node {
    return this.ownRoot ?? this.node
  }

  set rootNode(node: Node) {
    this.ownRoot = node
  }

  setDataList(rows: readonly Row[]): void {
    this._dataList = rows
    this.updateList()
  }

  /** Empty rows (null, false, 0 or '') have no item. */
  updateList(): void {
    for (let index = 0; index < Math.max(this._dataList.length, this._itemList.length); index++) {
      const row = this._dataList[index]
      const known = this._itemList[index]
      if (known) known.active = Boolean(row)
      if (row) this.updateItemData(known ?? this.addItem(index), row, index)
    }
  }

  updateItemData(item: Node, row: Row, index: number): void {
    guarded(() => item.get(CustomLayoutItem)?.updateData(row, index))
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
