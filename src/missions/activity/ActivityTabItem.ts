import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import { colors } from '../../ui'

/** What a tab hands to the view behind it. */
export interface TabData {
  readonly index: number
}

const RAISED = 46
const RESTING = 38

/** A tab with a picture, which rises when it is chosen. */
export class ActivityTabItem extends Component {
  face!: Sprite
  icon!: Node
  label!: Label
  redPoint!: Node

  select(isSelected: boolean): void {
    this.face.frame = isSelected ? 'mission/tab_selected' : 'mission/tab'
    this.icon.y = isSelected ? RAISED : RESTING
    this.label.color = isSelected ? colors.white : colors.water
  }
}
