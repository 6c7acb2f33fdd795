import type { Node } from '../../engine/Node'
import { RowItem } from './RowItem'

/** On the root node of every item of a `ListView`. */
export class ListViewItem<Row = unknown> extends RowItem<Row> {
  /** The row's own children, which stand in the layers of the list. */
  _bakChildren: Node[] = []
  /** The layer of each of them. */
  _bakLayers: Node[] = []

  setData(_data?: unknown): void {}

  setSelect(_isSelected?: boolean): void {}

  /** Draws the whole row above all others; only while its children are in their layers. */
  showAtFront(): void {
    for (const child of this._bakChildren) {
      child.setPosition(child.x - this.node.x, child.y - this.node.y)
      this.node.addChild(child)
    }
    this.node.moveToTop()
  }

  /** Puts the row back between the others. */
  showAtIndex(): void {
    if (this.index < 0) return
    this._bakChildren.forEach((child, place) => {
      const layer = this._bakLayers[place]
      if (child.parent === layer) return
      child.setPosition(child.x + this.node.x, child.y + this.node.y)
      layer.insertChild(child, Math.min(this.index, layer.children.length))
    })
    this.node.siblingIndex = this.index
  }

  override onDestroy(): void {
    this._bakChildren = []
    this._bakLayers = []
  }
}
