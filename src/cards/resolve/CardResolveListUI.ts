import { RoleQuality } from '../../../common/battle/FighterConst'
import { BagItemIdx, type ItemRecord } from '../../../common/inventory/BagConst'
import type { Node } from '../../engine/Node'
import type { Sprite } from '../../engine/visuals'
import { AppFacade } from '../../framework/AppFacade'
import { GameUtils } from '../../framework/GameUtils'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIBase } from '../../framework/UIBase'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { BagNotification } from '../../inventory/BagNotification'
import { CardData } from '../../inventory/CardData'
import { CardNotification } from '../../inventory/CardNotification'
import type { SelectCardListView } from '../picks/SelectCardListView'

const { id, level, quality } = BagItemIdx
/** Seconds in which the first card of a quality comes into view. */
const SCROLL_TIME = 0.4

/** The player picks cards to be turned into materials, one by one or all new ones of a quality. */
export class CardResolveListUI extends UIBase {
  roleScrollListView!: SelectCardListView
  btnQualitySpriteList: Sprite[] = []
  btnQualitySpriteFrameList: readonly [off: string, on: string] = ['', '']
  /** Around the qualities that are on. */
  readonly pickedFrames: Node[] = []
  /** In the order of their buttons. */
  readonly _qualityList: readonly number[] = [RoleQuality.Normal, RoleQuality.Rare, RoleQuality.Elite]
  private _isSelectQuality = [false, false, false]
  private _cardList: readonly ItemRecord[] = []
  private _selectIndexList: readonly number[] = []

  protected override readonly reactions = {
    [CardNotification.ON_CLICK_RESOLVE_CAED_ITEM]: this.onClickCardItem,
    [CardNotification.ON_CARD_RESOLVE_SUCCESS]: this.onCardResolveSuccess,
    [BagNotification.ON_ALL_CARDS_UPDATE]: this.onAllCardsUpdate,
  }

  override onShow(): void {
    this.showCards()
    this.roleScrollListView.scrollView.scrollToTop()
  }

  override onClose(): void {
    AppFacade.ins.sendNotification(CardNotification.ON_UN_BLOOK_CARD_LIST_UPDATE)
  }

  /** As the bag has them now, none picked; the list stays where it is. */
  private showCards(): void {
    const cards = CardData.GetInstance()
    this._cardList = cards.getRoleShowCardList(cards.getWantedFightCardList())
    this.roleScrollListView.updateShowItem(this._cardList)
    this.select([])
    this.showQualities([false, false, false])
  }

  private select(indexes: readonly number[]): void {
    this._selectIndexList = indexes
    this.roleScrollListView.updateSelectIndexList(indexes)
  }

  private showQualities(areOn: boolean[]): void {
    this._isSelectQuality = areOn
    this.pickedFrames.forEach((frame, button) => { frame.active = areOn[button] })
    this.btnQualitySpriteList.forEach((sprite, button) => { sprite.frame = this.btnQualitySpriteFrameList[areOn[button] ? 1 : 0] })
  }

  private onClickCardItem(index: number): void {
    const picked = this._selectIndexList
    this.select(picked.includes(index) ? picked.filter((other) => other !== index) : [...picked, index])
    this.showQualities([false, false, false])
  }

  /** Picks the cards of the first level of every quality that is on; what was picked by hand is forgotten. */
  onClickQuality(button: number): void {
    const areOn = this._isSelectQuality.map((isOn, index) => isOn !== (index === button))
    const wanted = this._qualityList.filter((_, index) => areOn[index])
    const picked = this._cardList.flatMap((card, index) => (card[level] === 1 && wanted.includes(card[quality]) ? [index] : []))
    this.select(picked)
    if (areOn[button]) {
      const first = picked.find((index) => this._cardList[index][quality] === this._qualityList[button])
      if (first === undefined) {
        areOn[button] = false
        GameUtils.PopCenterTips('缺少对应品质的1级卡牌')
      } else {
        this.roleScrollListView.scrollToIndex(first, SCROLL_TIME)
      }
    }
    this.showQualities(areOn)
  }

  private get pickedIds(): number[] {
    return this._selectIndexList.map((index) => this._cardList[index][id])
  }

  onClickOk(): void {
    const itemIds = this.pickedIds
    if (itemIds.length === 0) GameUtils.PopCenterTips('请先选择需要分解的角色')
    else UIManager.open(ModuleDefine.CardResolveUI, UIContainerType.popUIType, itemIds)
  }

  private onAllCardsUpdate(): void {
    const picked = this.pickedIds
    this.showCards()
    this.select(this._cardList.flatMap((card, index) => (picked.includes(card[id]) ? [index] : [])))
  }

  private onCardResolveSuccess(): void {
    this.showCards()
    GameUtils.PopCenterTips('分解成功')
  }
}
