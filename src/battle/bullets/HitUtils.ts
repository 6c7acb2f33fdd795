import type { Box } from '../../../common/battle/combatRows'
import type { Point } from '../../engine/Node'
import { type Body, searchArea } from './HitArea'

/** What every search without a hit gives. */
const nobody: readonly never[] = Object.freeze([])

/** Which fighters an area touches. */
export class HitUtils {
  /** The id of the first one in the list; -1 for none. */
  static checkAttackTargetId(center: Point, objects: readonly (Body & { readonly id: number })[], area: Box): number {
    searchArea.set(center, area)
    for (const object of objects) if (searchArea.touches(object)) return object.id
    return -1
  }

  static getHitTargetList<T extends Body>(center: Point, objects: readonly T[], area: Box): readonly T[] {
    return this.getOBBHitTargetList(center, area, 0, objects)
  }

  /** The same with the area turned by some degrees. */
  static getOBBHitTargetList<T extends Body>(center: Point, area: Box, angle: number, objects: readonly T[]): readonly T[] {
    searchArea.set(center, area, angle)
    let hits: T[] | null = null
    for (const object of objects) if (searchArea.touches(object)) (hits ??= []).push(object)
    return hits ?? nobody
  }

  /** Those above the attacker from the top down, then those below from the bottom up. */
  static sortTargetListByPositionY<T extends Body>({ rootNode: { y } }: Body, targets: readonly T[]): readonly T[] {
    if (targets.length < 2) return targets
    const above = targets.filter((target) => target.rootNode.y >= y).sort((a, b) => b.rootNode.y - a.rootNode.y)
    const below = targets.filter((target) => target.rootNode.y < y).sort((a, b) => a.rootNode.y - b.rootNode.y)
    return [...above, ...below]
  }

  /** Whether a point has left a range; a range without a size is left at once. */
  static checkHitBoundingBox(point: Point, center: Point, { width, height = 0, radius = 0 }: Box): boolean {
    const dx = Math.abs(point.x - center.x)
    const dy = Math.abs(point.y - center.y)
    return width === undefined ? Math.hypot(dx, dy) >= radius : dx >= width / 2 || dy >= height / 2
  }
}
