/*
 * Fills the large face for a hero: the figure is found by group id, the name takes the place of
 * the level, and ground and frame come in their hero variants. CardBase calls these overrides and
 * stores the config before it does.
 */
import { DBData } from '../../../common/DBData'
import type { Item } from '../../../common/inventory/Bag'
import { QualityStaticConfig } from '../../../common/inventory/CardConst'
import type { CardConfig } from '../../../common/inventory/CardRules'
import { getHeroPrefabPath } from '../../../common/prefabPaths'
import { CCHelper } from '../../framework/CCHelper'
import { CardBase, showStars } from './CardBase'
import { standStill } from './FigureSlot'

export class HeroCard extends CardBase {
  override getCardConfig(card: Item): CardConfig | null {
    return DBData.getHeroConfig(card)
  }

  override getPrefabPath(config: CardConfig): string {
    return getHeroPrefabPath(config.group_id)
  }

  /**
   * The base's cheer() also calls this to undo a half-finished leap, so place and scale are set
   * outright, not changed relative to what they are.
   */
  override setCardNodeProperties(): void {
    this.slot.figure?.setPosition(0, 24)
    this.slot.figure?.setScale(1)
    standStill(this.slot.figure)
  }

  /** A hero shows his name there. */
  override showCardLevel(_level: number): void {
    if (this.levelTxt) this.levelTxt.text = this._cardConfig?.name ?? ''
  }

  override showCardQuality(quality: number): void {
    const look = QualityStaticConfig[quality]
    // An unknown quality keeps the look of the previous card.
    if (!look) return
    CCHelper.LoadSpriteFrame(this.qualityBg, look.heroQualityImgPath)
    this.qualityFrameNode.active = look.isShowHeroQualityFrame
    showStars(this.starNodeList, look.qualityStarNum)
  }
}
