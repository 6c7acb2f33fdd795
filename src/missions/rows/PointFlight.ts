import { Component } from '../../engine/Component'
import { Node, type Point } from '../../engine/Node'
import { stopTweens, tween } from '../../engine/tween'
import { Sprite } from '../../engine/visuals'

const COUNT = 6
const TIME = 0.45

/** Counts points. Those of a claimed mission fly to it first: it hops and counts them as they arrive. */
export class PointFlight extends Component {
  frame = ''
  /** Shows how many points there are. */
  onCount: (points: number) => void = () => {}
  private from: Point | null = null
  private total = 0
  private counted = 0
  /** How many are counted when all that fly are there. */
  private next = 0
  /** Pictures that still fly. */
  private left = 0

  /** The player has so many points now. */
  setPoints(total: number, areClaimed = false): void {
    this.total = total
    if (areClaimed && this.from) return
    this.next = total
    if (!areClaimed || this.left === 0) this.count(total)
  }

  private count(points: number): void {
    this.counted = points
    this.onCount(Math.round(points))
  }

  /** A place in the world. They set out when the player can see them. */
  prepare(place: Point): void {
    this.from = place
  }

  fly(): void {
    if (!this.from) return
    const from = this.node.toLocal(this.from.x, this.from.y)
    this.from = null
    this.next = this.total
    this.left += COUNT
    for (let index = 0; index < COUNT; index++) this.send(from, index * 0.05)
  }

  private send(from: Point, wait: number): void {
    const point = new Node('point')
    point.add(Object.assign(new Sprite(), { frame: this.frame }))
    point.setSize(40, 40)
    point.setPosition(from.x, from.y)
    this.node.addChild(point)
    const bend = { x: from.x / 2 - 60 + wait * 500, y: from.y / 2 + 70 }
    tween(point, { wait }, { to: bend, time: TIME / 2, ease: 'quadOut' }, { to: { x: 0, y: 0 }, time: TIME / 2 }, { call: () => this.arrive(point) })
  }

  private arrive(point: Node): void {
    point.destroy()
    this.count(this.counted + (this.next - this.counted) / this.left)
    this.left -= 1
    const { node } = this
    stopTweens(node)
    tween(node, { to: { scale: 1.3 }, time: 0.06 }, { to: { scale: 1 }, time: 0.15, ease: 'backOut' })
  }
}
