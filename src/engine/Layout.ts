import { Component } from './Component'
import { onFrameEnd } from './frame'
import { guarded } from './guard'
import type { Node } from './Node'
import { sizeLabels } from './textSize'

/** How children stand: side by side, one below the other, or in rows that fill the node's width. */
export type LayoutKind = 'row' | 'column' | 'grid'

/** Places the active children of its node one after another. */
export class Layout extends Component {
  kind: LayoutKind = 'row'
  gapX = 0
  gapY = 0
  padLeft = 0
  padRight = 0
  padTop = 0
  padBottom = 0
  /** The node takes the length of its children: a row its width, a column and a grid its height. */
  fit = true
  /** Rows of a grid, and a row or column that is shorter than its node, stand in the middle. */
  centered = false

  override onEnable(): void {
    layouts.add(this)
  }

  override onDisable(): void {
    layouts.delete(this)
  }

  /** Places the children at once; sizes can be read afterwards. It also happens at the end of every frame. */
  arrange(): void {
    sizeLabels()
    this.place()
  }

  /** Used by the layouts alone. */
  place(): void {
    const children = this.node.children.filter((child) => child.active)
    for (const child of children) child.get(Layout)?.place()
    const lines = this.breakLines(children)
    const size = this.measure(lines)
    const { node } = this
    if (this.fit && this.kind === 'row') node.width = size.width
    if (this.fit && this.kind !== 'row') node.height = size.height
    const left = -node.anchorX * node.width + this.padLeft
    let top = (1 - node.anchorY) * node.height - this.padTop
    if (this.centered && this.kind === 'column') top -= (node.height - size.height) / 2
    for (const line of lines) {
      const width = lengthOf(line, this.gapX)
      const free = node.width - this.padLeft - this.padRight - width
      let x = left + (this.centered && this.kind !== 'column' ? free / 2 : 0)
      const height = Math.max(...line.map(heightOf))
      for (const child of line) {
        const childWidth = widthOf(child)
        child.x = this.kind === 'column' ? this.acrossColumn(child) : x + child.anchorX * childWidth
        child.y = this.kind === 'row' ? this.acrossRow(child) : top - (height - heightOf(child)) / 2 - (1 - child.anchorY) * heightOf(child)
        x += childWidth + this.gapX
      }
      top -= height + this.gapY
    }
  }

  private breakLines(children: Node[]): Node[][] {
    if (children.length === 0) return []
    if (this.kind === 'row') return [children]
    if (this.kind === 'column') return children.map((child) => [child])
    const room = this.node.width - this.padLeft - this.padRight
    const lines: Node[][] = []
    for (const child of children) {
      const line = lines.at(-1)
      if (line && lengthOf([...line, child], this.gapX) <= room + 0.01) line.push(child)
      else lines.push([child])
    }
    return lines
  }

  private measure(lines: Node[][]): { width: number; height: number } {
    const heights = lines.map((line) => Math.max(...line.map(heightOf)))
    return {
      width: Math.max(0, ...lines.map((line) => lengthOf(line, this.gapX))) + this.padLeft + this.padRight,
      height: heights.reduce((sum, height) => sum + height, 0) + Math.max(0, lines.length - 1) * this.gapY + this.padTop + this.padBottom,
    }
  }

  /** A row's children stand in the middle of its height, between the paddings; a column's likewise. */
  private acrossRow(child: Node): number {
    const { node } = this
    const middle = (0.5 - node.anchorY) * node.height + (this.padBottom - this.padTop) / 2
    return middle + (child.anchorY - 0.5) * heightOf(child)
  }

  private acrossColumn(child: Node): number {
    const { node } = this
    const middle = (0.5 - node.anchorX) * node.width + (this.padLeft - this.padRight) / 2
    return middle + (child.anchorX - 0.5) * widthOf(child)
  }
}

const layouts = new Set<Layout>()

function widthOf(node: Node): number {
  return node.width * Math.abs(node.scaleX)
}

function heightOf(node: Node): number {
  return node.height * Math.abs(node.scaleY)
}

function lengthOf(line: Node[], gap: number): number {
  return line.reduce((sum, node) => sum + widthOf(node), 0) + (line.length - 1) * gap
}

onFrameEnd(() => {
  // A layout inside another is placed by the outer one.
  for (const layout of layouts) if (!layout.node.parent?.get(Layout)?.running) guarded(() => layout.place())
})
