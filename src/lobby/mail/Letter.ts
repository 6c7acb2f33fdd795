import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'

/** What stands above the text, and the margin below it. */
const HEAD = 146
const FOOT = 44

/** A sheet of paper as long as the text on it. */
export class Letter extends Component {
  paper!: Node
  lowerStripes!: Node
  readonly sideStripes: Node[] = []

  hold(text: Node): void {
    const length = HEAD + text.height + FOOT
    this.paper.height = length
    this.lowerStripes.y = 10 - length
    for (const stripes of this.sideStripes) stripes.height = length - 48
    text.y = -HEAD - text.height / 2
  }
}
