import { Component } from '../engine/Component'
import { part } from '../engine/jsxRuntime'
import { Label } from '../engine/visuals'
import { FormatLeftTimeType, GameUtils } from '../framework/GameUtils'
import { services } from '../framework/services'
import { Text, type TextProps } from './Text'

/** Counts down to a moment on the server's clock, and writes the time that is left on the label beside it, if there is one. */
export class Countdown extends Component {
  /** Writes the seconds that are left; at the end it gets 0. */
  format = (seconds: number): string => (seconds > 0 ? GameUtils.FormatLeftTimeToHMS(seconds) : '')
  /** Called once, when the moment comes; not for one that had passed before the count began. */
  onEnd: (() => void) | null = null
  private endTime = 0
  private isCounting = false
  private shownSeconds = -1

  /** Seconds that are left, the started one included. */
  get secondsLeft(): number {
    return Math.max(0, Math.ceil(this.endTime - services.serverTime()))
  }

  /** Begins anew; a moment in the past, such as 0, only shows that no time is left. */
  countTo(end: number): void {
    this.endTime = end
    this.isCounting = this.secondsLeft > 0
    this.shownSeconds = -1
    this.show()
  }

  /** The clock is read each time: it jumps when the game comes back from the background. */
  override update(): void {
    if (this.isCounting) this.show()
  }

  private show(): void {
    const seconds = this.secondsLeft
    if (seconds === this.shownSeconds) return
    this.shownSeconds = seconds
    const label = this.node.get(Label)
    if (label) label.text = this.format(seconds)
    if (seconds > 0 || !this.isCounting) return
    this.isCounting = false
    this.onEnd?.()
  }
}

/** A `format` with days, hours and minutes. */
export const inDays = (seconds: number) => GameUtils.FormatLeftTime(seconds, FormatLeftTimeType.D_H_M)

type TimeLeftProps = Omit<TextProps, 'ref' | 'text' | 'parts'> & {
  /** Writes the seconds that are left; hours, minutes and seconds when left out, and nothing at the end. */
  format?: (seconds: number) => string
  onEnd?: () => void
  ref: (countdown: Countdown) => void
}

/** A text that counts down: `ref` gives `countTo(time)`. */
export function TimeLeft({ format, onEnd, ref, ...props }: TimeLeftProps) {
  const countdown = part(Countdown, { ...(format && { format }), ...(onEnd && { onEnd }) })
  ref(countdown)
  return <Text {...props} parts={[countdown]} />
}
