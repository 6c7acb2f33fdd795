/*
 * Narrows the inherited property rows to name, icon, value and sentence, so whatever else the base
 * class puts in them is not shown.
 */
import type { CardConfig } from '../../../common/inventory/CardRules'
import { CardDetailsView } from '../details/CardDetailsView'
import type { CardProp } from '../details/CardInfoPropItem'

/** A card's details without what another level would bring. */
export class CardBooksItemDetailsView extends CardDetailsView {
  override getShowPropsList(config: CardConfig): CardProp[] {
    return super.getShowPropsList(config).map(({ name, icon = '', value, sentence = '' }) => ({ name, icon, value, sentence }))
  }
}
