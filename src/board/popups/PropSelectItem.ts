import { BattlePropEffectType } from '../../../common/battle/BattleConst'
import type { OfferItem } from '../../../common/battle/picks/offers'
import { BattleFieldManager } from '../../battle/field/BattleFieldManager'
import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import { stopTweens, tween } from '../../engine/tween'
import type { Label, Sprite } from '../../engine/visuals'
import { emphasize } from '../../ui'
import { type OfferFace, type RoleUpgrade, showOffer } from './OfferFace'
import { describeOffer, raisedRole } from './offerTexts'

const emptyGround = 'ui/pick_gray'

/** Two figures side by side need more room. */
const ROLE_ZOOM = 1.36

/** One offer as a card. */
export class PropSelectItem extends Component implements OfferFace {
  skillName!: Label
  propDesc!: Label
  qualityGround!: Sprite
  readonly qualitySFList = ['ui/pick_green', 'ui/pick_blue', 'ui/pick_purple']
  iconSprite!: Sprite
  roleUpIconNode!: RoleUpgrade
  /** Stands on the ground, with all that tells of the offer. */
  faceNode!: Node
  /** Shown in its place when there is no offer. */
  emptyNode!: Node
  /** The icon, and a role's figures over it. */
  pictureNode!: Node
  /** Turns behind the icon of the best offers. */
  shineNode!: Node

  show(offer: OfferItem | undefined): void {
    this.faceNode.active = offer !== undefined
    this.emptyNode.active = !offer
    if (!offer) {
      this.qualityGround.frame = emptyGround
      this.skillName.text = this.propDesc.text = ''
      return
    }
    this.skillName.text = offer.name
    this.propDesc.text = emphasize(describePick(offer))
    this.shineNode.active = offer.quality === this.qualitySFList.length
    this.pictureNode.scale = raisedRole(offer) ? ROLE_ZOOM : 1
    showOffer(this, offer)
  }

  /** The card that was taken comes forward, the others fade. */
  leave(isTaken: boolean): void {
    if (isTaken) tween(this.node, { to: { scale: 1.1 }, time: 0.14, ease: 'backOut' })
    else tween(this.node, { to: { opacity: 0, scale: 0.9 }, time: 0.12 })
  }

  /** Shows its new offer like a card that is turned. */
  turnOver(): void {
    stopTweens(this.node)
    this.node.setScale(0, 1)
    tween(this.node, { to: { scaleX: 1 }, time: 0.25, ease: 'backOut' })
  }
}

/** In a battle, picks that raise all roles of a kind tell how many there are. */
function describePick(offer: OfferItem): string {
  if (offer.isSkill || offer.effect_type !== BattlePropEffectType.Upgrade_Role_Group) return describeOffer(offer)
  const board = BattleFieldManager.GetInstance().getCurShowBattleField()?.getBattleUI()
  return describeOffer(offer, board?.getRoleNumberByFightTypeId(offer.propValue))
}
