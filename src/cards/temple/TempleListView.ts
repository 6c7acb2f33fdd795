import type { Node } from '../../engine/Node'
import { ScrollListView } from '../../framework/lists/ScrollListView'
import type { TempleNode } from '../TempleData'

/** The highest that light rises in a bar. */
const MAX_HEIGHT = 1140

/** The ladder of the temple, with a bar of light for each track up to its last step. */
export class TempleListView extends ScrollListView<TempleNode> {
  /** Grow upwards from their place; of the bonuses, then of the skills. */
  progressBarUITransformList: Node[] = []
  private readonly _progressIdxList = [-1, -1]

  override onLoad(): void {
    super.onLoad()
    this.scrollView.scrolled.listen(() => this.showBars())
  }

  setProgressBar(propIdx?: number, skillIdx?: number): void {
    if (propIdx !== undefined) this._progressIdxList[0] = propIdx
    if (skillIdx !== undefined) this._progressIdxList[1] = skillIdx
    this.showBars()
  }

  private showBars(): void {
    this.progressBarUITransformList.forEach((bar, track) => {
      const index = this._progressIdxList[track]!
      const height = index < 0 ? 0 : this.heightOfStep(bar, index)
      bar.height = Math.max(0, Math.min(height, MAX_HEIGHT))
      bar.active = bar.height > 0
    })
  }

  /** Where a step stands above the foot of a bar. */
  private heightOfStep(bar: Node, index: number): number {
    const { x, y } = this.getItemPosition(index)
    const world = this.rootNode.toWorld(x, y)
    return bar.toLocal(world.x, world.y).y
  }

  /** Brings a step to a height on the screen. */
  scrollToDesPos({ desWorldY, idx }: { desWorldY: number; idx: number }): void {
    const { scrollView } = this
    const wanted = this.rootNode.toLocal(0, desWorldY).y
    const { x, y } = scrollView.offset
    scrollView.scrollTo(x, y + wanted - this.getItemPosition(idx).y, 0.2)
  }
}
