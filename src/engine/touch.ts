import { onEveryFrame } from './frame'
import { guarded } from './guard'
import { liveRoot, type Node, type Point } from './Node'
import { designSize, onResize } from './view'
import { Mask } from './visuals'

export type TouchPhase = 'start' | 'move' | 'end' | 'cancel'

/** What a node does with touches. `cancel` comes in place of `end` when the release lies outside the node. */
export type TouchListener = { [Phase in TouchPhase]?: (touch: Touch) => void }

interface ListenOptions {
  /** Hears the touches before the nodes inside, whatever those do with them. */
  early?: boolean
  /** Whether the node is something to aim at at the moment: a small one is then also met a little beside it. */
  isTarget?: () => boolean
  /** Whether the nodes that lie below are touched as well. */
  isOpenAt?: (place: Point) => boolean
}

interface Entry extends ListenOptions {
  listener: TouchListener
}
const entriesOf = new WeakMap<Node, Set<Entry>>()

/** Who listens there at this moment. */
function entriesAt(node: Node): Entry[] {
  return [...(entriesOf.get(node) ?? [])]
}

/** Hears the touches that start on a node or on what lies inside it, children first. The result ends the listening. */
export function listenTouch(node: Node, listener: TouchListener, options: ListenOptions = {}): () => void {
  const entries = entriesOf.get(node) ?? new Set<Entry>()
  const entry = { listener, ...options }
  entriesOf.set(node, entries.add(entry))
  return () => {
    entries.delete(entry)
    if (entries.size === 0 && entriesOf.get(node) === entries) entriesOf.delete(node)
  }
}

/** One finger from its start to its release, in world coordinates. */
export class Touch {
  x: number
  y: number
  /** Way since the last event. */
  dx = 0
  dy = 0
  /** Nodes that took the start, topmost first; they get all that follows. */
  private takers: Node[] = []
  private heard = new Set<Entry>()
  private isStopped = false
  /** The system has taken the finger away, for a call or a gesture of its own: nobody has let go. */
  isLost = false
  /** It has taken hold of a button, a role or a list, and does not only rest somewhere. */
  isHolding = false
  /** What it has met, or what has taken it over. */
  target: Node | null = null
  /** Seconds since it was felt last. */
  age = 0
  /** It has pressed a button. */
  hasPressed = false
  /** It was one that nobody aims at, so that the next tap may follow at once. */
  isCasual = false
  /** It has been taken by a button that must be seen first. */
  isMeant = false

  constructor(readonly finger: number, readonly startX: number, readonly startY: number) {
    this.x = startX
    this.y = startY
  }

  /** The nodes around the listening one do not hear this event. */
  stop(): void {
    this.isStopped = true
  }

  isOn(node: Node): boolean {
    return this.takers.some((taker) => isInside(taker, node))
  }

  /** Takes the touch from everything inside a node, which gets a cancel; the node has it from now on. */
  takeOver(node: Node): void {
    const inside = this.takers.filter((taker) => taker !== node && isInside(taker, node))
    if (inside.length === 0) return
    const place = this.takers.indexOf(inside[0])
    this.takers = this.takers.filter((taker) => taker !== node && !inside.includes(taker))
    this.takers.splice(place, 0, node)
    this.target = node
    for (const taker of inside) {
      const around = taker.withParents
      for (const on of around.slice(0, around.indexOf(node))) this.call(on, 'cancel', false)
    }
  }

  /** Used by the touch functions below alone. */
  begin(root: Node): void {
    for (const node of reachedAt(root, this.x, this.y)) {
      this.takers.push(node)
      this.target ??= node
      this.deliver(node, 'start')
    }
    this.isHolding = this.takers.some(isHandle)
  }

  follow(phase: 'move' | 'end' | 'cancel', x = this.x, y = this.y): void {
    this.dx = x - this.x
    this.dy = y - this.y
    this.x = x
    this.y = y
    this.age = 0
    this.heard.clear()
    for (const taker of [...this.takers]) {
      if (!this.takers.includes(taker) || !taker.live) continue
      if (isWalled(taker)) {
        this.takers.splice(this.takers.indexOf(taker), 1)
        this.deliver(taker, 'cancel')
      } else {
        this.deliver(taker, phase === 'end' && missBy(taker, x, y, ROLL) === Infinity ? 'cancel' : phase)
      }
    }
  }

  private deliver(taker: Node, phase: TouchPhase): void {
    const path: Node[] = []
    for (const node of taker.withParents) {
      path.push(node)
      // What lies behind a wall does not hear of new touches.
      if (phase === 'start' && node.isTouchWall) path.length = 0
    }
    this.isStopped = false
    for (const node of [...path].reverse()) this.call(node, phase, true)
    for (const node of path) {
      if (this.isStopped || (phase !== 'cancel' && !this.takers.includes(taker))) return
      this.call(node, phase, false)
    }
  }

  private call(node: Node, phase: TouchPhase, early: boolean): void {
    for (const entry of entriesAt(node)) {
      const callback = entry.listener[phase]
      if (!callback || (entry.early ?? false) !== early || this.heard.has(entry) || !node.live) continue
      this.heard.add(entry)
      guarded(callback, this)
    }
  }
}

/** Whether the node is the outer one or lies somewhere below it. */
export function isInside(node: Node, outer: Node): boolean {
  return node.withParents.includes(outer)
}

function isWalled(node: Node): boolean {
  return node.withParents.some((on) => on.isTouchWall)
}

/** Whether a finger on the node has something in hand: lists follow it wherever it lies in them. */
function isHandle(node: Node): boolean {
  const isList = (on: Node) => entriesAt(on).some(({ early, listener }) => early && listener.move)
  return node.withParents.some((on) => isTarget(on) || isList(on))
}

/** A finger meets at least so much of what it aims at, in both directions. */
const FINGER = 88
/** A finger that goes no further means to stay: none rests quite still, nor lets go without rolling a little. */
export const ROLL = 18

/** What fills the screen is touched, but not aimed at. */
export function isTarget(node: Node): boolean {
  if (node.width >= designSize.width && node.height >= designSize.height) return false
  return entriesAt(node).some((entry) => entry.isTarget?.())
}

/** How far a point lies beside a node: 0 on it, infinite where no finger meets it. */
function missBy(node: Node, x: number, y: number, tolerance = 0): number {
  if (node.contains(x, y)) return 0
  if (!isTarget(node)) return Infinity
  const { middle } = node
  const corner = node.toWorld((1 - node.anchorX) * node.width, (1 - node.anchorY) * node.height)
  const [wayX, wayY] = [Math.abs(x - middle.x), Math.abs(y - middle.y)]
  const [halfWidth, halfHeight] = [Math.abs(corner.x - middle.x), Math.abs(corner.y - middle.y)]
  if (halfWidth * halfHeight === 0) return Infinity
  if (wayX > Math.max(halfWidth, FINGER / 2) + tolerance || wayY > Math.max(halfHeight, FINGER / 2) + tolerance) return Infinity
  return Math.hypot(Math.max(0, wayX - halfWidth), Math.max(0, wayY - halfHeight))
}

/** The listening nodes that a finger meets at a point, topmost first. */
function nodesAt(root: Node, x: number, y: number): Node[] {
  const found: Node[] = []
  collect(root, x, y, found)
  const met: Node[] = []
  let beside: Node | null = null
  for (const node of found) {
    const miss = node.isTouchWall ? 0 : missBy(node, x, y)
    if (miss > 0) {
      if (!beside || miss < missBy(beside, x, y)) beside = node
      continue
    }
    // What one aims at itself is not taken for its neighbour.
    if (beside && (!isTarget(node) || isInside(beside, node))) met.push(beside)
    beside = null
    met.push(node)
  }
  return beside ? [...met, beside] : met
}

/** Those of them that get a touch. */
function* reachedAt(root: Node, x: number, y: number): Generator<Node> {
  for (const node of nodesAt(root, x, y)) {
    const isOpen = entriesAt(node).some((entry) => entry.isOpenAt?.({ x, y }))
    yield node
    if (!isOpen) return
  }
}

/** Finds the listening nodes at a point, topmost first; true when a wall hides the rest. */
function collect(node: Node, x: number, y: number, found: Node[]): boolean {
  if (node.isTouchWall) {
    found.push(node)
    return true
  }
  if (node.get(Mask) && !node.contains(x, y)) return false
  for (let index = node.children.length - 1; index >= 0; index--) {
    const child = node.children[index]
    if (child.active && collect(child, x, y, found)) return true
  }
  if (entriesOf.has(node) && missBy(node, x, y) < Infinity) found.push(node)
  return false
}

/** The one touch there is. While it holds something other fingers are ignored; else the next one takes its place. */
let current: Touch | null = null

let isFresh = false

/** Two taps that are meant for one place are no further apart. */
const SAME_PLACE = 60
/** Seconds for which touches are remembered. The last one is until the next comes. */
const MEMORY = 1
let remembered: readonly Touch[] = []
onEveryFrame((dt) => {
  for (const touch of remembered) touch.age += dt
})

/** The taps before a touch where it has come down. A finger that has drawn something there was none. */
export function touchesBefore(touch: Pick<Touch, 'startX' | 'startY'>): readonly Touch[] {
  const isNear = (x: number, y: number) => Math.hypot(touch.startX - x, touch.startY - y) <= SAME_PLACE
  return remembered.filter((other) => other !== touch && isNear(other.startX, other.startY) && isNear(other.x, other.y))
}

/** Whether a finger would meet the same now as it has met. */
export function meetsSame({ x, y, target }: Touch): boolean {
  return liveRoot !== null && target === (nodesAt(liveRoot, x, y)[0] ?? null)
}

/** Whether a finger has met nothing that one aims at, and would meet the same there now. */
export function hasMissed(touch: Touch): boolean {
  return !(touch.target && isTarget(touch.target)) && meetsSame(touch)
}

/** Whether a finger is on a node or on something in it. */
export function isTouched(node: Node): boolean {
  return current?.isOn(node) ?? false
}

/** Whether a finger is down, or was since the last call: a quick tap has its place between two frames. */
export function wasTouched(): boolean {
  const was = isFresh || current !== null
  isFresh = false
  return was
}

/** `isFirst`: no other finger is down, so a touch that still seems to last has lost its release. */
export function touchStart(x: number, y: number, finger = 0, isFirst = false): void {
  if (current?.isHolding && current.finger !== finger && !isFirst) return
  dropTouch()
  if (!liveRoot) return
  isFresh = true
  current = new Touch(finger, x, y)
  remembered = [current, ...remembered.filter(({ age }, place) => place === 0 || age < MEMORY)]
  current.begin(liveRoot)
}

export function touchMove(x: number, y: number, finger = 0): void {
  if (current?.finger === finger) current.follow('move', x, y)
}

export function touchEnd(x: number, y: number, finger = 0): void {
  const touch = current
  if (touch?.finger !== finger) return
  current = null
  touch.follow('end', x, y)
}

/** The touch ends without a release, for instance because the page was left. */
export function touchCancel(finger = 0): void {
  const touch = current
  if (touch?.finger !== finger) return
  current = null
  touch.isLost = true
  touch.follow('cancel')
}

/** Ends the touch that there is without a release: what it has pressed does nothing. */
export function dropTouch(): void {
  if (current) touchCancel(current.finger)
}

// What it holds would lie elsewhere under the finger, and be let go there.
onResize(dropTouch)

/** The nodes that a new touch at a world position would reach, each followed by those around it. */
export function* touchedAt(x: number, y: number): Generator<Node> {
  if (!liveRoot || current) return
  for (const node of reachedAt(liveRoot, x, y)) {
    if (node.isTouchWall) return
    yield* node.withParents
  }
}

/** Which node a touch at a world position would reach first, apart from one that lies over everything; none behind a wall. */
export function nodeUnder(x: number, y: number, except: Node): Node | null {
  const reached = liveRoot && nodesAt(liveRoot, x, y).find((node) => node !== except)
  return reached && !reached.isTouchWall ? reached : null
}
