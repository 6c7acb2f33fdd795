import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'

/** On the root node of every item of a `CustomLayout`. */
export class CustomLayoutItem<Row = unknown> extends Component {
  /** Seen while the item is chosen. */
  selectingNode: Node | null = null
  index = 0
  protected _data!: Row

  updateData(row: Row, index: number): void {
    this.index = index
    this._data = row
    this.initView(row)
  }

  /** Shows the row. */
  initView(_row: Row): void {}

  setSelecting(isSelected: boolean): void {
    if (this.selectingNode) this.selectingNode.active = isSelected
  }
}
