import type { Point } from './Node'

/** The end of a drag that gives its speed: a single frame may get too few of the finger's moves, or too many. */
const flickTime = 0.055

/** Tells how fast a finger has dragged something at last. */
export class Flick {
  /** The way so far, and how long it has taken; then the same at the last frames. */
  private readonly way = { x: 0, y: 0, time: 0 }
  private readonly trail = [{ ...this.way }]

  move(dx: number, dy: number): void {
    this.way.x += dx
    this.way.y += dy
  }

  /** A frame has passed. */
  step(dt: number): void {
    const { way, trail } = this
    way.time += dt
    trail.push({ ...way })
    while (way.time - trail[1].time >= flickTime) trail.shift()
  }

  /** When the finger has let go, in the frame after. */
  speed(dt: number): Point {
    // All of it was between two frames.
    if (this.trail.length === 1) this.step(Math.max(dt, flickTime))
    const { trail } = this
    // The drag began somewhere within its first frame.
    const from = trail[trail.length > 2 && trail[0].time === 0 ? 1 : 0]
    const to = trail.at(-1)!
    const time = to.time - from.time
    return { x: (to.x - from.x) / time, y: (to.y - from.y) / time }
  }
}
