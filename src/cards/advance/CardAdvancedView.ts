import type { Item } from '../../../common/inventory/Bag'
import { BagItemIdx } from '../../../common/inventory/BagConst'
import { CardType } from '../../../common/inventory/CardConst'
import { type CardConfig, configOfCard, costCardRule, isMaxQuality, qualityUpRow } from '../../../common/inventory/CardRules'
import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import type { Label } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import { GameVars } from '../../framework/GameVars'
import { GuidePhase } from '../../framework/GuideConst'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import type { ListView } from '../../framework/lists/ListView'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { BagData } from '../../inventory/BagData'
import { Card } from '../../inventory/Card'
import { CardNetMsg } from '../../inventory/CardNetMsg'
import { FaceSlot } from '../../inventory/faces/FaceSlot'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import { dressButton, type SoundButton } from '../../ui'
import type { CardProp } from '../details/CardInfoPropItem'
import { playBurst } from '../results/Burst'
import { propsOfQuality } from '../results/CardQualityUpPropItem'
import { CostCardItem, type CostCardSlot, SPEND_TIME } from './CostCardItem'

const NO_CARD = -1

/** Seconds between two spent cards. */
const PAUSE = 0.1
/** Where things stand while the card can still rise, and when it alone is to be admired. */
const places = {
  rising: { stage: { y: 306, height: 330 }, props: 43, card: { x: -195, scale: 1.05 }, light: 160 },
  finished: { stage: { y: 206, height: 530 }, props: -157, card: { x: 0, scale: 2 }, light: 0 },
} as const

/** The tab on which a card rises in quality, at the cost of items and of other cards. */
export class CardAdvancedView extends Component {
  /** The faces stand on it. */
  stageNode!: Node
  /** The part of it that light can fill. */
  skyNode!: Node
  /** Behind the better face. */
  lightNode!: Node
  preCardRootNode!: Node
  /** Between the two faces. */
  cardArrowNode!: Node
  nextCardViewNode!: Node
  nextCardRootNode!: Node
  propsListView!: ListView<CardProp>
  /** Around the properties. */
  propsNode!: Node
  /** Everything that the advance costs. */
  selectCardViewNode!: Node
  roleSelectCardList!: ListView<CostCardSlot>
  heroSelectCardList!: ListView<CostCardSlot>
  costLayoutList!: CustomLayout<Item>
  qualityUpButton!: SoundButton
  qualityUpBtnText!: Label
  redPoint!: Node
  /** Over the card that takes in the spent ones. */
  burstNode!: Node
  private card!: Item
  private config!: CardConfig
  private slots: readonly CostCardSlot[] = []
  private readonly preFace = new FaceSlot()
  private readonly nextFace = new FaceSlot()

  /** With the cards that the player has chosen to be spent. */
  init(card: Item, selectedIds: readonly number[]): void {
    const config = configOfCard(card)
    if (!config) return
    this.card = card
    this.config = config
    const next = Card.GetCardNextQualityConfig(config)
    const canRise = next !== null
    for (const node of [this.cardArrowNode, this.nextCardViewNode, this.selectCardViewNode, this.costLayoutList.node]) node.active = canRise
    this.placeAll(canRise ? places.rising : places.finished)
    this.qualityUpBtnText.text = canRise ? '进 阶' : '已满阶'
    dressButton(this.qualityUpButton, canRise ? 'primary' : 'disabled')
    this.redPoint.active = Card.CheckShowCardQualityUpRedPoint(card)
    this.preFace.show(this.preCardRootNode, config)
    if (next) this.nextFace.show(this.nextCardRootNode, next)
    if (canRise) this.costLayoutList.setDataList(qualityUpRow(config.quality).cost)
    this.updateSelectCard(selectedIds)
    this.propsListView.setDataList(propsOfQuality(config, next))
  }

  private placeAll({ stage, props, card, light }: (typeof places)[keyof typeof places]): void {
    Object.assign(this.stageNode, stage)
    this.skyNode.height = stage.height - 16
    Object.assign(this.preCardRootNode, card)
    this.burstNode.setPosition(card.x, stage.y)
    this.lightNode.x = light
    this.propsNode.y = props
  }

  /** The player has chosen cards to be spent. */
  updateSelectCard(itemIds: readonly number[]): void {
    const { config } = this
    const { count, quality, isSameType } = costCardRule(config.quality)
    this.slots = Array.from({ length: count }, (_, index) => ({ selectId: itemIds[index] ?? NO_CARD, quality, config, isSameType }))
    const isHero = config.type === CardType.Hero
    this.heroSelectCardList.node.active = isHero
    this.roleSelectCardList.node.active = !isHero
    this.slotList.setDataList(this.slots)
  }

  private get slotList(): ListView<CostCardSlot> {
    return this.config.type === CardType.Hero ? this.heroSelectCardList : this.roleSelectCardList
  }

  onClickAdvanced(): void {
    GameVars.guideMgr.waitToNext()
    const { config } = this
    if (isMaxQuality(config)) GameUtils.PopCenterTips(`${config.name}已达到品质上限`)
    else if (!ItemGlobal.CheckCost(qualityUpRow(config.quality).cost, true)) return
    else if (!this.isPaid) GameUtils.PopCenterTips('请选择消耗的卡牌')
    else this.confirmLoss()
  }

  /** Levels of a spent card are gone, while resolving it would give them back. */
  private confirmLoss(): void {
    const hasLevels = this.selectedIds.some((itemId) => (BagData.GetInstance().getItem(itemId)?.[BagItemIdx.level] ?? 1) > 1)
    if (!hasLevels) {
      this.sendQualityUp()
      return
    }
    UIManager.open(ModuleDefine.CommonTipsUI, UIContainerType.topPopUIType, {
      tipsTxt: '所选卡牌已升级，进阶后其升级消耗不会返还，是否继续？',
      sureCallback: () => { if (this.isValid) this.sendQualityUp() },
    })
  }

  private get selectedIds(): number[] {
    return this.slots.map(({ selectId }) => selectId)
  }

  private sendQualityUp(): void {
    CardNetMsg.GetInstance().sendCardQualityUpReq(this.card[BagItemIdx.id], this.selectedIds)
  }

  /** Whether the player has all that the next quality costs. */
  get isAffordable(): boolean {
    return this.redPoint.active
  }

  get isPaid(): boolean {
    return this.slots.every(({ selectId }) => selectId !== NO_CARD)
  }

  /** The spent cards fly into the card that has risen. Answers in how many seconds all are there. */
  spendCards(): number {
    GameVars.guideMgr.onHandleGuideStep(GuidePhase.Card_Up, 8, true)
    if (!this.node.live) return 0
    const target = this.preCardRootNode.toWorld()
    const spent = this.slotList.rootNode.children.flatMap((node) => node.get(CostCardItem) ?? []).filter(({ cardNode }) => cardNode.active)
    spent.forEach((slot, index) => slot.spend(target, index * PAUSE))
    return SPEND_TIME + PAUSE * (spent.length - 1)
  }

  /** The card takes in what was spent for it. */
  flash(): void {
    if (this.node.live) playBurst(this.burstNode)
  }
}
