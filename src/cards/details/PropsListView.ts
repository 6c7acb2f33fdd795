/*
 * Stacks lines of differing height in a column whose middle is y 0, by summing the heights of the
 * lines before each one.
 */
import type { Point } from '../../engine/Node'
import { ListView, ListViewAlignmentType } from '../../framework/lists/ListView'
import type { CardProp } from './CardInfoPropItem'

/** Lines below each other, each as high as it says. */
export class PropsListView extends ListView<CardProp> {
  override type = ListViewAlignmentType.Vertical

  override getVerticalTotalHeight(): number {
    return this.heightAbove(this._dataList.length)
  }

  override getVerticalItemPosition(index: number): Point {
    // Heights 40 and 60 total 100: the first line's middle is at 50 - (0 + 40) / 2 = 30, the
    // second's at 50 - (40 + 100) / 2 = -20.
    return { x: 0, y: this.getVerticalTotalHeight() / 2 - (this.heightAbove(index) + this.heightAbove(index + 1)) / 2 }
  }

  private heightAbove(index: number): number {
    return this._dataList.slice(0, index).reduce((sum, { height = 0 }) => sum + height, 0)
  }
}
