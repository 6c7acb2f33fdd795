import { Changed, type Component } from './Component'
import { guarded } from './guard'
import { enterFrame } from './frame'

export interface Point {
  x: number
  y: number
}

type ComponentClass<T extends Component> = abstract new () => T

/** What the drawing side wants to know; nobody listens when there is no picture. */
export interface TreeWatcher {
  /** Called once per node until its `changed` is set back to 0. */
  changed(node: Node): void
  destroyed(node: Node): void
}

/** The root of the live tree. */
export let liveRoot: Node | null = null
function setLiveRoot(root: Node): void {
  liveRoot = root
}

let watcher: TreeWatcher | null = null
export function watchTree(next: TreeWatcher | null): void {
  watcher = next
}

/**
 * One place in the scene tree. y grows upwards, angles turn counter-clockwise in degrees,
 * children stand relative to their parent's anchor point.
 */
export class Node {
  readonly children: Node[] = []
  readonly components: Component[] = []
  /** Changes the drawing side has not copied yet (bits of `Changed`). */
  changed = 0
  isValid = true
  /** True while this node and all above it are active, up to the root of the live tree. */
  live = false
  /** Swallows every touch that would reach this node, anything in it or anything below it. */
  isTouchWall = false

  private parentNode: Node | null = null
  private isActive = true
  private xValue = 0
  private yValue = 0
  private angleValue = 0
  private scaleXValue = 1
  private scaleYValue = 1
  private zoomValue = 1
  private widthValue = 0
  private heightValue = 0
  private anchorXValue = 0.5
  private anchorYValue = 0.5
  private opacityValue = 255

  constructor(public name = '') {}

  // Place and size

  get x(): number { return this.xValue }
  set x(value: number) { if (value !== this.xValue) { this.xValue = value; this.markChanged(Changed.place) } }
  get y(): number { return this.yValue }
  set y(value: number) { if (value !== this.yValue) { this.yValue = value; this.markChanged(Changed.place) } }
  get angle(): number { return this.angleValue }
  set angle(value: number) { if (value !== this.angleValue) { this.angleValue = value; this.markChanged(Changed.place) } }
  get scaleX(): number { return this.scaleXValue }
  set scaleX(value: number) { if (value !== this.scaleXValue) { this.scaleXValue = value; this.markChanged(Changed.place) } }
  get scaleY(): number { return this.scaleYValue }
  set scaleY(value: number) { if (value !== this.scaleYValue) { this.scaleYValue = value; this.markChanged(Changed.place) } }
  get width(): number { return this.widthValue }
  set width(value: number) { if (value !== this.widthValue) { this.widthValue = value; this.markChanged(Changed.looks) } }
  get height(): number { return this.heightValue }
  set height(value: number) { if (value !== this.heightValue) { this.heightValue = value; this.markChanged(Changed.looks) } }
  get anchorX(): number { return this.anchorXValue }
  set anchorX(value: number) { if (value !== this.anchorXValue) { this.anchorXValue = value; this.markChanged(Changed.looks) } }
  get anchorY(): number { return this.anchorYValue }
  set anchorY(value: number) { if (value !== this.anchorYValue) { this.anchorYValue = value; this.markChanged(Changed.looks) } }
  /** 0 to 255, for the whole subtree. A node with opacity 0 still takes part in layouts and touches. */
  get opacity(): number { return this.opacityValue }
  set opacity(value: number) { if (value !== this.opacityValue) { this.opacityValue = value; this.markChanged(Changed.place) } }
  /** Both scale axes at once; reads the x axis. */
  get scale(): number { return this.scaleXValue }
  set scale(value: number) { this.scaleX = value; this.scaleY = value }

  /** How much larger it is for a moment, on top of its scale: what stands beside it in a layout stays where it is. */
  get zoom(): number { return this.zoomValue }
  set zoom(value: number) { if (value !== this.zoomValue) { this.zoomValue = value; this.markChanged(Changed.place) } }

  setPosition(x: number, y: number): void { this.x = x; this.y = y }
  setScale(x: number, y = x): void { this.scaleX = x; this.scaleY = y }
  setSize(width: number, height: number): void { this.width = width; this.height = height }
  setAnchor(x: number, y: number): void { this.anchorX = x; this.anchorY = y }

  /** A point relative to this node's anchor, in world (= touch) coordinates. */
  toWorld(x = 0, y = 0): Point {
    let outerX = x * this.scaleXValue * this.zoomValue
    let outerY = y * this.scaleYValue * this.zoomValue
    if (this.angleValue !== 0) {
      const turn = (this.angleValue * Math.PI) / 180
      const turnedX = outerX * Math.cos(turn) - outerY * Math.sin(turn)
      outerY = outerX * Math.sin(turn) + outerY * Math.cos(turn)
      outerX = turnedX
    }
    outerX += this.xValue
    outerY += this.yValue
    return this.parentNode ? this.parentNode.toWorld(outerX, outerY) : { x: outerX, y: outerY }
  }

  /** A point in world coordinates, relative to this node's anchor. */
  toLocal(x: number, y: number): Point {
    const point = this.parentNode ? this.parentNode.toLocal(x, y) : { x, y }
    const dx = point.x - this.xValue
    const dy = point.y - this.yValue
    const scaleX = this.scaleXValue * this.zoomValue
    const scaleY = this.scaleYValue * this.zoomValue
    if (this.angleValue === 0) return { x: dx / scaleX, y: dy / scaleY }
    const turn = (-this.angleValue * Math.PI) / 180
    return {
      x: (dx * Math.cos(turn) - dy * Math.sin(turn)) / scaleX,
      y: (dx * Math.sin(turn) + dy * Math.cos(turn)) / scaleY,
    }
  }

  /** The middle of this node's box, in world coordinates. */
  get middle(): Point {
    return this.toWorld((0.5 - this.anchorXValue) * this.widthValue, (0.5 - this.anchorYValue) * this.heightValue)
  }

  /** True when a world point lies within this node's box. */
  contains(worldX: number, worldY: number): boolean {
    const { x, y } = this.toLocal(worldX, worldY)
    const left = -this.anchorXValue * this.widthValue
    const bottom = -this.anchorYValue * this.heightValue
    return x >= left && x <= left + this.widthValue && y >= bottom && y <= bottom + this.heightValue
  }

  // Tree

  get parent(): Node | null { return this.parentNode }

  /** This node and all that it lies in, from the inside out. */
  get withParents(): Node[] { return [this, ...(this.parentNode?.withParents ?? [])] }

  addChild(child: Node): void { this.insertChild(child, this.children.length) }

  /** A child that comes from another place of the live tree lives on without a break. */
  insertChild(child: Node, index: number): void {
    child.leaveParent()
    this.children.splice(index, 0, child)
    child.parentNode = this
    this.markChanged(Changed.tree)
    child.setLive(this.live && child.isActive)
  }

  /** Takes this node out of its parent; it keeps its components, children and state. */
  detach(): void {
    this.leaveParent()
    this.setLive(false)
  }

  private leaveParent(): void {
    const parent = this.parentNode
    if (!parent) return
    // The oldest mostly go first, and a long list gives away its first a hundred times faster like this.
    if (parent.children[0] === this) parent.children.shift()
    else parent.children.splice(parent.children.indexOf(this), 1)
    this.parentNode = null
    parent.markChanged(Changed.tree)
  }

  get siblingIndex(): number { return this.parentNode ? this.parentNode.children.indexOf(this) : 0 }

  set siblingIndex(index: number) {
    const parent = this.parentNode
    const from = this.siblingIndex
    const to = Math.max(0, Math.min(index, (parent?.children.length ?? 0) - 1))
    if (!parent || from === to) return
    parent.children.splice(from, 1)
    parent.children.splice(to, 0, this)
    parent.markChanged(Changed.tree)
  }

  moveToTop(): void { this.siblingIndex = Infinity }

  child(name: string): Node | null { return this.children.find((child) => child.name === name) ?? null }

  /** The node at a path of names such as "Canvas/UIRoot". */
  find(path: string): Node | null {
    return path.split('/').reduce<Node | null>((node, name) => node?.child(name) ?? null, this)
  }

  /** This node and all below it, parents before their children. */
  *walk(): Generator<Node> {
    const waiting: Node[] = [this]
    for (let node = waiting.pop(); node; node = waiting.pop()) {
      yield node
      waiting.push(...[...node.children].reverse())
    }
  }

  destroyChildren(): void { for (const child of [...this.children]) child.destroy() }

  /** Ends this node and all below it at once. */
  destroy(): void {
    if (!this.isValid) return
    const ended = [...this.walk()]
    for (const node of ended) node.isValid = false
    this.detach()
    for (const node of ended) {
      for (const component of [...node.components]) component.end()
      endHooks.forEach((hook) => hook(node))
      watcher?.destroyed(node)
    }
  }

  // Life

  /** The node's own flag; see `live` for the whole path. */
  get active(): boolean { return this.isActive }

  set active(value: boolean) {
    if (value === this.isActive) return
    this.isActive = value
    this.markChanged(Changed.place)
    this.setLive(value && (this.parentNode?.live ?? false))
  }

  /** Makes this node the root of the live tree. */
  becomeRoot(): void {
    setLiveRoot(this)
    this.setLive(true)
  }

  private setLive(live: boolean): void {
    if (live === this.live) return
    this.spreadLive(live)
    if (live) this.loadSubtree()
    this.refreshSubtree()
  }

  private spreadLive(live: boolean): void {
    this.live = live
    for (const child of this.children) if (child.isActive && child.live !== live) child.spreadLive(live)
  }

  private loadSubtree(): void {
    for (const component of [...this.components]) guarded(() => component.load())
    for (const child of [...this.children]) if (child.live) child.loadSubtree()
  }

  private refreshSubtree(): void {
    this.refreshComponents()
    for (const child of [...this.children]) if (child.isActive) child.refreshSubtree()
  }

  /** Starts and stops components as the node's life and their own `enabled` ask for. */
  refreshComponents(): void {
    for (const component of [...this.components]) {
      const running = this.live && this.isValid && component.enabled
      if (running === component.running) continue
      if (running) {
        component.running = true
        guarded(() => component.load())
        enterFrame(component)
        guarded(() => component.onEnable())
      } else {
        component.disable()
      }
    }
  }

  // Components

  add<T extends Component>(component: T): T {
    component.node = this
    this.components.push(component)
    this.markChanged(Changed.looks)
    if (this.live) {
      guarded(() => component.load())
      this.refreshComponents()
    }
    return component
  }

  get<T extends Component>(type: ComponentClass<T>): T | null {
    return (this.components.find((component) => component instanceof type) as T | undefined) ?? null
  }

  /** The first component of a kind on this node or below it. */
  getBelow<T extends Component>(type: ComponentClass<T>): T | null {
    for (const node of this.walk()) {
      const found = node.get(type)
      if (found) return found
    }
    return null
  }

  /** Removes one component, as if its node were destroyed. */
  remove(component: Component): void {
    const index = this.components.indexOf(component)
    if (index < 0) return
    this.components.splice(index, 1)
    component.end()
    this.markChanged(Changed.looks)
  }

  markChanged(bits: number): void {
    if (this.changed === 0) watcher?.changed(this)
    this.changed |= bits
  }
}

/** What else must stop when a node ends (tweens, clips, touches). */
const endHooks: ((node: Node) => void)[] = []
export function onNodeEnd(hook: (node: Node) => void): void {
  endHooks.push(hook)
}
