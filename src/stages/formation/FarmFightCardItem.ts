import type { Item } from '../../../common/inventory/Bag'
import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import { AppFacade } from '../../framework/AppFacade'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { CardNotification } from '../../inventory/CardNotification'
import { CardBase } from '../../inventory/faces/CardBase'

/** One fighter of the formation; a tap tells more about his card. */
export class FarmFightCardItem extends Component {
  /** Carries the card's face. */
  cardNode!: Node
  private card: Item | undefined

  /** A slot without a card keeps what it shows. */
  init(card: Item | undefined): void {
    this.card = card
    this.cardNode.get(CardBase)?.init(card)
  }

  onClickCard(): void {
    if (!this.card) return
    UIManager.open(ModuleDefine.CardInfoUI, UIContainerType.popUIType, this.card)
    AppFacade.ins.sendNotification(CardNotification.ON_FIGHT_CARD_RED_POINT_UPDATE)
  }
}
