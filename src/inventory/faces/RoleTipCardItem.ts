/*
 * Passes an item on to the card face it holds and writes the role's name, found by type id, into a
 * label.
 */
import { DBData } from '../../../common/DBData'
import type { Item } from '../../../common/inventory/Bag'
import { BagItemIdx } from '../../../common/inventory/BagConst'
import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import type { Label } from '../../engine/visuals'
import { CardBase } from './CardBase'

/** A role's card with its name. */
export class RoleTipCardItem extends Component {
  /** Carries the face. */
  cardNode!: Node
  roleNameLabel!: Label

  init(card: Item | null | undefined): void {
    this.cardNode.get(CardBase)?.init(card)
    this.showCardName(card)
  }

  showCardName(card: Item | null | undefined): void {
    // No card is looked up as type id 0; an id without an entry gives an empty name.
    this.roleNameLabel.text = DBData.getRoleTypeConfig().get(card?.[BagItemIdx.type_id] ?? 0)?.name ?? ''
  }
}
