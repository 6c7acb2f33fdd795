import { Layout } from '../../engine/Layout'
import type { Node, Point } from '../../engine/Node'
import { visibleSize } from '../../engine/view'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import { UIBase } from '../../framework/UIBase'
import type { Reward } from './RewardItem'

export interface RewardPopData {
  awardList?: readonly Reward[]
  /** Where the panel's lower edge has its middle, in world coordinates. */
  worldPosition: Point
}

declare module '../../framework/ModuleDefine' {
  interface ScreenData {
    RewardPopUI: RewardPopData
    RewardPopUI01: RewardPopData
  }
}

/** Tells what a box holds, beside the box; a tap anywhere closes it. */
export class RewardPopUI extends UIBase<RewardPopData> {
  tipsNode!: Node
  awardList!: CustomLayout<Reward>

  override onShow({ awardList = [], worldPosition }: RewardPopData): void {
    this.awardList.setDataList(awardList)
    this.tipsNode.opacity = 0
    // Its size is known when the list has been laid out.
    this.scheduleOnce(() => {
      this.tipsNode.get(Layout)?.arrange()
      const { x, y } = this.keepInside(this.node.toLocal(worldPosition.x, worldPosition.y))
      this.tipsNode.setPosition(x, y)
      this.tipsNode.opacity = 255
    })
  }

  /** The lower edge is left free: a box stands above it. */
  private keepInside({ x, y }: Point): Point {
    const { width, height } = this.tipsNode
    const free = Math.max(0, (visibleSize.width - width) / 2)
    return { x: Math.max(-free, Math.min(x, free)), y: Math.min(y, visibleSize.height / 2 - height) }
  }
}
