import { CCHelper } from '../../framework/CCHelper'
import { DBData } from '../../tables/DBData'
import { getRolePrefabPath } from '../../tables/prefabPaths'
import type { Item } from '../Bag'
import { QualityStaticConfig } from '../CardConst'
import { type CardConfig, lookOf } from '../CardRules'
import { CardBase, showStars } from './CardBase'

/** The size of a role's figure on its card. */
export const ROLE_SCALE = 1.86

export class RoleCard extends CardBase {
  override getCardConfig(card: Item): CardConfig | null {
    return DBData.getRoleConfig(card)
  }

  override getPrefabPath(config: CardConfig): string {
    return getRolePrefabPath(config.group_id, lookOf(config))
  }

  override setCardNodeProperties(): void {
    this.slot.figure?.setPosition(0, 0)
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
