import type { Monster } from '../fighters/Monster'
import type { HitArea } from './HitArea'

const nobody: readonly Monster[] = Object.freeze([])

/** Numbers for each monster: its place and half its size. */
const SIZE = 4

/** Where the monsters stand, in plain numbers: skills and bullets ask for it hundreds of times in a step. */
export class MonsterBoxes {
  private monsters = nobody
  private boxes = new Float64Array(0)
  private hasMoved = false

  /** To be told whenever monsters may have moved. */
  onMove(): void {
    this.hasMoved = true
  }

  /** Takes the monsters as they are now. */
  update(monsters: readonly Monster[]): this {
    if (!this.hasMoved && monsters === this.monsters) return this
    this.hasMoved = false
    this.monsters = monsters
    if (this.boxes.length < SIZE * monsters.length) this.boxes = new Float64Array(2 * SIZE * monsters.length)
    let at = 0
    for (const { rootNode, bodyWidth, bodyHeight } of monsters) {
      this.boxes[at++] = rootNode.x
      this.boxes[at++] = rootNode.y
      this.boxes[at++] = bodyWidth / 2
      this.boxes[at++] = bodyHeight / 2
    }
    return this
  }

  /** Those in an area, in the order in which they came, without those that were hit before. */
  find(area: HitArea, before?: ReadonlySet<number>): readonly Monster[] {
    let found: Monster[] | null = null
    for (let index = this.next(area, 0); index >= 0; index = this.next(area, index + 1)) {
      const monster = this.monsters[index]
      if (!before?.has(monster.id)) (found ??= []).push(monster)
    }
    return found ?? nobody
  }

  isAnyIn(area: HitArea): boolean {
    return this.next(area, 0) >= 0
  }

  /** The place of the next one in the area; -1 when there is none. */
  private next(area: HitArea, first: number): number {
    const { boxes } = this
    const { x, y, reachX, reachY } = area
    const end = SIZE * this.monsters.length
    for (let at = SIZE * first; at < end; at += SIZE) {
      // Nearly all are out of reach: the area itself is asked only about the others.
      if (Math.abs(boxes[at + 1] - y) > reachY + boxes[at + 3] || Math.abs(boxes[at] - x) > reachX + boxes[at + 2]) continue
      if (area.meetsBox(boxes[at], boxes[at + 1], boxes[at + 2], boxes[at + 3])) return at / SIZE
    }
    return -1
  }
}
