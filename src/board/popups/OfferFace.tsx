import type { OfferItem } from '../../../common/battle/picks/offers'
import type { BoardRoleConfig } from '../../../common/fighterConfigs'
import { getRolePrefabPath } from '../../../common/prefabPaths'
import { BattleFieldManager } from '../../battle/field/BattleFieldManager'
import { Component } from '../../engine/Component'
import type { Place } from '../../engine/jsxRuntime'
import type { Node } from '../../engine/Node'
import type { Sprite } from '../../engine/visuals'
import { CCHelper } from '../../framework/CCHelper'
import { FigureSlot } from '../../inventory/faces/FigureSlot'
import { skillPicture } from '../../inventory/skillPicture'
import { raisedRole } from './offerTexts'

/** A role before and after it has grown by one fight level, over the icon that has a cell for each. */
export class RoleUpgrade extends Component {
  base!: Node
  up!: Node
  private readonly slots = [new FigureSlot(), new FigureSlot()] as const

  /** Hidden without a role. */
  show(role: BoardRoleConfig | null): void {
    this.node.active = role !== null
    if (!role) return
    for (const [level, root] of [this.base, this.up].entries()) {
      this.slots[level].show(root, getRolePrefabPath(role.group_id, level))
    }
  }
}

interface RoleUpgradePictureProps extends Omit<Place, 'parts' | 'children'> {
  /** Width of the icon below. */
  size: number
  ref: (view: RoleUpgrade) => void
}

export function RoleUpgradePicture({ size, ref, ...props }: RoleUpgradePictureProps) {
  const view = new RoleUpgrade()
  ref(view)
  const scale = size / 190
  return (
    <node name="roleUp" {...props} active={false} parts={[view]}>
      <node name="base" ref={(node) => (view.base = node)} x={-0.275 * size} scale={scale} />
      <node name="up" ref={(node) => (view.up = node)} x={0.275 * size} scale={scale} />
    </node>
  )
}

/** Grounds by quality: green, blue, purple. */
const grounds = ['ui/offer_green', 'ui/offer_blue', 'ui/offer_purple'] as const

/** What shows a skill or a prop wherever it appears. */
export interface OfferFace {
  iconSprite: Sprite
  roleUpIconNode: RoleUpgrade
  qualityGround: Sprite
  /** Pictures of the ground in rising quality; the common ones when left out. */
  qualitySFList?: readonly string[]
}

export function showOffer(face: OfferFace, offer: OfferItem): void {
  const { iconSprite, qualityGround, qualitySFList = grounds } = face
  const { typeId, icon, quality } = offer
  iconSprite.node.active = icon !== ''
  const hero = BattleFieldManager.GetInstance().getCurShowBattleField()?.getBattleGlobal().getHeroGroup()
  if (icon) CCHelper.LoadSpriteFrame(iconSprite, skillPicture(typeId, icon, hero))
  qualityGround.frame = qualitySFList[quality - 1] ?? qualitySFList[0]
  face.roleUpIconNode.show(raisedRole(offer))
}
