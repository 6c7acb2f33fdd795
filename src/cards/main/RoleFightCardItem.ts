import type { ItemRecord } from '../../../common/inventory/BagConst'
import { BagItemIdx } from '../../../common/inventory/BagConst'
import type { Node } from '../../engine/Node'
import { AppFacade } from '../../framework/AppFacade'
import { CCHelper } from '../../framework/CCHelper'
import { GameVars } from '../../framework/GameVars'
import { GuidePhase } from '../../framework/GuideConst'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { Card } from '../../inventory/Card'
import { CardData } from '../../inventory/CardData'
import { CardNotification } from '../../inventory/CardNotification'
import type { RoleCard } from '../../inventory/faces/RoleCard'

/** One role of the formation. A tap tells more about its card, or gives its place to another that waits for one. */
export class RoleFightCardItem extends ListViewItem<ItemRecord> {
  /** Everything that is seen of the slot. */
  cardNode!: Node
  roleCard!: RoleCard
  redPoint!: Node
  /** Around a card that can be replaced. */
  replaceMark!: Node
  private isReplacing = false

  override initView(card: ItemRecord): void {
    this.roleCard.init(card)
    this.showRedPoint()
  }

  showRedPoint(): void {
    this.redPoint.active = Card.CheckShowRedPoint(this._data)
  }

  /** The card shakes: it can be replaced. */
  showReplaceTips(): void {
    this.isReplacing = this.replaceMark.active = true
    CCHelper.PlayAnimation(this.cardNode, 'card_shake')
  }

  hideReplaceTips(): void {
    this.isReplacing = this.replaceMark.active = false
    CCHelper.StopAnimation(this.cardNode)
    this.cardNode.angle = 0
  }

  onClickCard(): void {
    if (this.isReplacing) {
      AppFacade.ins.sendNotification(CardNotification.ON_CLICK_FIGHT_GROUP_ROLE_CARD_ITEM, { index: this.index, item: this._data })
      return
    }
    if (this.index === 0) GameVars.guideMgr.onHandleGuideStep(GuidePhase.Card_Up, 2)
    UIManager.open(ModuleDefine.CardInfoUI, UIContainerType.popUIType, this._data)
    CardData.GetInstance().updateRedPointRecordById(this._data[BagItemIdx.id], true)
    this.redPoint.active = false
    AppFacade.ins.sendNotification(CardNotification.ON_FIGHT_CARD_RED_POINT_UPDATE)
  }
}
