/*
 * Fills the large face for a card of either kind, choosing by the config's type where roles and
 * heroes differ in figure scale and pose. The overrides read the config that CardBase stores
 * before it calls them.
 */
import type { Item } from '../../../common/inventory/Bag'
import { CardType, QualityStaticConfig } from '../../../common/inventory/CardConst'
import { type CardConfig, configOfCard, lookOf } from '../../../common/inventory/CardRules'
import { getCardPrefabPath } from '../../../common/prefabPaths'
import type { Label } from '../../engine/visuals'
import { CCHelper } from '../../framework/CCHelper'
import { CardBase } from './CardBase'
import { standStill } from './FigureSlot'
import { ROLE_SCALE } from './RoleCard'

/** The face of a card that was just drawn, a role's or a hero's, with its name. */
export class RewardCard extends CardBase {
  nameTxt!: Label

  override getCardConfig(card: Item): CardConfig | null {
    return configOfCard(card)
  }

  override getPrefabPath(config: CardConfig): string {
    return getCardPrefabPath(config, lookOf(config))
  }

  override setCardNodeProperties(): void {
    this.slot.figure?.setPosition(0, 24)
    // The slot calls back only for the path it was last asked for, so the stored type fits the
    // figure that has come.
    this.slot.figure?.setScale(this.isHero ? 1 : ROLE_SCALE)
    if (this.isHero) standStill(this.slot.figure)
  }

  override showCardLevel(_level: number): void {
    this.nameTxt.text = this._cardConfig?.name ?? ''
  }

  override showCardQuality(quality: number): void {
    const look = QualityStaticConfig[quality]
    // Both kinds get the hero ground. Frame and stars are not touched, so they stay hidden as they
    // were built.
    if (look) CCHelper.LoadSpriteFrame(this.qualityBg, look.heroQualityImgPath)
  }

  private get isHero(): boolean {
    return this._cardConfig?.type === CardType.Hero
  }
}
