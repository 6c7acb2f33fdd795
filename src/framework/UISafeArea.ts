import { Component } from '../engine/Component'
import type { Node } from '../engine/Node'
import { designSize, onResize, windowSize } from '../engine/view'

/** From this ratio of height to width on, a window is taken to have a camera cut-out at its top. */
const cutOutRatio = 2.1
const cutOutHeight = 80

/** Fits a full-screen prefab to the window: design size, or the whole height of taller windows below the cut-out. */
export class UISafeArea extends Component {
  /** The area to fit; this component's own node when left out. */
  safeTransform: Node | null = null
  private stopListening: (() => void) | null = null

  override onLoad(): void {
    this.updateSafeArea()
    this.stopListening = onResize(() => this.updateSafeArea())
  }

  override onDestroy(): void {
    this.stopListening?.()
  }

  updateSafeArea(): void {
    const ratio = windowSize.height / windowSize.width
    const shift = ratio > cutOutRatio ? cutOutHeight : 0
    const height = Math.max(designSize.height, designSize.width * ratio) - shift
    this.node.setPosition(0, -shift / 2)
    const area = this.safeTransform ?? this.node
    area.setAnchor(0.5, 0.5)
    area.setSize(designSize.width, height)
  }
}
