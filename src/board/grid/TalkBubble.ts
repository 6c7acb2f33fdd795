import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import { stopTweens, tween } from '../../engine/tween'
import type { Label } from '../../engine/visuals'

const GROW_TIME = 0.15
const HOLD_TIME = 0.5
const HUSH_TIME = 0.08

/** Letters that stand in one line; longer texts have two. */
const LINE = 6
const LETTER = 26
const LINE_HEIGHT = 34
const MARGIN = { x: 18, y: 10 }
/** A bubble needs so much for itself, in units of the board. */
const ROOM = { x: 120, y: 60 }
/** Of the letters on the screen, whether the board is near or far. */
const SCALE = 0.92
/** From the bubble's lower edge to the tip below it. */
const TIP = 13

/** What a fighter says: grows, holds and shrinks away. */
export class TalkBubble extends Component {
  label!: Label
  art!: Node
  /** As large as its text needs. */
  paper!: Node
  /** The bubble stays above it. */
  private speaker: Node | null = null
  private done: (() => void) | null = null

  say(text: string, speaker: Node | null, done: () => void): void {
    this.write(text)
    const { parent } = this.node
    this.art.scale = parent ? SCALE / (parent.toWorld(1).x - parent.toWorld().x) : SCALE
    this.speaker = speaker
    this.done = done
    this.follow()
    this.interrupt()
    const { node } = this
    stopTweens(node)
    node.scale = 0
    tween(
      node,
      { to: { scale: 1 }, time: GROW_TIME, ease: 'backOut' },
      { wait: HOLD_TIME },
      { to: { scale: 0 }, time: GROW_TIME },
      { call: () => this.stopTalking() },
    )
  }

  private write(text: string): void {
    const lines = text.length > LINE ? halves(text) : [text]
    this.label.text = lines.join('\n')
    this.paper.setSize(Math.max(...lines.map(({ length }) => length)) * LETTER + MARGIN.x * 2, lines.length * LINE_HEIGHT + MARGIN.y * 2)
    this.paper.y = this.paper.height / 2 + TIP
  }

  /** Two bubbles over each other could not be read, and nobody repeats another: the last word counts. */
  private interrupt(): void {
    const { x, y } = this.node
    for (const other of this.node.parent?.children ?? []) {
      const bubble = other.get(TalkBubble)
      if (!bubble || bubble === this) continue
      const isNear = Math.abs(other.x - x) < ROOM.x && Math.abs(other.y - y) < ROOM.y
      if (isNear || bubble.label.text === this.label.text) bubble.hush()
    }
  }

  /** The player goes on: nothing may stand in the way of what he looks at. */
  hush(): void {
    if (!this.done) return
    stopTweens(this.node)
    tween(this.node, { to: { scale: 0 }, time: HUSH_TIME }, { call: () => this.stopTalking() })
  }

  /** The bubble may wait for the next battle, and must not keep the speaker of this one. */
  private stopTalking(): void {
    const { done } = this
    this.speaker = this.done = null
    done?.()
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

/** Two lines of a text, parted where it pauses next to its middle. */
function halves(text: string): string[] {
  const pauses = [...text.matchAll(/[，。！？、…—]+/g)].map((pause) => pause.index + pause[0].length).filter((at) => at < text.length)
  const middle = text.length / 2
  const nearest = pauses.sort((a, b) => Math.abs(a - middle) - Math.abs(b - middle))[0] ?? Infinity
  const at = Math.abs(nearest - middle) <= 2 ? nearest : Math.ceil(middle)
  return [text.slice(0, at), text.slice(at)]
}
