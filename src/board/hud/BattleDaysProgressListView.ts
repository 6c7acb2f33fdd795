import type { Node } from '../../engine/Node'
import { stopTweens, tween } from '../../engine/tween'
import { itemOf, ListView } from '../../framework/lists/ListView'

/** The strip of all waves: however many there are, it makes just enough items to fill its window. */
export class BattleDaysProgressListView extends ListView<number> {
  /** The visible window; the strip stands relative to its middle. */
  viewNode!: Node
  initItemNum = 0
  /** How far beyond the window an item is used again. */
  private margin = 0
  /** Where the strip shows the first waves. */
  private startX = 0

  override onLoad(): void {
    this.margin = this.width / 2
    this.initItemNum = Math.ceil((this.viewNode.width + 2 * this.margin) / this.width) + 1
    this.startX = this.rootNode.x
  }

  override updateList(): void {
    this.bindItems(Math.min(this._dataList.length, this.initItemNum))
  }

  /** Brings a wave into the middle; the first ones stay where they are at the start. */
  scrollToIndex(index: number, duration = 0): void {
    const { rootNode: strip } = this
    const { x } = this.getItemPosition(index)
    const target = x <= this.viewNode.width / 2 ? this.startX : -x
    stopTweens(strip)
    if (duration > 0) {
      tween(strip, { to: { x: target }, time: duration }, { call: () => this.recycle() })
    } else {
      strip.x = target
      this.recycle()
    }
  }

  /** Shows the waves in view as they now are. */
  refresh(): void {
    for (const item of this._itemList) {
      const view = itemOf(item)!
      view.updateData(this._dataList[view.index], view.index)
    }
  }

  /** Items that have left the window on one side come back on the other with another wave. */
  private recycle(): void {
    const edge = this.viewNode.width / 2 + this.width / 2 + this.margin
    for (const item of this._itemList) {
      const view = itemOf(item)!
      const start = view.index
      let index = start
      const placeOf = (row: number) => this.rootNode.x + this.getItemPosition(row).x
      while (placeOf(index) < -edge && index + this.initItemNum < this._dataList.length) index += this.initItemNum
      while (placeOf(index) > edge && index >= this.initItemNum) index -= this.initItemNum
      if (index === start) continue
      this.updateItemPosition(item, index)
      view.updateData(this._dataList[index], index)
    }
  }
}
