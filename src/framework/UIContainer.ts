import { Component } from '../engine/Component'
import type { Node } from '../engine/Node'

/** The layers on which screens open, from the bottom to the top. */
export const UIContainerType = {
  /** Full-screen scenes. */
  sceenType: 0,
  /** Bars over a scene. */
  hudUIType: 1,
  /** Popups and feature screens: the usual choice. */
  popUIType: 2,
  /** What stands above popups: tips, confirm dialogs, rewards. */
  topPopUIType: 3,
  /** No screen opens here. */
  topGuildType: 4,
} as const
export type UIContainerType = (typeof UIContainerType)[keyof typeof UIContainerType]

/** Holds the root nodes of the layers. */
export class UIContainer extends Component {
  sceenNode!: Node
  hudUINode!: Node
  popUINode!: Node
  topPopUINode!: Node
  TopGuildNode!: Node

  /** Any value that is no layer gives the popups' root. */
  GetContainer(layer: number): Node {
    const roots = [this.sceenNode, this.hudUINode, this.popUINode, this.topPopUINode, this.TopGuildNode]
    return roots[layer] ?? this.popUINode
  }
}
