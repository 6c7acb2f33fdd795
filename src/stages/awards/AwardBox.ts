import type { Item } from '../../../common/inventory/Bag'
import type { Node } from '../../engine/Node'
import type { Label } from '../../engine/visuals'
import { CustomLayoutItem } from '../../framework/lists/CustomLayoutItem'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIEffectHelper } from '../../framework/UIEffectHelper'
import { UIManager } from '../../framework/UIManager'

/** A box of awards on a bar: closed, ready to be claimed, or open. */
export abstract class AwardBox<Row = unknown> extends CustomLayoutItem<Row> {
  boxCloseNode!: Node
  boxOpenNode!: Node
  /** Marks the box's place on the bar. */
  progressSign!: Node
  redPointNode!: Node
  /** Shines behind a box that can be claimed. */
  shineNode!: Node
  boxBtnNode!: Node
  /** Tells what has to be reached. */
  dayTxt!: Label

  protected abstract get isReached(): boolean
  protected abstract get isTaken(): boolean
  protected abstract get awards(): readonly Item[]
  protected abstract claim(): void

  protected showState(): void {
    this.boxOpenNode.active = this.isTaken
    this.boxCloseNode.active = !this.isTaken
    const isClaimable = this.isReached && !this.isTaken
    this.redPointNode.active = isClaimable
    this.shineNode.active = isClaimable
    UIEffectHelper.ShakeBox(this.boxCloseNode, isClaimable, 0.08, 8, 1)
  }

  /** Claims the awards; those that are still far off can be looked at. */
  onClickBox(): void {
    const { boxBtnNode } = this
    if (this.isTaken) return
    if (this.isReached) this.claim()
    else UIManager.open(ModuleDefine.RewardPopUI, UIContainerType.popUIType, { awardList: this.awards, worldPosition: boxBtnNode.toWorld(0, boxBtnNode.height / 2) })
  }
}
