import type { Point } from '../../engine/Node'
import { platform } from '../../engine/platform'

/** Where the boss of a stage may go, below his root. */
const field = { left: -90, right: 90, bottom: 10, top: 210 } as const

const randomAngle = (from: number, to: number): number => from + platform.random() * (to - from)

/** Strolls about in a small field: at its sides he turns back, at another speed. */
export class Wander {
  private readonly direction: Point = { x: 0, y: 0 }
  /** Units a second. */
  private speed = 100

  /** Moves a position by its way of some seconds. */
  move(position: Point, dt: number): void {
    const angle = this.turn(position)
    if (angle !== null) {
      const radians = (angle * Math.PI) / 180
      this.direction.x = Math.cos(radians)
      this.direction.y = Math.sin(radians)
      this.speed = 50 + Math.ceil(50 * platform.random())
    }
    position.x += this.direction.x * this.speed * dt
    position.y += this.direction.y * this.speed * dt
  }

  /** A new way in degrees, or null to go on. */
  private turn({ x, y }: Point): number | null {
    if (this.direction.x === 0 && this.direction.y === 0) return randomAngle(0, 360)
    if (x <= field.left) return randomAngle(-90, 90)
    if (x >= field.right) return randomAngle(90, 270)
    if (y <= field.bottom) return randomAngle(0, 180)
    if (y >= field.top) return randomAngle(180, 360)
    return null
  }
}
