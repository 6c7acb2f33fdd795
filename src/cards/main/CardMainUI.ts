import type { Item } from '../../../common/inventory/Bag'
import { BagItemIdx, BagType, type ItemRecord } from '../../../common/inventory/BagConst'
import type { Node } from '../../engine/Node'
import type { Label } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import { ModuleDefine, type ScreenEntry } from '../../framework/ModuleDefine'
import { UIOpenState } from '../../framework/UIBase'
import { UIContainerType } from '../../framework/UIContainer'
import { UIEffectHelper } from '../../framework/UIEffectHelper'
import { UIManager } from '../../framework/UIManager'
import { HallModuleIndex } from '../../hall/HallConst'
import { HallSceneTypeUI } from '../../hall/HallSceneTypeUI'
import { BagData } from '../../inventory/BagData'
import { BagNotification } from '../../inventory/BagNotification'
import { CardData, EMPTY_SLOT } from '../../inventory/CardData'
import { CardNetMsg } from '../../inventory/CardNetMsg'
import { CardNotification } from '../../inventory/CardNotification'
import { CardBooksData } from '../books/CardBooksData'
import { CardCollectionData } from '../CardCollectionData'
import type { CardFightGroupView } from './CardFightGroupView'
import type { CardListView } from './CardListView'

const { type_id, id } = BagItemIdx
const { popUIType } = UIContainerType
const HERO_SLOT = 0

/** While one of these lies over the tab, changes of cards wait: until it begins to fade, and lets the tab be seen. */
const coveringScreens = [ModuleDefine.CardInfoUI, ModuleDefine.CardResolveListUI]

function isCovering(entry: ScreenEntry): boolean {
  const state = UIManager.getScreen(entry)?.getUIOpenState()
  return state === UIOpenState.ENTER_ANIMA || state === UIOpenState.SHOW
}

/** The tab of the cards: the four roles that fight, and all that could take their place. */
export class CardMainUI extends HallSceneTypeUI {
  booksRedPoint!: Node
  fightGroupView!: CardFightGroupView
  roleListView!: CardListView
  /** Stands in the place of an empty list. */
  cardTipsText!: Label
  cardNumTxt!: Label
  /** The formation as the player edits it: five item ids, the hero's first. */
  private formation: readonly number[] = []
  /** The card that waits for the place of another one. */
  private replacingCard: Item | null = null
  private areCardsOld = false
  private areRedPointsOld = false

  protected override readonly reactions = {
    [CardNotification.HIDE_ALL_CARD_OPERATE_VIEW]: () => this.roleListView.hideOperateView(),
    [CardNotification.ON_CLICK_ROLE_CARD_LIST_ITEM]: this.onClickRoleListItem,
    [CardNotification.ON_CLICK_ROLE_CARD_LIST_ITEM_USE]: this.onClickUseRoleCardItem,
    [CardNotification.ON_CLICK_HERO_CARD_LIST_ITEM_USE]: (card: Item) => this.putIntoSlot(HERO_SLOT, card[id]),
    [CardNotification.ON_CLICK_FIGHT_GROUP_ROLE_CARD_ITEM]: this.onClickFightGroupRoleCard,
    [CardNotification.ON_CLICK_FIGHT_CARD_ITEM_REMOVE]: (card: Item) => this.putIntoSlot(this.formation.indexOf(card[id]), EMPTY_SLOT),
    [CardNotification.CANCEL_CARD_REPLACE_STATUS]: this.cancelReplacing,
    [CardNotification.ON_FIGHT_CARD_LIST_UPDATE]: this.onFightCardListUpdate,
    [CardNotification.ON_CARD_INFO_UI_CLOSE]: () => { this.areRedPointsOld = true },
    [CardNotification.ON_CARD_RESET_SUCCESS]: () => GameUtils.PopCenterTips('重置成功'),
    [CardNotification.ON_CARD_RESOLVE_SUCCESS]: () => GameUtils.PopCenterTips('分解成功'),
    [CardNotification.ON_CARD_COLLECTION_AWARD_RET]: this.setBooksRedPoint,
    [CardNotification.ON_CARD_BOOKS_AWARD_RET]: this.setBooksRedPoint,
    [CardNotification.ON_CARD_BOOKS_UPDATE_ALL]: this.setBooksRedPoint,
    [CardNotification.ON_CARD_BOOKS_UPDATE_ONE]: this.setBooksRedPoint,
    [CardNotification.ON_CARD_COLLECTION_DATA]: this.setBooksRedPoint,
    [BagNotification.ON_BAG_ITEMS_UPDATE]: this.onBagItemsUpdate,
  }

  override onLoad(): void {
    UIEffectHelper.FadeInAndOut(this.cardTipsText.node)
  }

  override onShow(): void {
    this.showEnterAnimation(HallModuleIndex.Card)
    this.showCards()
    this.roleListView.scrollView.scrollToTop()
    this.cardTipsText.node.active = this.getSpareCards().length === 0
    this.setBooksRedPoint()
  }

  override onModuleUIEnter(): void {
  }

  // News

  private onBagItemsUpdate({ bagType }: { bagType: number }): void {
    this.areRedPointsOld = true
    if (bagType === BagType.TYPE_CARD) this.areCardsOld = true
  }

  /** Mostly what is shown already: then the list stays as it is, with what is open in it. */
  private onFightCardListUpdate(): void {
    const formation = CardData.GetInstance().getFightCardList()
    if (formation.join() === this.formation.join()) this.showSlots(formation)
    else this.areCardsOld = true
  }

  /** News often come in swarms: they are shown once a frame. */
  override update(): void {
    if (this.areRedPointsOld) {
      this.areRedPointsOld = false
      this.fightGroupView.showRedPoint()
      this.setBooksRedPoint()
    }
    if (this.areCardsOld && !coveringScreens.some(isCovering)) this.showCards()
  }

  private setBooksRedPoint(): void {
    this.booksRedPoint.active = CardBooksData.GetInstance().getRedPoint() || CardCollectionData.GetInstance().getRedPoint()
  }

  /** Everything as the server has it, or will have it. */
  private showCards(): void {
    this.areCardsOld = false
    const bag = BagData.GetInstance()
    this.showFormation(CardData.GetInstance().getWantedFightCardList())
    this.cardNumTxt.text = `${bag.getCardTotalCurNum()}/${bag.getBagSizeBuyType(BagType.TYPE_CARD)}`
  }

  private showSlots(formation: readonly number[]): void {
    this.formation = formation
    CardData.GetInstance().setTempFightCardList(formation)
    this.fightGroupView.init(formation)
  }

  private showFormation(formation: readonly number[]): void {
    this.showSlots(formation)
    const cards = this.getSpareCards()
    this.roleListView.updateShowItem(cards)
    if (cards.length > 0) this.cardTipsText.node.active = false
    // The one that waits for a place may have become materials.
    if (!cards.some((card) => card[id] === this.replacingCard?.[id])) this.cancelReplacing()
  }

  private getSpareCards(): ItemRecord[] {
    return CardData.GetInstance().getRoleShowCardList(this.formation)
  }

  // Editing the formation

  /** Only a whole formation is sent, and shown if it could be; with an empty slot, nobody can leave for a fight. */
  private putIntoSlot(slot: number, itemId: number): void {
    if (slot < 0) return
    const formation = this.formation.map((known, index) => (index === slot ? itemId : known))
    if (formation.includes(EMPTY_SLOT) || CardNetMsg.GetInstance().sendSetFormationCard(formation)) this.showFormation(formation)
  }

  /** Fills an empty slot, or asks whose place the card shall take. */
  private onClickUseRoleCardItem(card: Item): void {
    const slot = this.formation.indexOf(EMPTY_SLOT, HERO_SLOT + 1)
    if (slot < 0) {
      this.replacingCard = card
      this.fightGroupView.showReplaceTips()
    } else if (this.checkIsNewType(card)) {
      this.putIntoSlot(slot, card[id])
    }
  }

  private onClickFightGroupRoleCard({ item }: { item: Item }): void {
    const card = this.replacingCard
    if (card && this.checkIsNewType(card, item)) this.putIntoSlot(this.formation.indexOf(item[id]), card[id])
    this.roleListView.hideOperateView()
    this.cancelReplacing()
  }

  /** No two fighters of a formation are of the same type; the one that leaves does not count. */
  private checkIsNewType(card: Item, leaving?: Item): boolean {
    const others = this.formation.filter((itemId) => itemId !== leaving?.[id]).map((itemId) => BagData.GetInstance().getItem(itemId))
    const isNew = others.every((other) => other?.[type_id] !== card[type_id])
    if (!isNew) GameUtils.PopCenterTips('无法上阵相同角色，请更换其他角色。')
    return isNew
  }

  private cancelReplacing(): void {
    this.replacingCard = null
    this.fightGroupView.hideReplaceTips()
  }

  // What the player touches

  private onClickRoleListItem(index: number): void {
    this.roleListView.hideOperateView(index)
    this.roleListView.revealActions(index)
    this.cancelReplacing()
  }

  /** A tap beside everything. */
  onClickView(): void {
    this.roleListView.hideOperateView()
    this.cancelReplacing()
  }

  onClickCardBooks(): void {
    UIManager.open(ModuleDefine.CardBooksUI, popUIType)
  }

  onClickCardResolve(): void {
    UIManager.open(ModuleDefine.CardResolveListUI, popUIType)
  }
}
