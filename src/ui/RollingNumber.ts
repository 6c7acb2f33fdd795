import { Component } from '../engine/Component'
import { stopTweens, tween } from '../engine/tween'
import { Label } from '../engine/visuals'

/** Seconds. */
const ROLL_TIME = 0.35

/** Beside a label: its number runs to the next value instead of jumping there. */
export class RollingNumber extends Component {
  format: (value: number) => string = String
  private current: number | null = null

  /** What can be read at the moment. */
  get shown(): number {
    return this.current ?? 0
  }

  set shown(value: number) {
    this.current = value
    this.node.get(Label)!.text = this.format(Math.round(value))
  }

  /** Whether a value is more than what can be read. The first one has nothing to rise from. */
  isRise(value: number): boolean {
    return this.current !== null && value > this.current
  }

  /** The first value is there at once. */
  show(value: number): void {
    stopTweens(this)
    if (this.current === null) this.shown = value
    else tween<RollingNumber>(this, { to: { shown: value }, time: ROLL_TIME, ease: 'quadOut' })
  }
}
