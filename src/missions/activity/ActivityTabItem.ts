import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import { colors, textStyles } from '../../ui'

/** What a tab hands to the view behind it. */
export interface TabData {
  readonly index: number
}

const RAISED = 46
const RESTING = 38

const { color, outline, outlineColor } = textStyles.label
const letters = { selected: { color, outline, outlineColor }, resting: { color: colors.water, outline: 0 } } as const

/** A tab with a picture, which rises when it is chosen. */
export class ActivityTabItem extends Component {
  face!: Sprite
  icon!: Node
  label!: Label
  redPoint!: Node

  select(isSelected: boolean): void {
    this.face.frame = isSelected ? 'mission/tab_selected' : 'mission/tab'
    this.icon.y = isSelected ? RAISED : RESTING
    Object.assign(this.label, isSelected ? letters.selected : letters.resting)
  }
}
