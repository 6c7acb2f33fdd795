import { FollowsWindow } from '../engine/FollowsWindow'
import type { Node } from '../engine/Node'
import { coveredEdges, type CoveredEdges, designSize, visibleSize, windowSize } from '../engine/view'

/** Where the device does not tell, a window above this ratio of height to width is taken to have a camera cut-out at its top. */
const cutOutRatio = 2.1
const cutOutHeight = 80

/** What of the window the device covers, as far as is known. */
export function unsafeEdges(): CoveredEdges {
  const ratio = windowSize.height / windowSize.width
  return coveredEdges ?? { top: ratio > cutOutRatio ? cutOutHeight : 0, bottom: 0 }
}

/** Fits a full-screen prefab to the window: design size, or the whole height of taller windows, without what the device covers. */
export class UISafeArea extends FollowsWindow {
  /** The area to fit; this component's own node when left out. */
  safeTransform: Node | null = null

  protected override fit(): void {
    this.updateSafeArea()
  }

  updateSafeArea(): void {
    const { top, bottom } = unsafeEdges()
    const height = visibleSize.height - top - bottom
    this.node.setPosition(0, (bottom - top) / 2)
    const area = this.safeTransform ?? this.node
    area.setAnchor(0.5, 0.5)
    area.setSize(designSize.width, height)
  }
}
