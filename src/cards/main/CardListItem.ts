import type { ItemRecord } from '../../../common/inventory/BagConst'
import type { Node } from '../../engine/Node'
import { AppFacade } from '../../framework/AppFacade'
import { CCHelper } from '../../framework/CCHelper'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { CardNotification } from '../../inventory/CardNotification'
import type { CardAvatarItem } from '../../inventory/faces/CardAvatarItem'

/** A card that is not in the formation. A tap opens what can be done with it. */
export class CardListItem extends ListViewItem<ItemRecord> {
  cardAvatarItem!: CardAvatarItem
  /** The actions, below the card. */
  operateView!: Node
  /** Around the card while its actions are open. */
  chosenMark!: Node

  override initView(card: ItemRecord): void {
    this.cardAvatarItem.init(card)
    this.hideOperateView()
  }

  hideOperateView(): void {
    this.operateView.active = this.chosenMark.active = false
  }

  onClickCard(): void {
    AppFacade.ins.sendNotification(CardNotification.ON_CLICK_ROLE_CARD_LIST_ITEM, this.index)
    this.operateView.active = this.chosenMark.active = !this.operateView.active
    if (this.operateView.active) CCHelper.PlayDefaultAnimation(this.operateView)
  }

  /** Also the way to its next level. */
  onClickLevelUp(): void {
    UIManager.open(ModuleDefine.CardInfoUI, UIContainerType.popUIType, this._data)
    AppFacade.ins.sendNotification(CardNotification.CANCEL_CARD_REPLACE_STATUS)
  }

  onClickUse(): void {
    AppFacade.ins.sendNotification(CardNotification.ON_CLICK_ROLE_CARD_LIST_ITEM_USE, this._data)
  }
}
