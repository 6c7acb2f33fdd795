import type { Item } from '../../../common/inventory/Bag'
import { BagItemIdx } from '../../../common/inventory/BagConst'
import { configOfCard, costOfLevels, resetCost } from '../../../common/inventory/CardRules'
import type { Label } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import { UIBase } from '../../framework/UIBase'
import { BagData } from '../../inventory/BagData'
import { BagNotification } from '../../inventory/BagNotification'
import { CardNetMsg } from '../../inventory/CardNetMsg'
import { CardNotification } from '../../inventory/CardNotification'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import { showCardName } from './cardName'

declare module '../../framework/ModuleDefine' {
  interface ScreenData { CardResetUI: number }
}

/** Asks whether a card shall go back to its first level, and tells what comes back. */
export class CardResetUI extends UIBase<number> {
  costText!: Label
  cardNameText!: Label
  awardList!: CustomLayout<Item>
  private _itemId = 0

  protected override readonly reactions = {
    [CardNotification.ON_CARD_RESET_SUCCESS]: this.onCardResetSuccess,
    [BagNotification.ON_ALL_CARDS_UPDATE]: this.onAllCardsUpdate,
  }

  override onShow(itemId = 0): void {
    this._itemId = itemId
    const config = configOfCard(BagData.GetInstance().getItem(itemId))
    if (!config) return
    const [cost] = resetCost()
    if (cost) this.costText.text = `是否消耗${cost[BagItemIdx.count]}${ItemGlobal.GetItemName(cost[BagItemIdx.type_id])}重置`
    showCardName(this.cardNameText, config)
    this.awardList.setDataList(costOfLevels(config.level))
  }

  onClickReset(): void {
    if (ItemGlobal.CheckCost(resetCost(), true)) CardNetMsg.GetInstance().sendCardReset(this._itemId)
  }

  private onAllCardsUpdate(): void {
    const card = BagData.GetInstance().getItem(this._itemId)
    if (card && card[BagItemIdx.level] > 1) this.onShow(this._itemId)
    else this.closeSelf()
  }

  private onCardResetSuccess({ itemID }: { itemID: number }): void {
    if (itemID === this._itemId) this.closeSelf()
    GameUtils.PopCenterTips('重置成功')
  }
}
