import { RoleProperties } from '../../../common/battle/FighterConst'
import { CardType, QualityStaticConfig } from '../../../common/inventory/CardConst'
import type { CardConfig } from '../../../common/inventory/CardRules'
import { getCardPrefabPath } from '../../../common/prefabPaths'
import type { Animation } from '../../engine/Animation'
import type { Node, Point } from '../../engine/Node'
import { tween } from '../../engine/tween'
import type { Sprite } from '../../engine/visuals'
import { AppFacade } from '../../framework/AppFacade'
import { CCHelper } from '../../framework/CCHelper'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import { BagData } from '../../inventory/BagData'
import { CardNotification } from '../../inventory/CardNotification'
import { showElement } from '../../inventory/faces/CardBase'
import { FaceSlot } from '../../inventory/faces/FaceSlot'
import { FigureSlot } from '../../inventory/faces/FigureSlot'
import { ROLE_SCALE } from '../../inventory/faces/RoleCard'

/** Seconds from the place of a spent card to the card that it makes rise. */
export const SPEND_TIME = 0.42

/** A place for a card that an advance costs. */
export interface CostCardSlot {
  /** The card that was chosen for it, or -1. */
  readonly selectId: number
  /** What the card must have. */
  readonly quality: number
  /** The card that is to be advanced. */
  readonly config: CardConfig
  /** Of the same type, or else of the same element. */
  readonly isSameType: boolean
}

/** Tells which card is wanted, and shows the one that was chosen. */
export class CostCardItem extends ListViewItem<CostCardSlot> {
  qualitySprite!: Sprite
  qualityFrameNode!: Node
  tipsCardRootNode!: Node
  tipsAttackProp!: Sprite
  /** Asks for a card. */
  selectNode!: Node
  selectAnima!: Animation
  cardNode!: Node
  private readonly face = new FaceSlot()
  private readonly figure = new FigureSlot()

  override initView(slot: CostCardSlot): void {
    const card = slot.selectId > 0 ? BagData.GetInstance().getItem(slot.selectId) : undefined
    this.cardNode.active = card !== undefined
    this.selectNode.active = card === undefined
    if (card) {
      this.face.showCard(this.cardNode, card)
      this.selectAnima.stop()
    } else {
      this.selectAnima.play()
    }
    this.showWanted(slot)
  }

  private showWanted({ quality, config, isSameType }: CostCardSlot): void {
    const look = QualityStaticConfig[quality]
    const isHero = config.type === CardType.Hero
    if (look) CCHelper.LoadSpriteFrame(this.qualitySprite, isHero ? look.heroQualityImgPath : look.roleQualityImgPath)
    this.qualityFrameNode.active = look?.isShowRoleQualityFrame ?? false
    this.tipsCardRootNode.active = isSameType
    this.tipsAttackProp.node.active = !isSameType
    if (!isSameType) {
      showElement(this.tipsAttackProp, config.props.get(RoleProperties.special_attack))
      return
    }
    this.figure.show(this.tipsCardRootNode, getCardPrefabPath(config, 1), (figure) => figure.setScale(isHero ? 1 : ROLE_SCALE))
  }

  /** The chosen card flies to a world position, and is gone there. */
  spend(target: Point, delay: number): void {
    const { cardNode } = this
    const { x, y, scale } = cardNode
    const end = cardNode.parent!.toLocal(target.x, target.y)
    tween(
      cardNode,
      { wait: delay },
      { to: { y: y + 18, scale: scale * 1.12 }, time: 0.1, ease: 'quadOut' },
      { to: { ...end, scale: scale * 0.5, angle: 20 }, time: SPEND_TIME - 0.1, ease: 'smooth' },
      { call: () => Object.assign(cardNode, { x, y, angle: 0, scale, active: false }) },
    )
  }

  onClickSelectCard(): void {
    AppFacade.ins.sendNotification(CardNotification.ON_CLICK_SELECT_COST_CARD)
  }
}
