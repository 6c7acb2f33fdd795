import type { Item } from '../../../common/inventory/Bag'
import { BagItemIdx } from '../../../common/inventory/BagConst'
import { type CardConfig, configOfCard, levelCap, levelUpCost } from '../../../common/inventory/CardRules'
import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import type { ProgressBar } from '../../engine/ProgressBar'
import { listenTouch } from '../../engine/touch'
import type { Label } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import { GameVars } from '../../framework/GameVars'
import { GuidePhase } from '../../framework/GuideConst'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import { Card } from '../../inventory/Card'
import { CardNetMsg } from '../../inventory/CardNetMsg'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import { GameNetWork } from '../../net/GameNetWork'
import { dressButton, SoundButton } from '../../ui'
import type { CardDetailsView } from '../details/CardDetailsView'
import { CardCostItem } from './CardCostItem'

/** Seconds until a resting finger begins to repeat, and between two repeats. */
const HOLD_TIME = 0.5
const REPEAT_TIME = 0.2
/** Levels that a player may ask for before he sees the first of them: on a slow line he would pay for far more than he wants. */
const MOST_UNSEEN = 4
/** The step of the tutorial that is done here, or cannot be. */
const LEVEL_UP_STEP = 3

/** The tab on which a card rises in level: by a tap, or again and again while the finger rests on the button. */
export class CardLevelUpView extends Component {
  cardDetailsView!: CardDetailsView
  costLayoutList!: CustomLayout<Item>
  levelUpBtnText!: Label
  levelUpButtonNode!: Node
  /** Below the button: that it can be held. */
  hintNode!: Node
  redPoint!: Node
  /** How far the card is on the way to the highest level of its quality. */
  levelBar!: ProgressBar
  levelTxt!: Label
  /** What is paid flies through it. */
  flightNode!: Node
  private card!: Item

  override onEnable(): void {
    this.untilDisabled(listenTouch(this.levelUpButtonNode, {
      // A beginner is asked for one level: on a slow line he would pay for many before he sees the first.
      start: () => { if (!this.isLesson) this.scheduleOnce(this.longPressHandler, HOLD_TIME) },
      end: () => this.endPress(),
      cancel: () => this.endPress(),
    }))
  }

  override onDisable(): void {
    this.endPress()
  }

  init(card: Item): void {
    this.card = card
    const config = configOfCard(card)
    if (!config) return
    this.cardDetailsView.init(config)
    this.showLevel(config.level, levelCap(config))
    const isMax = Card.CheckCardLevelMax(config)
    this.costLayoutList.node.active = this.hintNode.active = !isMax
    if (!isMax) this.costLayoutList.setDataList(levelUpCost(config.level))
    this.levelUpBtnText.text = isMax ? '已满级' : '升 级'
    dressButton(this.levelUpButtonNode.get(SoundButton)!, isMax ? 'disabled' : 'primary')
    this.redPoint.active = Card.CheckShowCardLevelUpRedPoint(card)
  }

  private showLevel(level: number, cap: number): void {
    this.levelTxt.text = `等级  ${level}/${cap}`
    this.levelBar.progress = cap > 0 ? level / cap : 0
  }

  /** The card has just risen. */
  cheer(): void {
    this.endLesson()
    this.cardDetailsView.cheer()
  }

  /** Whether the tutorial has still to teach this button. */
  get isLesson(): boolean {
    const { guideMgr } = GameVars
    return guideMgr.checkShowGuide(GuidePhase.Card_Up) && !guideMgr.checkStepDone(GuidePhase.Card_Up, LEVEL_UP_STEP)
  }

  /** Once: a late answer must not lead back from the lessons that have followed. */
  private endLesson(): void {
    if (this.isLesson) GameVars.guideMgr.onHandleGuideStep(GuidePhase.Card_Up, LEVEL_UP_STEP)
  }

  onClickLevelUp(): void {
    this.sendLevelUpReq()
  }

  private readonly longPressHandler = (): void => {
    // A finger that came down too soon pays for nothing, however long it rests.
    if (this.levelUpButtonNode.get(SoundButton)!.isPressed) this.schedule(this.sendLevelUpReq, REPEAT_TIME)
  }

  private endPress(): void {
    this.unschedule(this.longPressHandler)
    this.unschedule(this.sendLevelUpReq)
  }

  private readonly sendLevelUpReq = (): void => {
    const config = configOfCard(this.card)
    if (!config || !this.checkCanLevelUp(config)) {
      this.endLesson()
      // A resting finger need not be told again and again.
      this.endPress()
      return
    }
    const netMsg = CardNetMsg.GetInstance()
    const itemId = this.card[BagItemIdx.id]
    const unseen = netMsg.countOpenLevels(itemId)
    const costs = Array.from({ length: unseen + 1 }, (_, level) => levelUpCost(config.level + level)).flat()
    // A resting finger goes on with the next answer.
    if (unseen >= MOST_UNSEEN) return GameNetWork.GetInstance().tellSlowLine()
    if (unseen >= levelCap(config) - config.level || !ItemGlobal.CheckCost(costs)) return
    GameVars.guideMgr.waitToNext()
    if (netMsg.sendCardLevelUpReq(itemId)) this.spendCosts()
    else this.endPress()
  }

  /** Tells the player what is in the way. */
  private checkCanLevelUp(config: CardConfig): boolean {
    if (Card.CheckCardLevelMax(config)) {
      GameUtils.PopCenterTips(`${config.name}已达到等级上限`)
      return false
    }
    if (config.level >= levelCap(config)) {
      GameUtils.PopCenterTips(`${config.name}已达到当前品质等级上限，请先进阶`)
      return false
    }
    return ItemGlobal.CheckCost(levelUpCost(config.level), true)
  }

  private spendCosts(): void {
    const target = this.cardDetailsView.cardRootNode.toWorld()
    for (const cell of this.costLayoutList.rootNode.children) {
      if (cell.active) cell.get(CardCostItem)?.spend(this.flightNode, target)
    }
  }
}
