import { Component } from './Component'
import { Flick } from './Flick'
import { tellChange } from './lastChange'
import type { Node, Point } from './Node'
import { Signal } from './Signal'
import { listenTouch, ROLL, type Touch } from './touch'
import { isReached } from './timers'
import { easings } from './tween'
import { Mask } from './visuals'

/** With this the speed of rolling out falls to a tenth in a second. */
const friction = Math.LN10
/** How hard the content is drawn back from beyond its ends. */
const pull = 18
/** Rolling and coming back are reckoned in steps of this length, whatever the frames do. */
const rollStep = 1 / 240
/** What is slower stands still. */
const restSpeed = 10
/** At what is faster nobody can aim: a touch stops the content and presses nothing. */
const aimSpeed = 150
/** In which the content follows a turn of the wheel. */
const turnTime = 0.1

/**
 * Shows a part of a larger content, its first child, and moves it with the finger.
 * The node's anchor must be its centre. Offsets count from the content's top left corner:
 * x grows as the content moves left, y as it moves up.
 */
export class ScrollView extends Component {
  horizontal = false
  vertical = true
  /** After every movement of the content, whoever moved it, at most one visible area apart. */
  readonly scrolled = new Signal()
  /** After the view has got another size. The content stands at the same place of it, as far as it reaches. */
  readonly resized = new Signal()
  private ownContent: Node | null = null
  private last: Point = { x: 0, y: 0 }
  /** Where the content was moved last, from the side of the view at which it begins. */
  private resting: Point = { x: 0, y: 0 }
  /** For which the content was placed. */
  private size = { width: 0, height: 0 }
  private speed: Point = { x: 0, y: 0 }
  /** A finger has the content: it stays where it is, or is dragged. */
  private isHeld = false
  private isDragging = false
  /** From the start of a drag until the content rolls on. */
  private flick: Flick | null = null
  private move: { from: Point; to: Point; time: number; elapsed: number } | null = null

  get content(): Node {
    return this.ownContent ?? this.node.children[0]
  }

  set content(node: Node) {
    this.ownContent = node
  }

  override onLoad(): void {
    this.place(this.clamp(this.offset))
    this.last = { x: this.content.x, y: this.content.y }
    this.rest()
    this.size = { width: this.node.width, height: this.node.height }
    // Last, because it loads the components beside this one.
    if (!this.node.get(Mask)) this.node.add(new Mask())
  }

  override onEnable(): void {
    this.untilDisabled(listenTouch(
      this.node,
      { start: (touch) => this.halt(touch), move: (touch) => this.drag(touch), end: () => this.drop(), cancel: () => this.drop() },
      { early: true },
    ))
  }

  override onDisable(): void {
    this.isHeld = this.isDragging = false
    this.stop()
  }

  get offset(): Point {
    const { content, node } = this
    return {
      x: -node.width / 2 - (content.x - content.anchorX * content.width),
      y: content.y + (1 - content.anchorY) * content.height - node.height / 2,
    }
  }

  /** The largest offset that keeps the view filled. */
  get maxOffset(): Point {
    const { content, node } = this
    return { x: Math.max(0, content.width - node.width), y: Math.max(0, content.height - node.height) }
  }

  /** The nearest offset at which the content may rest. One that is too short stays at the side of its anchor. */
  private clamp({ x, y }: Point): Point {
    const { content, node, maxOffset } = this
    const minX = content.anchorX > 0.5 ? Math.min(0, content.width - node.width) : 0
    const minY = content.anchorY < 0.5 ? Math.min(0, content.height - node.height) : 0
    return {
      x: this.horizontal ? Math.max(minX, Math.min(x, minX || maxOffset.x)) : x,
      y: this.vertical ? Math.max(minY, Math.min(y, minY || maxOffset.y)) : y,
    }
  }

  private place(offset: Point): void {
    const { content, node } = this
    content.setPosition(
      content.anchorX * content.width - node.width / 2 - offset.x,
      offset.y - (1 - content.anchorY) * content.height + node.height / 2,
    )
  }

  private rest(): void {
    const { content, node } = this
    this.resting = { x: content.x - (content.anchorX - 0.5) * node.width, y: content.y - (content.anchorY - 0.5) * node.height }
  }

  /** A window that is turned and turned back shows the same rows as before, even if there was no room for them in between. */
  private fitSize(): void {
    const { content, node, resting, size } = this
    if (node.width === size.width && node.height === size.height) return
    this.size = { width: node.width, height: node.height }
    this.stop()
    content.setPosition(resting.x + (content.anchorX - 0.5) * node.width, resting.y + (content.anchorY - 0.5) * node.height)
    this.place(this.clamp(this.offset))
    this.report()
    this.resting = resting
    this.resized.emit()
  }

  /** Tells of the way since the last event, in steps that no list can miss. */
  private report(): void {
    const { content, node, last } = this
    const wayX = content.x - last.x
    const wayY = content.y - last.y
    const steps = Math.ceil(Math.max(Math.abs(wayX) / (node.width || 1), Math.abs(wayY) / (node.height || 1)))
    if (steps > 0) this.rest()
    for (let step = 1; step <= steps; step++) {
      const x = last.x + (wayX * step) / steps
      const y = last.y + (wayY * step) / steps
      content.setPosition(x, y)
      this.last = { x, y }
      this.scrolled.emit()
      // A listener has moved the content itself: the next frame tells of the rest.
      if (content.x !== x || content.y !== y) return
    }
  }

  /** Moves to an offset, at once or over some seconds, never beyond the content's ends. */
  scrollTo(x: number, y: number, time = 0): void {
    this.stop()
    const to = this.clamp({ x: this.horizontal ? x : this.offset.x, y: this.vertical ? y : this.offset.y })
    if (time > 0) {
      this.move = { from: this.offset, to, time, elapsed: 0 }
    } else {
      this.place(to)
      this.report()
    }
  }

  scrollToTop(time = 0): void {
    this.scrollTo(this.offset.x, 0, time)
  }

  scrollToBottom(time = 0): void {
    this.scrollTo(this.offset.x, Infinity, time)
  }

  /** The content has become shorter: it comes back by itself, but not from where nothing of it would be seen. */
  comeBack(): void {
    const { offset, node } = this
    const inside = this.clamp(offset)
    if (Math.abs(offset.x - inside.x) < node.width && Math.abs(offset.y - inside.y) < node.height) return
    this.place(inside)
    this.report()
  }

  /** Fractions of the whole way, from the left and from the top. */
  scrollToFraction(x: number, y: number, time = 0): void {
    const max = this.maxOffset
    this.scrollTo(max.x * x, max.y * y, time)
  }

  /** Moves on by the mouse's wheel; false where the content has no way left. */
  turn(dx: number, dy: number): boolean {
    const from = this.move?.to ?? this.offset
    // A plain wheel turns up and down only, and moves what goes sideways too.
    const across = this.vertical || Math.abs(dx) > Math.abs(dy) ? dx : dy
    const to = this.clamp({ x: from.x + (this.horizontal ? across : 0), y: from.y + (this.vertical ? dy : 0) })
    if (Math.abs(to.x - from.x) + Math.abs(to.y - from.y) < 0.1) return false
    this.scrollTo(to.x, to.y, turnTime)
    return true
  }

  /** Ends rolling out and timed movements. */
  stop(): void {
    this.speed = { x: 0, y: 0 }
    this.move = null
    this.flick = null
  }

  override update(dt: number): void {
    this.fitSize()
    if (this.move) this.follow(this.move, dt)
    else if (this.isHeld) this.flick?.step(dt)
    else this.roll(dt)
    if (this.pace > aimSpeed) tellChange()
    this.report()
  }

  private follow(move: NonNullable<ScrollView['move']>, dt: number): void {
    const { x, y } = this.offset
    move.elapsed += dt
    const isOver = isReached(move.elapsed, move.time)
    const share = isOver ? 1 : easings.quadOut(move.elapsed / move.time)
    const to = { x: move.from.x + (move.to.x - move.from.x) * share, y: move.from.y + (move.to.y - move.from.y) * share }
    this.place(to)
    this.speed = { x: (to.x - x) / dt, y: (to.y - y) / dt }
    if (isOver) this.stop()
  }

  /** How fast the content moves, by itself or under the finger; where it turns beyond an end, how fast it is about to. */
  private get pace(): number {
    const { offset, flick } = this
    const speed = this.isHeld && flick ? flick.speed(rollStep) : this.speed
    const inside = this.clamp(offset)
    return Math.hypot(speed.x, speed.y) + pull * Math.hypot(offset.x - inside.x, offset.y - inside.y)
  }

  /** Rolls out, a little beyond an end if need be, and comes back from there without a swing. */
  private roll(dt: number): void {
    if (this.flick) this.speed = this.flick.speed(dt)
    this.flick = null
    if (this.pace < restSpeed) return
    const { offset, speed } = this
    const steps = Math.ceil(dt / rollStep)
    const time = dt / steps
    for (let step = 0; step < steps; step++) {
      const inside = this.clamp(offset)
      for (const axis of ['x', 'y'] as const) {
        const beyond = offset[axis] - inside[axis]
        speed[axis] -= (beyond === 0 ? friction * speed[axis] : pull * (pull * beyond + 2 * speed[axis])) * time
        offset[axis] += speed[axis] * time
      }
    }
    this.place(offset)
    if (this.pace >= restSpeed) return
    this.place(this.clamp(offset))
    this.stop()
  }

  private halt(touch: Touch): void {
    const isPassing = this.pace > aimSpeed
    // What the game itself moves arrives where it is wanted.
    if (!this.move) this.stop()
    if (isPassing) this.hold(touch)
  }

  /** Takes the touch from what lies under it. */
  private hold(touch: Touch): void {
    this.isHeld = true
    touch.takeOver(this.node)
  }

  private drag(touch: Touch): void {
    if (!this.isDragging) {
      const dx = this.horizontal ? Math.abs(touch.x - touch.startX) : 0
      const dy = this.vertical ? Math.abs(touch.y - touch.startY) : 0
      // Until then it presses what it started on.
      if (Math.max(dx, dy) < ROLL) return
      this.isDragging = true
      this.flick = new Flick()
      this.hold(touch)
    }
    this.move = null
    const { offset } = this
    const inside = this.clamp(offset)
    // Beyond the ends the content follows at half the finger's way.
    const x = 2 * offset.x - inside.x - (this.horizontal ? touch.dx : 0)
    const y = 2 * offset.y - inside.y + (this.vertical ? touch.dy : 0)
    const end = this.clamp({ x, y })
    const to = { x: (x + end.x) / 2, y: (y + end.y) / 2 }
    this.flick?.move(to.x - offset.x, to.y - offset.y)
    this.place(to)
    this.report()
  }

  private drop(): void {
    this.isHeld = this.isDragging = false
  }
}
