import type { ProgressBar } from '../../engine/ProgressBar'
import { ScrollListView } from '../../framework/lists/ScrollListView'
import type { PassLevel } from './PassData'

/** The steps of a pass, with a track beside them that is full down to the last one that was reached. */
export class PassPortListView extends ScrollListView<PassLevel> {
  /** As long as the view is high. */
  track!: ProgressBar
  private curIndex = -1

  setProgressBar(index: number): void {
    this.curIndex = index
    this.showTrack()
  }

  override onScrolling(): void {
    super.onScrolling()
    this.showTrack()
  }

  /** The last steps stay at the lower edge. */
  override scrollToIndex(index: number, time = 0): void {
    const lastTop = this.rootNode.height - this._scrollHeight
    const top = Math.max(0, Math.min(lastTop, this.paddingTop + index * (this.height + this.spacingY)))
    this.scrollView.scrollTo(0, top, time)
    if (!time) this.updateItemListByOffset({ x: 0, y: top })
    this.showTrack()
  }

  private showTrack(): void {
    const { node } = this.track
    if (this.curIndex < 0) {
      this.track.progress = 0
      return
    }
    const { x, y } = this.getItemPosition(this.curIndex)
    const world = this.rootNode.toWorld(x, y)
    // The bar is turned: it grows downwards.
    this.track.progress = node.toLocal(world.x, world.y).x / node.width + 0.5
  }
}
