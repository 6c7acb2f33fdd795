import type { Box } from '../../../common/battle/combatRows'
import type { Point } from '../../engine/Node'

/** Whatever can be hit: a box about the place of its root node. */
export interface Body {
  readonly rootNode: Readonly<Point>
  readonly bodyWidth: number
  readonly bodyHeight: number
}

/** A rectangle, upright or turned, or a circle, about a centre. Touching edges do not meet. */
export class HitArea {
  x = 0
  y = 0
  /** Half the size of the upright box about the whole area. */
  reachX = 0
  reachY = 0
  private halfWidth = 0
  private halfHeight = 0
  private cos = 1
  private sin = 0
  private radius = 0

  /** Takes another shape; an empty one touches nothing. `angle` is in degrees and turns rectangles only. */
  set(center: Readonly<Point>, { width, height, radius }: Box, angle = 0): this {
    this.x = center.x
    this.y = center.y
    this.sin = 0
    this.radius = 0
    if (width !== undefined) {
      this.setRectangle(width / 2, (height ?? 0) / 2, angle)
    } else {
      this.radius = radius ?? 0
      this.reachX = this.reachY = radius ?? -Infinity
    }
    return this
  }

  private setRectangle(halfWidth: number, halfHeight: number, angle: number): void {
    this.halfWidth = halfWidth
    this.halfHeight = halfHeight
    this.cos = Math.cos((angle * Math.PI) / 180)
    this.sin = angle === 0 ? 0 : Math.sin((angle * Math.PI) / 180)
    const [cos, sin] = [Math.abs(this.cos), Math.abs(this.sin)]
    this.reachX = halfWidth * cos + halfHeight * sin
    this.reachY = halfWidth * sin + halfHeight * cos
  }

  touches({ rootNode, bodyWidth, bodyHeight }: Body): boolean {
    return this.meetsBox(rootNode.x, rootNode.y, bodyWidth / 2, bodyHeight / 2)
  }

  meetsBox(x: number, y: number, halfWidth: number, halfHeight: number): boolean {
    const dx = x - this.x
    const dy = y - this.y
    if (Math.abs(dy) >= this.reachY + halfHeight || Math.abs(dx) >= this.reachX + halfWidth) return false
    if (this.radius > 0) return this.isInCircle(dx, dy, halfWidth, halfHeight)
    return this.sin === 0 || this.meetsTurned(dx, dy, halfWidth, halfHeight)
  }

  private isInCircle(dx: number, dy: number, halfWidth: number, halfHeight: number): boolean {
    const gapX = Math.max(0, Math.abs(dx) - halfWidth)
    const gapY = Math.max(0, Math.abs(dy) - halfHeight)
    return gapX * gapX + gapY * gapY < this.radius * this.radius
  }

  /** No edge of the turned rectangle separates the two; the upright edges have been tried already. */
  private meetsTurned(dx: number, dy: number, halfWidth: number, halfHeight: number): boolean {
    const { cos, sin } = this
    const along = Math.abs(dx * cos + dy * sin)
    const across = Math.abs(dy * cos - dx * sin)
    const [absCos, absSin] = [Math.abs(cos), Math.abs(sin)]
    return (
      along < this.halfWidth + halfWidth * absCos + halfHeight * absSin &&
      across < this.halfHeight + halfWidth * absSin + halfHeight * absCos
    )
  }
}

/** Searches run in great numbers, one after the other: they share one area. */
export const searchArea = new HitArea()
