import { RoleProperties } from '../../../common/battle/FighterConst'
import type { Item } from '../../../common/inventory/Bag'
import { AttackPropStaticConfig } from '../../../common/inventory/CardConst'
import type { CardConfig } from '../../../common/inventory/CardRules'
import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import { stopTweens, tween } from '../../engine/tween'
import type { Label, Sprite } from '../../engine/visuals'
import { CCHelper } from '../../framework/CCHelper'
import { UIEffectHelper } from '../../framework/UIEffectHelper'
import { FigureSlot } from './FigureSlot'

/** The large face of a card: a fighter on the ground of its quality. Subclasses know what kind of card it is. */
export class CardBase extends Component {
  /** The figure stands below it. */
  cardRootNode!: Node
  attackPropIcon!: Sprite
  levelTxt: Label | null = null
  qualityBg!: Sprite
  /** Around the plus qualities. */
  qualityFrameNode!: Node
  starNodeList: readonly Node[] = []
  protected _cardConfig: CardConfig | null = null
  protected readonly slot = new FigureSlot()
  private isGray = false

  /** Shows a card, or keeps what it shows when there is no such card. */
  init(card: Item | null | undefined): void {
    if (card) this.initWithConfig(this.getCardConfig(card))
  }

  initWithConfig(config: CardConfig | null): void {
    if (!config) return
    this._cardConfig = config
    this.showAttackPropIcon(config)
    this.showCard(config)
    this.showCardLevel(config.level)
    this.showCardQuality(config.quality)
  }

  getCardConfig(_card: Item): CardConfig | null {
    return null
  }

  getPrefabPath(_config: CardConfig): string {
    return ''
  }

  showAttackPropIcon({ props }: CardConfig): void {
    showElement(this.attackPropIcon, props.get(RoleProperties.special_attack))
  }

  showCard(config: CardConfig): void {
    const isNew = this.slot.show(this.cardRootNode, this.getPrefabPath(config), () => {
      this.setCardNodeProperties()
      this.setGray()
    })
    if (!isNew) this.setGray()
  }

  /** Places the figure that has just come. */
  setCardNodeProperties(): void {}

  /** Lets the figure leap for joy. */
  cheer(): void {
    const { figure } = this.slot
    if (!figure) return
    stopTweens(figure)
    this.setCardNodeProperties()
    const { y, scale } = figure
    tween(
      figure,
      { to: { scaleX: scale * 1.18, scaleY: scale * 0.78 }, time: 0.07, ease: 'quadOut' },
      { to: { y: y + 34, scaleX: scale * 0.94, scaleY: scale * 1.16 }, time: 0.13, ease: 'quadOut' },
      { to: { y, scaleX: scale * 1.1, scaleY: scale * 0.88 }, time: 0.12, ease: 'smooth' },
      // Each axis from where it is: `scale` would set out from the width for both.
      { to: { scaleX: scale, scaleY: scale }, time: 0.14, ease: 'backOut' },
    )
  }

  /** A card that the player does not have is grey all over. */
  setGray(): void {
    const isGray = this._cardConfig?.grayscale ?? false
    if (isGray === this.isGray && !isGray) return
    this.isGray = isGray
    UIEffectHelper.SetSpineGray(this.node, isGray)
    UIEffectHelper.SetSpriteGray(this.node, isGray)
  }

  showCardLevel(level: number): void {
    if (this.levelTxt) this.levelTxt.text = `等级  ${level}`
  }

  showCardQuality(_quality: number): void {}
}

export function showElement(icon: Sprite, element: number | undefined): void {
  const look = AttackPropStaticConfig[element ?? 0]
  if (look) CCHelper.LoadSpriteFrame(icon, look.iconPath)
}

/** Lights the first stars. */
export function showStars(stars: readonly Node[], count: number): void {
  stars.forEach((star, index) => { star.active = index < count })
}
