import { FollowsWindow } from '../engine/FollowsWindow'
import { part, type Place } from '../engine/jsxRuntime'
import type { Node } from '../engine/Node'

/** Holds its node at the upper or the lower edge of the parent, in windows of every shape. */
class Edge extends FollowsWindow {
  /** In heights of the parent, from its middle. */
  side = 0.5

  protected override fit(): void {
    this.node.y = (this.node.parent?.height ?? 0) * this.side
  }
}

type EdgeProps = Omit<Place, 'y' | 'parts'> & { ref?: (node: Node) => void }

/** Its children stand relative to the middle of the upper edge. */
export function TopEdge(props: EdgeProps) {
  return <node name="top" {...props} parts={[part(Edge, { side: 0.5 })]} />
}

/** Its children stand relative to the middle of the lower edge. */
export function BottomEdge(props: EdgeProps) {
  return <node name="bottom" {...props} parts={[part(Edge, { side: -0.5 })]} />
}

/** Gives its node the height of the parent, but for what stays free at the upper and the lower edge. */
export class FillHeight extends FollowsWindow {
  above = 0
  below = 0

  protected override fit(): void {
    const { node, above, below } = this
    node.height = (node.parent?.height ?? 0) - above - below
    node.y = (below - above) / 2
  }
}
