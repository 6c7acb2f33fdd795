import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import { stopTweens, tween } from '../../engine/tween'
import type { Label } from '../../engine/visuals'

const GROW_TIME = 0.15
const HOLD_TIME = 0.5

/** What a fighter says: grows, holds and shrinks away. */
export class TalkBubble extends Component {
  label!: Label
  /** The bubble stays above it. */
  private speaker: Node | null = null

  say(text: string, speaker: Node | null, done: () => void): void {
    this.label.text = text
    this.speaker = speaker
    this.follow()
    const { node } = this
    stopTweens(node)
    node.scale = 0
    tween(
      node,
      { to: { scaleX: 1, scaleY: 1 }, time: GROW_TIME, ease: 'backOut' },
      { wait: HOLD_TIME },
      { to: { scaleX: 0, scaleY: 0 }, time: GROW_TIME },
      { call: () => this.stopTalking(done) },
    )
  }

  /** The bubble may wait for the next battle, and must not keep the speaker of this one. */
  private stopTalking(done: () => void): void {
    this.speaker = null
    done()
  }

  override update(): void {
    this.follow()
  }

  private follow(): void {
    if (!this.speaker?.isValid || !this.node.parent) return
    const place = this.speaker.toWorld()
    const { x, y } = this.node.parent.toLocal(place.x, place.y)
    this.node.setPosition(x, y)
  }
}
