/*
 * Keeps the choice of cards to be spent on an advance as indexes into the shown list, and turns
 * them into item ids when the choice leaves the screen. onShow must run first: it stores the data,
 * derives the selection from the ids handed in and settles which of the two list views is used
 * from then on. Later picks arrive as notifications and change the selection, which is then pushed
 * to that list view. Confirming sends the ids and closes the screen.
 */
import { BagItemIdx, type ItemRecord } from '../../../common/inventory/BagConst'
import { CardType } from '../../../common/inventory/CardConst'
import type { Node } from '../../engine/Node'
import { AppFacade } from '../../framework/AppFacade'
import { GameVars } from '../../framework/GameVars'
import { GuidePhase } from '../../framework/GuideConst'
import { UIBase } from '../../framework/UIBase'
import { UIEffectHelper } from '../../framework/UIEffectHelper'
import { BagData } from '../../inventory/BagData'
import { BagNotification } from '../../inventory/BagNotification'
import { CardNotification } from '../../inventory/CardNotification'
import type { SelectCardListView } from '../picks/SelectCardListView'

export interface AdvancedSelectData {
  /** What kind of card is to be advanced. */
  readonly cardType: CardType
  readonly cardList: readonly ItemRecord[]
  /** How many of them it takes. */
  readonly count: number
  /** Item ids that were chosen before. */
  readonly selectCardList: readonly number[]
}

declare module '../../framework/ModuleDefine' {
  interface ScreenData { CardInfoSelectCostCardUI: AdvancedSelectData }
}

/** The player chooses which cards an advance shall cost. */
export class CardAdvancedSelectUI extends UIBase<AdvancedSelectData> {
  roleCardListView!: SelectCardListView
  heroCardListView!: SelectCardListView
  /** Stands in the place of an empty list. */
  tipsNode!: Node
  private data!: AdvancedSelectData
  /** Places in the list, in the order in which they were picked. */
  private selected: readonly number[] = []
  private listView!: SelectCardListView

  /**
   * The methods are handed over unbound, yet they use the screen's fields, so they must be called
   * with this screen as their receiver.
   */
  protected override readonly reactions = {
    [CardNotification.ON_CLICK_SELECT_CARD_ITEM]: this.onSelectItem,
    [BagNotification.ON_ALL_CARDS_UPDATE]: this.onAllCardsUpdate,
  }

  override onShow(data?: AdvancedSelectData): void {
    if (!data) return
    this.data = data
    const { cardList } = data
    // Ids that are missing from the list drop out here, and the indexes come in list order,
    // whatever order the ids had.
    this.selected = cardList.flatMap((card, index) => (data.selectCardList.includes(card[BagItemIdx.id]) ? [index] : []))
    const isHero = data.cardType === CardType.Hero
    this.listView = isHero ? this.heroCardListView : this.roleCardListView
    this.heroCardListView.node.active = isHero
    this.roleCardListView.node.active = !isHero
    this.listView.updateShowItem(cardList)
    this.listView.updateSelectIndexList(this.selected)
    this.tipsNode.active = cardList.length === 0
    if (this.tipsNode.active) UIEffectHelper.FadeInAndOut(this.tipsNode)
  }

  /** Beyond what is needed, the first one picked makes room. */
  private onSelectItem(index: number): void {
    // Picking a chosen card again removes it. Otherwise the newest goes last and the oldest falls
    // off: with a count of 2 and [0, 3] selected, picking 5 gives [0, 3, 5], cut to [3, 5].
    this.selected = this.selected.includes(index)
      ? this.selected.filter((picked) => picked !== index)
      : [...this.selected, index].slice(-this.data.count)
    this.listView.updateSelectIndexList(this.selected)
  }

  private get selectedIds(): number[] {
    return this.selected.map((index) => this.data.cardList[index][BagItemIdx.id])
  }

  private onAllCardsUpdate(): void {
    // Cards that left the bag are dropped, which shifts the indexes, so the selection is carried
    // over as ids. With ids 11, 12, 13 and index 2 chosen, losing 11 leaves 12, 13 and index 1.
    const cardList = this.data.cardList.map((card) => BagData.GetInstance().getItem(card[BagItemIdx.id])).filter((card) => card !== undefined)
    this.onShow({ ...this.data, cardList, selectCardList: this.selectedIds })
  }

  /** Whether enough cards are picked. */
  get isComplete(): boolean {
    return this.selected.length >= this.data.count
  }

  onClickSure(): void {
    GameVars.guideMgr.onHandleGuideStep(GuidePhase.Card_Up, 7)
    // A choice of fewer cards than needed, even an empty one, is sent as well.
    AppFacade.ins.sendNotification(CardNotification.UPDATE_SELECT_COST_CARD_LIST, this.selectedIds)
    this.closeSelf()
  }
}
