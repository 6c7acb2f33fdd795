import type { ItemRecord } from '../../../common/inventory/BagConst'
import type { Node } from '../../engine/Node'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import { CardBase } from '../../inventory/faces/CardBase'

/** One card to pick. */
export class SelectCardListItem extends ListViewItem<ItemRecord> {
  selectFlag!: Node
  cardNode!: Node
  /** Called with the row's index. */
  onPick: (index: number) => void = () => {}

  override initView(card: ItemRecord): void {
    this.cardNode.get(CardBase)?.init(card)
  }

  override setSelect(isSelected = false): void {
    this.selectFlag.active = isSelected
  }

  onClickItem(): void {
    this.onPick(this.index)
  }
}
