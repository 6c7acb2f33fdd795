import { Component } from '../../engine/Component'
import { Figure } from '../../engine/Figure'
import { easings } from '../../engine/tween'

/** Out of the black hole. */
const comingOut = { time: 0.3, from: 0.2 } as const

/** A boss leaps out and comes down with all its weight. */
export const leap = { time: 0.42, top: 0.26, height: 80, from: 0.3, squash: 0.3 } as const

/** Squashed by a blow, and back like a spring. Until that is over no other blow is seen: under steady fire a body keeps its face. */
const struck = { time: 0.3, squash: 0.28, swing: 0.17, calm: 13 } as const

/** Seconds for which a struck body is white. */
const FLASH_TIME = 0.06

/** How much of a blow is seen on a large body. */
const LARGE_SHARE = 0.3

/** The body of a monster as it is seen. The fight never asks where it is. */
export class MonsterBody extends Component {
  private figure: Figure | null = null
  private move: typeof comingOut | typeof leap | typeof struck | null = null
  /** How flat the present blow makes the body. */
  private squash = 0
  private age = 0

  constructor(private readonly isLarge: boolean) {
    super()
  }

  comeOut(): void {
    if (this.running) this.begin(this.isLarge ? leap : comingOut)
  }

  strike(): void {
    if (!this.running || this.move === leap || this.move === struck) return
    if (this.body) this.body.struck = true
    this.giveWay(struck.squash * (this.isLarge ? LARGE_SHARE : 1))
  }

  private get body(): Figure | null {
    return (this.figure ??= this.node.getBelow(Figure))
  }

  private giveWay(squash: number): void {
    this.squash = squash
    this.begin(struck)
  }

  private begin(move: typeof this.move): void {
    this.move = move
    this.age = 0
    this.pose()
  }

  override update(dt: number): void {
    if (!this.move) return
    this.age += dt
    if (this.figure?.struck && this.age >= FLASH_TIME) this.figure.struck = false
    if (this.age < this.move.time) this.pose()
    else if (this.move === leap) this.giveWay(leap.squash)
    else this.stand()
  }

  private pose(): void {
    if (this.move === comingOut) {
      this.node.scale = comingOut.from + (1 - comingOut.from) * easings.backOut(this.age / comingOut.time)
      return
    }
    if (this.move === leap) {
      const rise = Math.min(1, this.age / leap.top)
      const fall = Math.max(0, (this.age - leap.top) / (leap.time - leap.top))
      this.node.scale = leap.from + (1 - leap.from) * easings.quadOut(rise)
      this.node.y = leap.height * (easings.quadOut(rise) - fall * fall)
      return
    }
    const swing = Math.cos((2 * Math.PI * this.age) / struck.swing) * Math.exp(-struck.calm * this.age)
    const squash = this.squash * swing
    this.node.setScale(1 + squash * 0.8, 1 - squash)
    // The feet stay on the ground.
    this.node.y = (-squash * (this.body?.node.height ?? 0)) / 2
  }

  private stand(): void {
    this.move = null
    this.node.scale = 1
    this.node.y = 0
  }

  /** Whoever comes next in this body stands upright. */
  override onDisable(): void {
    if (this.figure) this.figure.struck = false
    this.stand()
  }
}
