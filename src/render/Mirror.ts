import { Changed } from '../engine/Component'
import { guarded } from '../engine/guard'
import { watchTree, type Node } from '../engine/Node'
import { covers } from '../engine/visuals'
import { NodeView } from './NodeView'

/** Draws what a node looks like into its view; called again whenever its looks have changed. */
export type Painter = (node: Node, view: NodeView) => void

/** How many nodes out of sight are drawn anew in one frame. */
const AT_ONCE = 20

/** Keeps one view for each node of the tree that has ever been in sight, and copies what has changed. */
export class Mirror {
  readonly root: NodeView
  private readonly views = new Map<Node, NodeView>()
  private changedNodes: Node[] = []
  private covered = new Set<NodeView>()
  /** Nodes out of sight that have still to be drawn anew. */
  private readonly outdated = new Set<Node>()
  /** Nodes out of sight whose texts have made room for others. */
  private readonly bare = new Set<Node>()

  constructor(rootNode: Node, private readonly paint: Painter, private readonly forget: Painter, private readonly dropTexts: (view: NodeView) => void) {
    watchTree({
      changed: (node) => this.changedNodes.push(node),
      destroyed: (node) => this.drop(node),
    })
    this.root = this.createView(rootNode)
  }

  /** Copies every change since the last call. */
  update(): void {
    const nodes = this.changedNodes
    this.changedNodes = []
    for (const node of nodes) {
      const view = this.views.get(node)
      // One that fails keeps nothing else from the screen.
      guarded(() => (view ? this.copy(node, view) : this.welcome(node)))
    }
    this.paintOutdated()
    this.leaveOutCovered()
  }

  /** A hall behind a full screen would cost as much as one that is seen. */
  private leaveOutCovered(): void {
    const covered = new Set<NodeView>()
    for (const cover of covers) {
      for (const node of isOpaque(cover) ? drawnBefore(cover) : []) {
        const view = this.views.get(node)
        if (view) covered.add(view)
      }
    }
    for (const view of this.covered) if (!covered.has(view) && !view.destroyed) view.renderable = true
    for (const view of covered) view.renderable = false
    this.covered = covered
  }

  /** Draws a tree that is not shown yet: then little is left to do when it is. */
  prepare(node: Node): void {
    if (!this.views.has(node)) this.createView(node)
  }

  /** Draws all looks anew: what is in sight at once, and the rest a few in each frame, or when it is shown. */
  repaint(): void {
    for (const [node, view] of this.views) {
      if (node.live) this.paint(node, view)
      else this.outdated.add(node)
    }
  }

  /** Gives back the texts of all that is out of sight: each is drawn anew when it is shown. */
  dropHiddenTexts(): void {
    for (const [node, view] of this.views) {
      if (node.live || view.texts.length === 0) continue
      this.dropTexts(view)
      this.bare.add(node)
    }
  }

  private paintOutdated(): void {
    for (const node of this.bare) if (node.live && this.bare.delete(node)) this.outdated.add(node)
    let left = AT_ONCE
    for (const node of this.outdated) {
      if (!node.live && left-- <= 0) continue
      this.outdated.delete(node)
      const view = this.views.get(node)
      if (view) this.paint(node, view)
    }
  }

  end(): void {
    watchTree(null)
    this.root.destroy({ children: true })
  }

  /** A node that was hidden until now gets its view when it is shown for the first time. */
  private welcome(node: Node): void {
    node.changed = 0
    const parentView = node.active && node.parent ? this.views.get(node.parent) : undefined
    if (parentView) this.arrangeChildren(node.parent!, parentView)
  }

  private createView(node: Node): NodeView {
    const view = new NodeView()
    this.views.set(node, view)
    node.changed = Changed.all
    this.copy(node, view)
    return view
  }

  private copy(node: Node, view: NodeView): void {
    const changed = node.changed
    node.changed = 0
    if (changed & Changed.place) {
      view.visible = node.active
      view.position.set(node.x, -node.y)
      view.scale.set(node.scaleX * node.zoom, node.scaleY * node.zoom)
      view.angle = -node.angle
      view.alpha = node.opacity / 255
    }
    if (changed & Changed.looks) this.paint(node, view)
    if (changed & Changed.tree) this.arrangeChildren(node, view)
  }

  private arrangeChildren(node: Node, view: NodeView): void {
    const wanted = new Set<NodeView>()
    for (const child of node.children) {
      const known = this.views.get(child)
      if (known) wanted.add(known)
      else if (child.active) wanted.add(this.createView(child))
      else child.changed = 0
    }
    if (view.clip) wanted.add(view.clip)
    for (const old of [...view.children]) if (!wanted.has(old as NodeView)) view.removeChild(old)
    let index = 0
    for (const child of wanted) {
      if (view.children[index] !== child) view.addChildAt(child, index)
      index += 1
    }
  }

  private drop(node: Node): void {
    const view = this.views.get(node)
    if (!view) return
    this.views.delete(node)
    this.bare.delete(node)
    this.forget(node, view)
    view.destroy()
  }
}

function isOpaque(node: Node): boolean {
  return node.withParents.every(({ opacity }) => opacity >= 255)
}

/** The nodes that stand below this one, each with all that it holds. */
function drawnBefore(node: Node): Node[] {
  return node.withParents.flatMap((on) => on.parent?.children.slice(0, on.siblingIndex) ?? [])
}
