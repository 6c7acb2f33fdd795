import type { Point } from '../../engine/Node'
import { itemOf } from './ListView'
import { ScrollListView } from './ScrollListView'

/** A column whose rows can be opened to a height of their own. */
export class DynamicScrollListView<Row = unknown> extends ScrollListView<Row> {
  /** The tallest that a row becomes. */
  maxHeight = 0
  /** Heights of the open rows by their index. */
  protected readonly _expandItemHeightList = new Map<number, number>()

  expandVerticalItem(index: number, height: number): void {
    this._expandItemHeightList.set(index, height)
    this.refreshContentNodeHeight()
    this.refreshItemsPosition()
  }

  collapseVerticalItem(index: number): void {
    this._expandItemHeightList.delete(index)
    this.refreshContentNodeHeight()
    this.refreshItemsPosition()
  }

  /** The content keeps its upper edge. */
  refreshContentNodeHeight(): void {
    const { rootNode: root } = this
    const oldHeight = root.height
    this.calcContentNodeSize()
    root.y -= (root.height - oldHeight) * (1 - root.anchorY)
  }

  /** Rows that stay in view keep their items; the other items are for those that have come into it. */
  refreshItemsPosition(): void {
    const count = this._itemList.length
    const first = Math.max(0, Math.min(this.firstRowAt(this.scrollView.offset), this._dataList.length - count))
    this._itemList.forEach((item) => {
      const index = itemOf(item)?.index ?? 0
      const row = index + count * Math.ceil((first - index) / count)
      if (row === index) this.updateItemPosition(item, row)
      else this.scrollItemToIndex(item, row)
    })
  }

  protected override firstRowAt({ y }: Point): number {
    const topOf = (row: number) => this.paddingTop + row * (this.height + this.spacingY) + this.growthBefore(row)
    let row = 0
    while (row < this._dataList.length - 1 && topOf(row + 1) <= y) row += 1
    return row
  }

  override getVerticalTotalHeight(): number {
    const isEmpty = this._dataList.length === 0
    return super.getVerticalTotalHeight() + (isEmpty ? 0 : this.growthBefore(Infinity))
  }

  override getVerticalItemPosition(index: number): Point {
    const ownGrowth = (this._expandItemHeightList.get(index) ?? this.height) - this.height
    const { x, y } = super.getVerticalItemPosition(index)
    return { x, y: y - this.growthBefore(index) - ownGrowth / 2 }
  }

  protected override verticalEdge(): number {
    return this._scrollHeight / 2 + this.maxHeight / 2 + this._tempSize
  }

  /** By how much the open rows above one are taller than the others. */
  private growthBefore(index: number): number {
    let growth = 0
    for (const [row, height] of this._expandItemHeightList) if (row < index) growth += height - this.height
    return growth
  }
}
