/*
 * Leads the player through his drawn cards as a small state machine: ENTER while they fly in,
 * UNOPEN until a tap, OPENING_CARD while they turn, and OPEN_END, by way of SKIP_ANIMATION if he
 * cuts it short. onShow looks the cards up in the bag and fills the slots, onClickUI reads the
 * state to decide what a tap means, and update sets the hints from it. A single card is kept in
 * _oneCardItem, several in _cardItemList, and openCard tells the cases apart by whether that list
 * is empty.
 */
import type { Item } from '../../../common/inventory/Bag'
import { LotteryBoxLevel } from '../../../common/shop/MallConst'
import type { Message, MsgDef } from '../../../protocol/messages'
import { instantiate, type Prefab } from '../../engine/assets'
import type { Node } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import { AudioDefine } from '../../framework/AudioConst'
import { CCHelper } from '../../framework/CCHelper'
import { GameVars } from '../../framework/GameVars'
import { GuidePhase } from '../../framework/GuideConst'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIBase } from '../../framework/UIBase'
import { UIContainerType } from '../../framework/UIContainer'
import { UIEffectHelper } from '../../framework/UIEffectHelper'
import { UIManager } from '../../framework/UIManager'
import { BagData } from '../../inventory/BagData'
import { HeartBeat } from '../../net/HeartBeat'
import { textStyles } from '../../ui'
import { MallData } from '../MallData'
import { LotteryRewardItem } from './LotteryRewardItem'

type DrawResult = Message<typeof MsgDef.cl2gs.sc_role_lottery_ret>

declare module '../../framework/ModuleDefine' {
  interface ScreenData { LotteryRewardUI: DrawResult }
}

const CardState = {
  ENTER: 0,
  UNOPEN: 1,
  OPENING_CARD: 2,
  SKIP_ANIMATION: 3,
  OPEN_END: 4,
} as const

/** Seconds between two taps that skip. */
const DOUBLE_TAP = 0.5
/** Seconds until the cards that were skipped have turned. */
const SKIP_TIME = 0.5
/** The steps of the tutorial that open the cards and close the screen. */
const OPEN_STEP = 3
/**
 * Both steps must agree with those of the GuideMarks in LotteryReward.
 */
const CLOSE_STEP = 4

/** Shows the drawn cards from behind, and turns one after the other. */
export class LotteryCardRewardUI extends UIBase<DrawResult> {
  leftTimes!: Label
  qualityTxt!: Label
  rewardItemPrefab!: Prefab
  /** Holds the places of the cards: "0" for a single one, "1" to "10". */
  posNode!: Node
  skipTipsNode!: Node
  /** Dims all that lies below it, while elite cards turn. */
  veil!: Node
  /** Taps while the cards wait to be turned. */
  fingerNode!: Node
  closeHint!: Node
  /** The box that the cards come from, by its parts. */
  lid!: Sprite
  trunk!: Sprite
  private _data!: DrawResult
  private _cardState: number = CardState.ENTER
  private _oneCardItem: LotteryRewardItem | null = null
  /** By their places. */
  private readonly _cardItemList: LotteryRewardItem[] = []
  /** Server time. */
  private _lastClickTime = -1
  /**
   * A position in the order of turning, not a place; skipAnimation goes on from the one after it.
   */
  private _curPlayOpenIndex = 0
  private _isCanSkipAnimation = false
  /** The places in the order in which their cards turn: once around, and into the middle. */
  private readonly _orderList = [1, 2, 3, 7, 10, 9, 8, 4, 5, 6]

  override onShow(data: DrawResult): void {
    this._data = data
    GameVars.audio.playEffect(AudioDefine.EFFECT_CARD_LOTTERY)
    this.lid.frame = `shop/lid_${data.boxLevel}`
    this.trunk.frame = `shop/trunk_${data.boxLevel}`
    const cards = this.getCards()
    if (cards.length > 1) this.showCardList(cards)
    else this.showCard(cards[0])
    this.skipTipsNode.active = cards.length > 1
    UIEffectHelper.FadeInAndOut(this.skipTipsNode, 1, 100)
    this.showProtect()
    // Taps do nothing until this callback ends ENTER. The clip lasts 1.4 seconds and runs at speed
    // 2, so that takes about 0.7 seconds.
    CCHelper.PlayAnimation(this.posNode, 'Start', this, () => { this._cardState = CardState.UNOPEN }, 2)
  }

  override update(): void {
    this.fingerNode.active = this.isClosed && !GameVars.guideMgr.current
    this.closeHint.active = this.isOpened
    if (this.isOpened) this.skipTipsNode.active = false
  }

  private getCards(): Item[] {
    // Ids that the bag doesn't hold are dropped, so the result can be shorter than cardIDs, or
    // even empty.
    return this._data.cardIDs.map((id) => BagData.GetInstance().getItem(id)).filter((card) => card !== undefined)
  }

  private showProtect(): void {
    const { boxLevel, protectTimes } = this._data
    const mall = MallData.GetInstance()
    const span = boxLevel === LotteryBoxLevel.Limit ? mall.getLimitLotteryProtectTimes() : mall.getLotteryProtectTimes(boxLevel)
    // Stays at 1 or more: a span of 10 with 10 counted would give 0, and shows 1.
    this.leftTimes.text = String(Math.max(1, span - protectTimes))
    // The plain box has no elite cards.
    const isPlain = boxLevel === LotteryBoxLevel.Normal
    this.qualityTxt.text = isPlain ? '稀有' : '精英'
    this.qualityTxt.color = textStyles[isPlain ? 'rare' : 'elite'].color
  }

  showCard(card: Item | undefined): void {
    this._oneCardItem = card ? this.addCard(0, card) : null
    for (let place = 1; place <= 10; place++) this.slot(place).active = false
  }

  showCardList(cards: readonly Item[]): void {
    this.slot(0).active = false
    // Index 0 goes to place 1, so the list has a hole at 0 and its length is one more than the
    // number of cards. There are places for ten at most.
    cards.forEach((card, index) => { this._cardItemList[index + 1] = this.addCard(index + 1, card) })
  }

  private slot(place: number): Node {
    return this.posNode.child(String(place))!
  }

  private addCard(place: number, card: Item): LotteryRewardItem {
    const node = instantiate(this.rewardItemPrefab)
    this.slot(place).addChild(node)
    const item = node.get(LotteryRewardItem)!
    item.veil = this.veil
    item.init(card)
    return item
  }

  // The tutorial

  get isClosed(): boolean {
    return this._cardState === CardState.UNOPEN
  }

  get isOpened(): boolean {
    return this._cardState === CardState.OPEN_END
  }

  // Taps

  onClickUI(): void {
    const now = HeartBeat.GetInstance().serverTime
    if (this._cardState === CardState.UNOPEN) {
      this._lastClickTime = now
      this.openCard()
    } else if (this._cardState === CardState.OPENING_CARD && this._isCanSkipAnimation) {
      // The tap that began the turning counts as the first of the pair. A tap 0.4 seconds after it
      // skips; one after 0.7 seconds becomes the new first tap.
      if (now - this._lastClickTime <= DOUBLE_TAP) this.skipAnimation()
      else this._lastClickTime = now
    } else if (this._cardState === CardState.OPEN_END) this.leave()
  }

  openCard(): void {
    this._cardState = CardState.OPENING_CARD
    // A single card branches off before the tutorial moves on and before skipping is allowed, so
    // taps while it turns do nothing.
    if (!this._cardItemList.length) return this.playOpenOneAnimation()
    GameVars.guideMgr.onHandleGuideStep(GuidePhase.Lottery, OPEN_STEP)
    this._isCanSkipAnimation = true
    this.playOpenListAnimation(0)
  }

  playOpenOneAnimation(): void {
    const end = () => { this._cardState = CardState.OPEN_END }
    if (this._oneCardItem) this._oneCardItem.playOpenAnimation(end)
    else end()
  }

  /** Turns the card at this place of the order, and then all that follow. */
  playOpenListAnimation(position: number): void {
    // After a skip, the card that was turning still calls back. Without this check it would turn
    // the next card a second time.
    if (this._cardState !== CardState.OPENING_CARD) return
    const card = this.cardAt(position)
    if (!card) {
      this._cardState = CardState.OPEN_END
      return
    }
    this._curPlayOpenIndex = position
    card.playOpenAnimation(() => this.playOpenListAnimation(position + 1))
  }

  private cardAt(position: number): LotteryRewardItem | undefined {
    // Places without a card drop out, so positions have no gaps. With 8 cards the order is 1, 2,
    // 3, 7, 8, 4, 5, 6: position 4 is place 8, and position 8 gives undefined, which ends the
    // chain.
    return this._orderList.flatMap((place) => this._cardItemList[place] ?? [])[position]
  }

  skipAnimation(): void {
    this._cardState = CardState.SKIP_ANIMATION
    // The card at _curPlayOpenIndex is turning already, so this starts one later. The others get
    // no callback and turn together; the timer below ends the state in place of the chain.
    for (let position = this._curPlayOpenIndex + 1; position < this._orderList.length; position++) this.cardAt(position)?.playOpenAnimation()
    this.scheduleOnce(() => { this._cardState = CardState.OPEN_END }, SKIP_TIME)
  }

  private leave(): void {
    GameVars.guideMgr.onHandleGuideStep(GuidePhase.Lottery, CLOSE_STEP, true)
    this.closeSelf()
    UIManager.open(ModuleDefine.RewardUI, UIContainerType.popUIType, this.getCards())
  }
}
