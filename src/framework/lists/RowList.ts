import type { Prefab } from '../../engine/assets'
import { Component } from '../../engine/Component'
import { guarded } from '../../engine/guard'
import type { Node } from '../../engine/Node'
import { RowItem } from './RowItem'

/** Shows one item for each row of data. */
export abstract class RowList<Row = unknown> extends Component {
  itemPrefab!: Prefab
  protected _dataList: readonly Row[] = []
  /** By the index of the first row that they showed; empty rows have none. */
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

  /** Gives each row its item. Empty rows (null, false, 0 or '') have none. */
  abstract updateList(): void

  updateItemData(item: Node, row: Row, index: number): void {
    guarded(() => item.get(RowItem)?.updateData(row, index))
  }
}
