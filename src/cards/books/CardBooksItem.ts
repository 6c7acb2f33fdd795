/*
 * Fills one cell of the codex grid from its entry and opens the details popup with that same entry
 * on a tap. Colour and red dot are both read from CardBooksData when the cell is filled.
 */
import type { Node } from '../../engine/Node'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { CardBase } from '../../inventory/faces/CardBase'
import type { BookEntry } from './bookEntries'
import { CardBooksData, CardBooksState } from './CardBooksData'

/** A card of the codex, grey until the player has had it. */
export class CardBooksItem extends ListViewItem<BookEntry> {
  cardNode!: Node
  redPoint!: Node

  override initView(entry: BookEntry): void {
    const books = CardBooksData.GetInstance()
    // The flag goes into a copy, so the entry shared with the list stays unchanged.
    this.cardNode.get(CardBase)?.initWithConfig({ ...entry, grayscale: !books.checkIsHaveCard(entry.type_id) })
    this.redPoint.active = books.getAwardState(entry.type_id) === CardBooksState.CanTake
  }

  onClickCard(): void {
    UIManager.open(ModuleDefine.CardBooksItemInfoUI, UIContainerType.popUIType, this._data)
  }
}
