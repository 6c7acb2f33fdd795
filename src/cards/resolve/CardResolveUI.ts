import type { Item } from '../../../common/inventory/Bag'
import { configOfCard, resolveAward } from '../../../common/inventory/CardRules'
import type { Label } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import { UIBase } from '../../framework/UIBase'
import { BagData } from '../../inventory/BagData'
import { BagNotification } from '../../inventory/BagNotification'
import { CardNetMsg } from '../../inventory/CardNetMsg'
import { CardNotification } from '../../inventory/CardNotification'
import { showCardName } from './cardName'

declare module '../../framework/ModuleDefine' {
  interface ScreenData { CardResolveUI: readonly number[] }
}

/** Asks whether cards shall be turned into materials, and tells which. */
export class CardResolveUI extends UIBase<readonly number[]> {
  tipsStr1!: Label
  cardNameText!: Label
  awardList!: CustomLayout<Item>
  private _itemId: readonly number[] = []

  protected override readonly reactions = {
    [CardNotification.ON_CARD_RESOLVE_SUCCESS]: this.onCardResolveSuccess,
    [BagNotification.ON_ALL_CARDS_UPDATE]: this.onAllCardsUpdate,
  }

  override onShow(itemIds: readonly number[] = []): void {
    if (itemIds.length === 0) return
    this._itemId = itemIds
    const cards = itemIds.map((itemId) => BagData.GetInstance().getItem(itemId)).filter((card) => card !== undefined)
    const only = itemIds.length === 1 ? configOfCard(cards[0]) : null
    this.tipsStr1.text = itemIds.length === 1 ? '是否分解' : '是否分解所选卡牌'
    this.cardNameText.node.active = only !== null
    if (only) showCardName(this.cardNameText, only)
    this.awardList.setDataList(resolveAward(cards))
  }

  onClickResolve(): void {
    CardNetMsg.GetInstance().sendCardResolve(this._itemId)
  }

  private onAllCardsUpdate(): void {
    if (this._itemId.every((itemId) => BagData.GetInstance().getItem(itemId))) this.onShow(this._itemId)
    else this.closeSelf()
  }

  private onCardResolveSuccess({ itemIDs }: { itemIDs: readonly number[] }): void {
    if (itemIDs.some((itemId) => this._itemId.includes(itemId))) this.closeSelf()
    GameUtils.PopCenterTips('分解成功')
  }
}
