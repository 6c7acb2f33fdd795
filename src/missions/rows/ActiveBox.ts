import { TaskActiveBoxState, type TaskModule } from '../../../common/missions/TaskConst'
import type { ActiveBoxRow } from '../../../common/missions/taskRow'
import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import type { Sprite } from '../../engine/visuals'
import { ModuleDefine, type ScreenEntry } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIEffectHelper } from '../../framework/UIEffectHelper'
import { UIManager } from '../../framework/UIManager'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import { TaskNetMsg } from '../TaskNetMsg'

const { Finish, Gated } = TaskActiveBoxState

/** A box that activity points open. It wobbles in its light when it can be claimed, and shows what it holds before. */
export class ActiveBox extends Component {
  module!: TaskModule
  /** Counted from 1. */
  box = 1
  row!: ActiveBoxRow
  /** The screen that tells what the box holds. */
  preview: ScreenEntry = ModuleDefine.RewardPopUI
  boxSprite!: Sprite
  boxEffectNode!: Node
  private state: TaskActiveBoxState | undefined

  show(state: TaskActiveBoxState | undefined): void {
    const wasReady = this.state === Finish
    this.state = state
    const isReady = state === Finish
    this.boxSprite.frame = state === Gated ? 'ui/box_open' : 'ui/box_closed'
    this.boxEffectNode.active = isReady
    if (isReady !== wasReady) UIEffectHelper.ShakeBox(this.boxSprite.node, isReady)
  }

  onClickBox(): void {
    const { node, row, state } = this
    if (state === Gated) {
      UIManager.open(ModuleDefine.CenterTipsUI, UIContainerType.popUIType, { tipsTxt: '已经领取' })
    } else if (state !== Finish) {
      const worldPosition = node.toWorld(0, node.height / 2)
      UIManager.openAny(this.preview, UIContainerType.popUIType, { awardList: row.award, worldPosition })
    } else if (ItemGlobal.CheckCardRoom(row.award)) {
      TaskNetMsg.GetInstance().sendGetBox(this.box, this.module)
    }
  }
}
