import type { CardConfig } from '../../../common/inventory/CardRules'
import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import { tween } from '../../engine/tween'
import type { Label, Sprite } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import { CardBase } from '../../inventory/faces/CardBase'

/** Width of the bar of the card that has dealt the most. */
export const FULL_BAR = 110

interface CardDamage {
  cardConfig: CardConfig
  damage: number
  maxDamage: number
}

/** One card of the formation and its share of the damage. */
export class BattleSettlementDamageItem extends Component {
  /** Carries the card's face. */
  cardNode!: Node
  damageTxt!: Label
  damageProgress!: Sprite

  init({ cardConfig, damage, maxDamage }: CardDamage): void {
    this.showDamage(damage, maxDamage)
    this.cardNode.get(CardBase)?.initWithConfig(cardConfig)
  }

  private showDamage(damage: number, maxDamage: number): void {
    this.damageTxt.text = GameUtils.FormatNumber(damage)
    const { node: bar } = this.damageProgress
    bar.width = 0
    if (maxDamage > 0) tween(bar, { to: { width: (damage / maxDamage) * FULL_BAR }, time: 1 })
  }
}
