/*
 * Shows the cards chosen to fight and keeps them current. A full draw takes the ids from
 * `CardData`, looks each one up in the bag and fills the slots by position. The ids are kept, so
 * that news of a single card redraws just where that card stands. `FightCards` hands in the slots,
 * which must be there before the first draw.
 */
import { BagType } from '../../../common/inventory/BagConst'
import type { Message, MsgDef } from '../../../protocol/messages'
import { ViewBase } from '../../framework/ViewBase'
import { BagData } from '../../inventory/BagData'
import { BagNotification } from '../../inventory/BagNotification'
import { CardData } from '../../inventory/CardData'
import { CardNotification } from '../../inventory/CardNotification'
import type { FarmFightCardItem } from './FarmFightCardItem'

type QualityReply = Message<typeof MsgDef.cl2gs.sc_role_card_quality_up_ret>

/** The formation that will fight, on every screen from which fights begin. */
export class FarmFightCardView extends ViewBase {
  heroCardItem!: FarmFightCardItem
  readonly roleCardList: FarmFightCardItem[] = []
  /** The cards that are shown, the hero's first. */
  private itemIds: readonly number[] = []

  protected override readonly reactions = {
    [CardNotification.ON_FIGHT_CARD_LIST_UPDATE]: this.initView,
    [CardNotification.ON_CARD_LEVEL_UP_SUCCESS]: this.showCard,
    // This notice carries the server's whole reply, so the id is taken out of it first.
    [CardNotification.ON_CARD_QUALITY_UP_SUCCESS]: ({ itemID }: QualityReply) => this.showCard(itemID),
    [BagNotification.ON_BAG_ITEMS_UPDATE]: ({ bagType }: { bagType: number }) => { if (bagType === BagType.TYPE_CARD) this.initView() },
  }

  override initView(): void {
    this.itemIds = CardData.GetInstance().getFightCardList()
    this.slots.forEach((slot, index) => {
      // A slot beyond the end of the list asks for -1, and is hidden if the bag finds nothing.
      const card = BagData.GetInstance().getItem(this.itemIds[index] ?? -1)
      slot.node.active = card !== undefined
      slot.init(card)
    })
  }

  /** The card has changed, wherever it stands. */
  private showCard(itemId: number): void {
    this.slots.forEach((slot, index) => {
      if (this.itemIds[index] === itemId) slot.init(BagData.GetInstance().getItem(itemId))
    })
  }

  private get slots(): readonly FarmFightCardItem[] {
    return [this.heroCardItem, ...this.roleCardList]
  }
}
