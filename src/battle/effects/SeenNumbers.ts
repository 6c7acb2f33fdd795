import type { Point } from '../../engine/Node'
import type { AIObjectManager } from '../field/AIObjectManager'
import type { Monster } from '../fighters/Monster'
import type { DamageEffect } from './DamageEffect'

/** More could not be read, and would hide the monsters. */
const MOST = 24

/** Steps for which a number stays in any case: 0.3 s. */
const READING_TIME = 18

/** Above the head, where a number hides no face, and beside it. */
const aroundHead: readonly Point[] = [{ x: 0, y: 36 }, { x: 50, y: 8 }, { x: -50, y: 8 }]
const aboveHead = aroundHead.slice(0, 1)

/** Among so many numbers small monsters have them above their heads only. */
const CROWD = 12

/** Beside a boss's head, one below the other. */
const COLUMN = { length: 5, gap: 35 } as const

/** Further to the right there is more room on a boss's left. */
const BOARD_MIDDLE = 210

/** Numbers pop in larger than they stay: so much room is kept. */
const ROOM = 1.2

/** The damage numbers that are seen, the oldest first. None lies over another. */
export class SeenNumbers {
  private readonly numbers: DamageEffect[] = []

  constructor(private readonly objects: AIObjectManager) {}

  /**
   * Where a new number stands, seen from its monster: where there is room, or where others have been read, which then go.
   * Null for nowhere.
   */
  add(number: DamageEffect, monster: Monster): Point | null {
    const { x, y } = monster.rootNode
    let place: Point | null = null
    let leaving: DamageEffect[] = []
    let longest = READING_TIME - 1
    for (const candidate of this.placesFor(monster)) {
      const covered = this.numbers.filter((other) => touches(other, number.size, x + candidate.x, y + candidate.y))
      const age = Math.min(...covered.map(({ age }) => age))
      if (age > longest) [place, leaving, longest] = [candidate, covered, age]
    }
    if (!place) return null
    if (this.numbers.length - leaving.length >= MOST) {
      const oldest = this.numbers.find((other) => !leaving.includes(other))!
      if (oldest.age < READING_TIME) return null
      leaving.push(oldest)
    }
    for (const { id } of leaving) this.objects.removeObject(id)
    this.numbers.push(number)
    return place
  }

  remove(number: DamageEffect): void {
    const index = this.numbers.indexOf(number)
    if (index >= 0) this.numbers.splice(index, 1)
  }

  private placesFor(monster: Monster): readonly Point[] {
    if (monster.isBoss) return columnBeside(monster)
    return this.numbers.length < CROWD ? aroundHead : aboveHead
  }
}

function columnBeside({ bodyWidth, bodyHeight, rootNode }: Monster): Point[] {
  const side = rootNode.x > BOARD_MIDDLE ? -1 : 1
  return Array.from({ length: COLUMN.length }, (_, index) => ({ x: side * (bodyWidth / 2 + 26), y: bodyHeight * 0.4 - index * COLUMN.gap }))
}

/** Whether a number would lie over another one, with its middle at a point. */
function touches({ middle, size }: DamageEffect, { width, height }: DamageEffect['size'], x: number, y: number): boolean {
  const isNear = (way: number, lengths: number) => Math.abs(way) < (lengths / 2) * ROOM
  return middle !== null && isNear(middle.x - x, size.width + width) && isNear(middle.y - y, size.height + height)
}
