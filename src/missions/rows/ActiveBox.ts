/*
 * Draws one box from the state that its data reports and answers clicks by that state. show()
 * reads the state and keeps it, and onClickBox() goes by the kept one, so show() has to run again
 * after the data changes. A click then says that the award was taken, opens the preview, or sends
 * the claim.
 */
import { TaskActiveBoxState } from '../../../common/missions/TaskConst'
import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import type { Sprite } from '../../engine/visuals'
import { ModuleDefine, type ScreenEntry } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIEffectHelper } from '../../framework/UIEffectHelper'
import { UIManager } from '../../framework/UIManager'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import type { TaskModuleData } from '../TaskModuleData'
import { TaskNetMsg } from '../TaskNetMsg'

const { Finish, Gated } = TaskActiveBoxState

/** A box that activity points open. It wobbles in its light when it can be claimed, and shows what it holds before. */
export class ActiveBox extends Component {
  data!: TaskModuleData
  /** Counted from 1. */
  box = 1
  /** The screen that tells what the box holds. */
  preview: ScreenEntry = ModuleDefine.RewardPopUI
  boxSprite!: Sprite
  boxEffectNode!: Node
  private state: TaskActiveBoxState | undefined

  show(): void {
    // Undefined before the first show(), which counts as not ready.
    const wasReady = this.state === Finish
    const state = this.data.getBoxState(this.box)
    this.state = state
    const isReady = state === Finish
    this.boxSprite.frame = state === Gated ? 'ui/box_open' : 'ui/box_closed'
    this.boxEffectNode.active = isReady
    // Called only on a change, so a redraw doesn't start the wobble anew. A box that is first
    // drawn unready makes no call.
    if (isReady !== wasReady) UIEffectHelper.ShakeBox(this.boxSprite.node, isReady)
  }

  onClickBox(): void {
    const { node, data, state } = this
    // Boxes count from 1 and the array from 0, so box 1 reads boxes[0].
    const { award } = data.boxes[this.box - 1]
    if (state === Gated) {
      UIManager.open(ModuleDefine.CenterTipsUI, UIContainerType.popUIType, { tipsTxt: '已经领取' })
    } else if (state !== Finish) {
      const worldPosition = node.toWorld(0, node.height / 2)
      UIManager.openAny(this.preview, UIContainerType.popUIType, { awardList: award, worldPosition })
    } else if (ItemGlobal.CheckCardRoom(award)) {
      // Sent only if the cards of the award find room. The state stays as it is until the next
      // show().
      TaskNetMsg.GetInstance().sendGetBox(this.box, data.taskModule)
    }
  }
}
