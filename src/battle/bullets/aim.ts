import type { Box } from '../../../common/battle/combatRows'
import type { Point } from '../../engine/Node'
import type { Body } from './HitArea'
import { HitUtils } from './HitUtils'

/** Degrees from straight up, counter-clockwise, as a whole number; 0 for no direction. */
export function getVectorAngleFromY({ x, y }: Point): number {
  const length = Math.hypot(x, y)
  if (length === 0) return 0
  const angle = Math.round((Math.acos(y / length) * 180) / Math.PI)
  return x <= 0 ? angle : 360 - angle
}

/** Degrees from the right, counter-clockwise, as a whole number; 0 for no direction. */
export function getVectorAngleFromX({ x, y }: Point): number {
  const length = Math.hypot(x, y)
  if (length === 0) return 0
  const angle = Math.round((Math.acos(x / length) * 180) / Math.PI)
  return y >= 0 ? angle : 360 - angle
}

/** The id of the target nearest to the origin among those in the box about the centre; -1 for none. */
export function getLockTargetId(
  origin: Point,
  center: Point,
  box: Box,
  objects: readonly (Body & { readonly id: number })[],
): number {
  let nearest = -1
  let shortest = Infinity
  for (const { id, rootNode } of HitUtils.getHitTargetList(center, objects, box)) {
    const distance = (rootNode.x - origin.x) ** 2 + (rootNode.y - origin.y) ** 2
    if (distance >= shortest) continue
    shortest = distance
    nearest = id
  }
  return nearest
}

/** The direction, turned upside down when all who stand in the box stand on its other side. */
export function getAttackDirection<Direction extends Point>(
  center: Point,
  objects: readonly Body[],
  direction: Direction,
  box: Box,
): Direction {
  const isUp = direction.y >= 0
  const inBox = HitUtils.getHitTargetList(center, objects, box)
  const isAimed = inBox.length === 0 || inBox.some(({ rootNode }) => rootNode.y >= center.y === isUp)
  return isAimed ? direction : { ...direction, y: -direction.y }
}
