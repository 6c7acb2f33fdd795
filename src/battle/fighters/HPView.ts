/*
 * Turns current and total hit points into a bar's fill and optional text.
 */
import { Component } from '../../engine/Component'
import type { ProgressBar } from '../../engine/ProgressBar'
import type { Label } from '../../engine/visuals'

/** A hit-point bar. */
export class HPView extends Component {
  hpProgress!: ProgressBar
  /** Some bars have no numbers. */
  hpTxt: Label | null = null

  showHp(current: number, total: number): void {
    // A zero total empties the bar rather than dividing by zero; 30 of 120 gives 0.25.
    this.hpProgress.progress = total > 0 ? current / total : 0
    if (this.hpTxt) this.hpTxt.text = `${current}/${total}`
  }
}
