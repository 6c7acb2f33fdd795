import { dropFromFrame } from './frame'
import { guarded } from './guard'
import { cancelTimer, cancelTimers, startTimer } from './timers'
import type { Node } from './Node'

/** A piece of behaviour or looks that lives on a node. Subclasses override the hooks they need. */
export class Component {
  /** The node this component lives on; set before any hook runs. */
  node!: Node
  private isEnabled = true
  /** True from `onLoad` on. */
  protected loaded = false
  private ended = false
  /** True between `onEnable` and `onDisable`: enabled itself, on a node that is active in the live tree. */
  running = false
  private endings: (() => void)[] = []
  /** Used by the frame alone: the last walk that has called this component. */
  lastWalk = 0

  /** Once, when the node first becomes active in the live tree. */
  onLoad(): void {}
  onEnable(): void {}
  /** Once, before the component's first frame. */
  start(): void {}
  update?(dt: number): void
  lateUpdate?(dt: number): void
  onDisable(): void {}
  onDestroy(): void {}

  get enabled(): boolean {
    return this.isEnabled
  }

  set enabled(value: boolean) {
    if (value === this.isEnabled) return
    this.isEnabled = value
    this.node.refreshComponents()
  }

  /** Ends what has begun in `onEnable`, such as the listening to touches, just before `onDisable`. */
  protected untilDisabled(end: () => void): void {
    this.endings.push(end)
  }

  /** False once the component was removed or its node was destroyed. */
  get isValid(): boolean {
    return !this.ended && (this.node?.isValid ?? false)
  }

  /** Calls back every `interval` seconds; the same callback again replaces its earlier timer. */
  schedule(callback: () => void, interval: number, times = Infinity): void {
    if (!this.ended) startTimer(this, callback, interval, times)
  }

  scheduleOnce(callback: () => void, delay = 0): void {
    this.schedule(callback, delay, 1)
  }

  unschedule(callback: () => void): void {
    cancelTimer(this, callback)
  }

  unscheduleAll(): void {
    cancelTimers(this)
  }

  /** Used by the node alone: runs `onLoad` once. */
  load(): void {
    if (this.loaded || this.ended) return
    this.loaded = true
    this.onLoad()
  }

  /** Used by the node alone. */
  disable(): void {
    this.running = false
    dropFromFrame(this)
    for (const end of this.endings.splice(0)) guarded(end)
    guarded(() => this.onDisable())
  }

  /** Used by the node alone: stops everything of this component and runs its last hooks. */
  end(): void {
    if (this.ended) return
    this.ended = true
    cancelTimers(this)
    if (this.running) this.disable()
    if (this.loaded) guarded(() => this.onDestroy())
  }

  /** Tells the drawing side that looks have changed. */
  protected redraw(): void {
    this.node?.markChanged(Changed.looks)
  }
}

/** What of a node has changed since it was last drawn. */
export const Changed = { place: 1, looks: 2, tree: 4, all: 7 } as const
