import type { Node } from '../../engine/Node'
import { RowItem } from './RowItem'

/** On the root node of every item of a `CustomLayout`. */
export class CustomLayoutItem<Row = unknown> extends RowItem<Row> {
  /** Seen while the item is chosen. */
  selectingNode: Node | null = null

  setSelecting(isSelected: boolean): void {
    if (this.selectingNode) this.selectingNode.active = isSelected
  }
}
