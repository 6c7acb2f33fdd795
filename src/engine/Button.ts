import { Component } from './Component'
import { isAimed } from './lastChange'
import { Signal } from './Signal'
import { listenTouch, type Touch } from './touch'

/** Takes taps: a release on the node is a click, however long the finger was down. */
export class Button extends Component {
  /** Whether taps count; a button that looks grey may still take them. */
  interactable = true
  /** The handler that the screen's tree sets. */
  onClick: ((touch: Touch) => void) | null = null
  /** Every click, for those who listen from outside. */
  readonly clicked = new Signal<[Touch]>()
  /** Size of the node while it is pressed, in parts of its own. */
  pressScale = 0.94
  /** Whether a finger holds it down, and the touch counts. */
  isPressed = false

  override onEnable(): void {
    const start = (touch: Touch) => {
      if (!this.interactable) return
      if (this.takes(touch)) this.press()
      touch.stop()
    }
    this.untilDisabled(listenTouch(
      this.node,
      { start, end: (touch) => this.onTouchEnd(touch), cancel: () => this.release() },
      { isTarget: () => this.interactable },
    ))
  }

  override onDisable(): void {
    this.release()
  }

  /** Whether a touch counts, at its start and at its end. */
  takes(touch: Touch): boolean {
    return isAimed(touch)
  }

  protected onTouchEnd(touch: Touch): void {
    if (!this.isPressed) return
    this.release()
    touch.stop()
    if (!this.interactable || !this.takes(touch)) return
    touch.hasPressed = true
    this.click(touch)
  }

  protected click(touch: Touch): void {
    this.onClick?.(touch)
    this.clicked.emit(touch)
  }

  protected press(): void {
    if (this.isPressed) return
    this.isPressed = true
    this.node.zoom = this.pressScale
  }

  protected release(): void {
    if (!this.isPressed) return
    this.isPressed = false
    this.node.zoom = 1
  }
}

/** Keeps touches from what lies below its node, as the ground of a popup does. */
export class TouchBlock extends Component {
  override onEnable(): void {
    this.untilDisabled(listenTouch(this.node, { start: (touch) => touch.stop(), end: (touch) => touch.stop() }))
  }
}
