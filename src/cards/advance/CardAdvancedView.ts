import { RoleProperties } from '../../../common/battle/FighterConst'
import type { Item } from '../../../common/inventory/Bag'
import { BagItemIdx } from '../../../common/inventory/BagConst'
import { CardInfoPropIcon, CardType } from '../../../common/inventory/CardConst'
import type { CardConfig } from '../../../common/inventory/CardRules'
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
import type { CardProp } from '../details/CardInfoPropItem'
import { flyPieces } from '../info/flyPieces'
import { advanceRuleOf } from './advanceRule'
import { CostCardItem, type CostCardSlot } from './CostCardItem'

const NO_CARD = -1

/** The tab on which a card rises in quality, at the cost of items and of other cards. */
export class CardAdvancedView extends Component {
  preCardRootNode!: Node
  /** Between the two faces. */
  cardArrowNode!: Node
  nextCardViewNode!: Node
  nextCardRootNode!: Node
  propsListView!: ListView<CardProp>
  /** Everything that the advance costs. */
  selectCardViewNode!: Node
  roleSelectCardList!: ListView<CostCardSlot>
  heroSelectCardList!: ListView<CostCardSlot>
  costLayoutList!: CustomLayout<Item>
  qualityUpBtnText!: Label
  redPoint!: Node
  /** Spent cards fly through it. */
  flightNode!: Node
  private card!: Item
  private config!: CardConfig
  private slots: readonly CostCardSlot[] = []
  private selectedIds: readonly number[] = []
  private readonly preFace = new FaceSlot()
  private readonly nextFace = new FaceSlot()

  /** Forgets which cards were chosen. */
  init(card: Item): void {
    const config = Card.GetCardConfigByCardItem(card)
    if (!config) return
    this.card = card
    this.config = config
    const next = Card.GetCardNextQualityConfig(config)
    const canRise = next !== null
    for (const node of [this.cardArrowNode, this.nextCardViewNode, this.selectCardViewNode, this.costLayoutList.node]) node.active = canRise
    this.qualityUpBtnText.text = canRise ? '进 阶' : '已满阶'
    this.redPoint.active = canRise && Card.CheckShowCardQualityUpRedPoint(card)
    this.preFace.show(this.preCardRootNode, config)
    if (next) this.nextFace.show(this.nextCardRootNode, next)
    if (canRise) this.costLayoutList.setDataList(Card.GetQualityUpCost(config.quality))
    this.updateSelectCard([])
    this.showProps(next)
  }

  private showProps(next: CardConfig | null): void {
    const { config } = this
    const change = (name: string, icon: string, prop: number): CardProp => {
      return { name, icon, value: config.props.get(prop) ?? 0, ...(next && { nextValue: next.props.get(prop) ?? 0 }) }
    }
    this.propsListView.setDataList([
      {
        name: '等级上限',
        icon: CardInfoPropIcon.levelLimit,
        value: Card.GetQualityLevelMax(config),
        ...(next && { nextValue: Card.GetQualityLevelMax(next) }),
      },
      change('攻击力', CardInfoPropIcon.attack, RoleProperties.attack),
      change('攻击速度', CardInfoPropIcon.attackSpeed, RoleProperties.attack_speed),
    ])
  }

  /** The player has chosen cards to be spent. */
  updateSelectCard(itemIds: readonly number[]): void {
    const { config } = this
    this.selectedIds = itemIds
    const { count, quality, isSameType } = advanceRuleOf(config.quality)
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
    GameVars.audio.playClickButtonEffect()
    const { config } = this
    if (Card.CheckCardQualityMax(config)) GameUtils.PopCenterTips(`${config.name}已达到品质上限`)
    else if (!ItemGlobal.CheckCost(Card.GetQualityUpCost(config.quality), true)) return
    else if (this.selectedIds.length < Card.GetQualityUpCostCardNumber(config.quality)) GameUtils.PopCenterTips('请选择消耗的卡牌')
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

  private sendQualityUp(): void {
    CardNetMsg.GetInstance().sendCardQualityUpReq(this.card[BagItemIdx.id], this.selectedIds)
  }

  get isPaid(): boolean {
    return this.slots.every(({ selectId }) => selectId !== NO_CARD)
  }

  /** The spent cards go over into the card that has risen. */
  spendCards(): void {
    GameVars.guideMgr.onHandleGuideStep(GuidePhase.Card_Up, 8, true)
    const target = this.preCardRootNode.toWorld()
    for (const item of this.slotList.rootNode.children) {
      const slot = item.get(CostCardItem)
      if (slot?.cardNode.active) flyPieces(this.flightNode, slot.qualitySprite.frame, slot.qualitySprite.node.toWorld(), target)
    }
  }
}
