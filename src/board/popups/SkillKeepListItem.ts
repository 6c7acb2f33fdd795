/*
 * Holds the parts of one strip icon and refills them whenever SkillKeepUI gives the icon another
 * gain, so that a few icons can show a long run of draws.
 */
import type { OfferItem } from '../../../common/battle/picks/offers'
import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import { type OfferFace, type RoleUpgrade, showOffer } from './OfferFace'

/** One icon of the roulette's strip. */
export class SkillKeepListItem extends Component implements OfferFace {
  iconSprite!: Sprite
  roleUpIconNode!: RoleUpgrade
  qualityGround!: Sprite
  selectedEffectNode!: Node
  skillNameLabel!: Label
  /** Its place on the strip. */
  index = 0

  init(index: number, item: OfferItem): void {
    this.index = index
    // Rays and name stay hidden until `setSelected`, which is called once the strip has stopped.
    this.selectedEffectNode.active = false
    this.skillNameLabel.node.active = false
    this.skillNameLabel.text = item.name
    showOffer(this, item)
  }

  setSelected(): void {
    this.selectedEffectNode.active = true
    this.skillNameLabel.node.active = true
  }
}
