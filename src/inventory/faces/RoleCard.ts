/*
 * Fills the large face for a role: the figure is found by group id and look, and ground and frame
 * come in their role variants. The level text is left to CardBase.
 */
import { DBData } from '../../../common/DBData'
import type { Item } from '../../../common/inventory/Bag'
import { QualityStaticConfig } from '../../../common/inventory/CardConst'
import { type CardConfig, lookOf } from '../../../common/inventory/CardRules'
import { getRolePrefabPath } from '../../../common/prefabPaths'
import { CCHelper } from '../../framework/CCHelper'
import { CardBase, showStars } from './CardBase'

/** The size of a role's figure on its card. */
export const ROLE_SCALE = 1.86

export class RoleCard extends CardBase {
  override getCardConfig(card: Item): CardConfig | null {
    return DBData.getRoleConfig(card)
  }

  /**
   * The slot compares this path, so cards alike in group and look keep the figure that is already
   * there.
   */
  override getPrefabPath(config: CardConfig): string {
    return getRolePrefabPath(config.group_id, lookOf(config))
  }

  override setCardNodeProperties(): void {
    this.slot.figure?.setPosition(0, 0)
    // The base's cheer() starts from this scale: its first squash goes to 1.86 * 1.18 = 2.19 wide
    // and 1.86 * 0.78 = 1.45 high.
    this.slot.figure?.setScale(ROLE_SCALE)
  }

  override showCardQuality(quality: number): void {
    const look = QualityStaticConfig[quality]
    if (!look) return
    CCHelper.LoadSpriteFrame(this.qualityBg, look.roleQualityImgPath)
    this.qualityFrameNode.active = look.isShowRoleQualityFrame
    showStars(this.starNodeList, look.qualityStarNum)
  }
}
