/*
 * Runs the popup of one card: it holds the card, its config and the cards chosen to pay for an
 * advance, and hands them to the level-up and advance views. Touches open further popups or switch
 * tabs, while notifications about growth, reset and resolving lead back here. Most changes end in
 * showCard, which reads the card from the bag again and redraws everything from it. Replies about
 * another card are told apart by item id.
 */
import type { Item } from '../../../common/inventory/Bag'
import { BagItemIdx } from '../../../common/inventory/BagConst'
import { type CardConfig, configOfCard, costCardCount } from '../../../common/inventory/CardRules'
import type { Message, MsgDef } from '../../../protocol/messages'
import type { Node, Point } from '../../engine/Node'
import type { Label } from '../../engine/visuals'
import { AppFacade } from '../../framework/AppFacade'
import { GameUtils } from '../../framework/GameUtils'
import { GameVars } from '../../framework/GameVars'
import { GuidePhase } from '../../framework/GuideConst'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIBase } from '../../framework/UIBase'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { BagData } from '../../inventory/BagData'
import { BagNotification } from '../../inventory/BagNotification'
import { Card } from '../../inventory/Card'
import { CardData } from '../../inventory/CardData'
import { CardNotification } from '../../inventory/CardNotification'
import type { TabRow } from '../../ui'
import type { CardAdvancedView } from '../advance/CardAdvancedView'
import type { CardSkillTips } from '../details/CardSkillTips'
import type { LevelUpResult } from '../results/CardLevelUpSuccessUI'
import type { CardLevelUpView } from './CardLevelUpView'

/**
 * Taken from the message definitions, so a changed field there shows up as a type error in the
 * handlers below.
 */
type QualityUpReply = Message<typeof MsgDef.cl2gs.sc_role_card_quality_up_ret>
type ResetReply = Message<typeof MsgDef.cl2gs.sc_role_card_reset_ret>
type ResolveReply = Message<typeof MsgDef.cl2gs.sc_role_card_resolve_ret>

const { popUIType } = UIContainerType
const LEVEL_UP_TAB = 0
const ADVANCED_TAB = 1
/** Seconds in which the card is seen to rise, before that is celebrated. */
const FLASH_TIME = 0.35
/** Seconds in which a new level is celebrated. */
const CHEER_TIME = 0.9

declare module '../../framework/ModuleDefine' {
  // Merged into the shared interface: it ties this screen's name to the data it is opened with, a
  // bag item.
  interface ScreenData { CardInfoUI: Item }
}

/** One of the player's cards, and everything that makes it grow. */
export class CardInfoUI extends UIBase<Item> {
  nameTxt!: Label
  tabs!: TabRow
  levelUpView!: CardLevelUpView
  advancedView!: CardAdvancedView
  skillTips!: CardSkillTips
  resetButtonNode!: Node
  private card!: Item
  private config!: CardConfig
  /** The cards that the player has chosen to spend. */
  private costCardIds: readonly number[] = []

  protected override readonly reactions = {
    [CardNotification.ON_CLICK_CARD_INFO_SKILL_ITEM]: this.onClickSkillItem,
    [CardNotification.ON_CARD_LEVEL_UP_SUCCESS]: this.onCardLevelUpSuccess,
    [CardNotification.ON_CARD_QUALITY_UP_SUCCESS]: this.onCardQualityUpSuccess,
    [CardNotification.ON_CARD_RESET_SUCCESS]: this.onCardResetSuccess,
    [CardNotification.ON_CARD_RESOLVE_SUCCESS]: this.onCardResolveSuccess,
    [CardNotification.ON_CLICK_SELECT_COST_CARD]: this.onClickSelectCostCard,
    [CardNotification.UPDATE_SELECT_COST_CARD_LIST]: this.updaetCostCardList,
    [BagNotification.ON_ALL_CARDS_UPDATE]: this.onAllCardsUpdate,
  }

  override onShow(card?: Item): void {
    // Without a card the popup keeps the one it had, together with its tab and chosen cards.
    if (!card) return
    this.card = card
    // Emptied before showCard, which passes the list on to the advance view; a choice made for the
    // previous card must not carry over.
    this.costCardIds = []
    this.skillTips.onClickCloseTips()
    this.onSwitchTab(LEVEL_UP_TAB)
    this.showCard()
    // Comes after showCard, which is what sets the config for this card.
    this.nameTxt.text = this.config.name
  }

  override onClose(): void {
    GameVars.guideMgr.onHandleGuideStep(GuidePhase.Card_Up, 10)
    // Closing counts as having looked at the card, and the record is written before the
    // notifications that make others refresh.
    CardData.GetInstance().updateRedPointRecordById(this.card[BagItemIdx.id], true)
    AppFacade.ins.sendNotification(CardNotification.ON_CARD_INFO_UI_CLOSE)
    AppFacade.ins.sendNotification(CardNotification.ON_FIGHT_CARD_RED_POINT_UPDATE)
    // What stands over this card: the cheers for a new level, and the choice of what it costs to advance.
    UIManager.close(ModuleDefine.CardLevelUpSuccessUI, false)
    UIManager.close(ModuleDefine.CardInfoSelectCostCardUI, false)
  }

  /** As the bag has it now. */
  private showCard(): void {
    // Bag items may have been replaced since the last drawing, so the card is looked up by id. If
    // it is gone, the last known copy is kept and the popup can still draw.
    this.card = BagData.GetInstance().getItem(this.card[BagItemIdx.id]) ?? this.card
    this.config = configOfCard(this.card) ?? this.config
    this.levelUpView.init(this.card)
    this.advancedView.init(this.card, this.costCardIds)
    // A card at level 1 has nothing to reset.
    this.resetButtonNode.active = this.config.level > 1
    // A highest quality of 1, or none given, means the card cannot advance; its second tab is then
    // hidden.
    const canAdvance = (this.config.max_quality ?? 1) > 1
    this.tabs.tabs[ADVANCED_TAB].node.active = canAdvance
    // The dots repeat the red points of the two views, so this must follow their init. They help
    // to choose between tabs, and with a single tab neither is shown.
    this.tabs.redDots[LEVEL_UP_TAB].active = canAdvance && this.levelUpView.redPoint.active
    this.tabs.redDots[ADVANCED_TAB].active = canAdvance && this.advancedView.redPoint.active
  }

  // What the player touches

  onClickTab(index: number): void {
    // The tutorial step is reported on a real tap only; onShow switches tabs through onSwitchTab
    // and leaves the guide alone.
    if (index === ADVANCED_TAB) GameVars.guideMgr.onHandleGuideStep(GuidePhase.Card_Up, 4)
    this.onSwitchTab(index)
  }

  private onSwitchTab(index: number): void {
    // Marks the tab and shows its view; the two views share the same space, so one is hidden
    // whenever the other appears.
    this.tabs.select(index)
    this.levelUpView.node.active = index === LEVEL_UP_TAB
    this.advancedView.node.active = index === ADVANCED_TAB
  }

  /** Offers what the advance may cost. */
  private onClickSelectCostCard(): void {
    GameVars.guideMgr.onHandleGuideStep(GuidePhase.Card_Up, 5)
    // The current choice goes along, so the popup can start from what was picked before. The
    // answer comes back as UPDATE_SELECT_COST_CARD_LIST.
    UIManager.open(ModuleDefine.CardInfoSelectCostCardUI, popUIType, {
      cardType: this.config.type,
      cardList: Card.GetCostCardList(this.card),
      count: costCardCount(this.config.quality),
      selectCardList: this.costCardIds,
    })
  }

  private updaetCostCardList(itemIds: readonly number[]): void {
    // Kept here as well as in the view, because every showCard hands the list to the advance view
    // again.
    this.costCardIds = itemIds
    this.advancedView.updateSelectCard(itemIds)
  }

  onClickResetCard(): void {
    UIManager.open(ModuleDefine.CardResetUI, popUIType, this.card[BagItemIdx.id])
  }

  onClickResolveCard(): void {
    const itemId = this.card[BagItemIdx.id]
    // A card in the wanted formation is refused here with a hint, before the resolve popup opens.
    if (CardData.GetInstance().getWantedFightCardList().includes(itemId)) GameUtils.PopCenterTips('出战中卡牌不可进行分解')
    else UIManager.open(ModuleDefine.CardResolveUI, popUIType, [itemId])
  }

  private onClickSkillItem({ id, position }: { id: number; position: Point }): void {
    // The config gives the bubble the card's present level, from which it works out the level of
    // the skill.
    this.skillTips.init(id, position, this.config)
  }

  // What the server tells

  private onAllCardsUpdate(): void {
    const bag = BagData.GetInstance()
    // The card itself may have been resolved or spent; there is then nothing left to show.
    if (!bag.getItem(this.card[BagItemIdx.id])) return this.closeSelf()
    // Chosen cards that left the bag are dropped before the redraw: [11, 12, 13] becomes [11, 13]
    // once 12 is gone.
    this.costCardIds = this.costCardIds.filter((itemId) => bag.getItem(itemId))
    this.showCard()
  }

  private onCardLevelUpSuccess(itemId: number): void {
    if (itemId !== this.card[BagItemIdx.id]) return
    // Must be taken before showCard replaces the config. Going from level 4 to 5, this keeps 4 and
    // this.config then holds 5, and the success popup gets both.
    const lastLevelConfig = this.config
    this.showCard()
    // Nothing is taught where no touch counts: the first new level is seen before the next lesson covers it.
    if (this.levelUpView.isLesson) this.ignoreTouches(CHEER_TIME)
    this.levelUpView.cheer()
    const result: LevelUpResult = { lastLevelConfig, curLevelConfig: this.config }
    UIManager.open(ModuleDefine.CardLevelUpSuccessUI, popUIType, result)
  }

  private onCardQualityUpSuccess(reply: QualityUpReply): void {
    const celebrate = () => UIManager.open(ModuleDefine.CardQualityUpSuccessUI, popUIType, reply)
    // Another card was advanced, so nothing here flies or flashes and the success popup opens at
    // once.
    if (reply.itemID !== this.card[BagItemIdx.id]) return celebrate()
    this.costCardIds = []
    // On a slow line the player may be choosing again: what is offered there is spent, and no longer wanted.
    UIManager.close(ModuleDefine.CardInfoSelectCostCardUI, false)
    // Starts the flight of the spent cards and returns how many seconds it takes; the steps below
    // are timed by it.
    const time = this.advancedView.spendCards()
    // Touches are blocked slightly beyond the celebration. With a flight of 0.5 seconds, the card
    // is redrawn and flashes at 0.5, the popup opens at 0.85 and touches count again at 0.95.
    this.ignoreTouches(time + FLASH_TIME + 0.1)
    // Waits for the flight to end, so that this redraw and the flash fall together.
    this.scheduleOnce(() => {
      this.showCard()
      this.advancedView.flash()
    }, time)
    this.scheduleOnce(celebrate, time + FLASH_TIME)
  }

  private onCardResetSuccess({ itemID }: ResetReply): void {
    // The popup stays open after a reset and shows the card at its new level.
    if (itemID === this.card[BagItemIdx.id]) this.showCard()
  }

  private onCardResolveSuccess({ itemIDs }: ResolveReply): void {
    // One reply can name several cards; the popup closes if its own is among them.
    if (itemIDs.includes(this.card[BagItemIdx.id])) this.closeSelf()
  }
}
