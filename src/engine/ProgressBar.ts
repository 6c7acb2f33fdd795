import { Component } from './Component'
import type { Sprite } from './visuals'

/** Shows a share from 0 to 1 by the length of a bar, or by its fill when the bar's picture has a fill mode. */
export class ProgressBar extends Component {
  /** The bar that grows; its node's anchor is at the end where it starts. */
  bar: Sprite | null = null
  /** Length of the full bar; without one, that of this component's node. */
  length = 0
  private share = 0

  get progress(): number {
    return this.share
  }

  set progress(value: number) {
    this.share = Math.max(0, Math.min(1, value || 0))
    this.show()
  }

  override onLoad(): void {
    this.show()
  }

  private show(): void {
    const { bar } = this
    if (!bar) return
    if (bar.fillMode === 'none') bar.node.width = (this.length || this.node.width) * this.share
    else bar.fill = this.share
  }
}
