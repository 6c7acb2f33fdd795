import type { Box } from '../../../common/battle/combatRows'
import { type Random, randomIndex } from '../../../common/battle/random'
import type { Point } from '../../engine/Node'

/** A point of an area about a centre, in whole steps from its edge; null for an area without a size. */
export function randomPointIn({ width, height, radius }: Box, center: Readonly<Point>, random: Random): Point | null {
  if (width && height) {
    return { x: center.x + randomIndex(random, width) - width / 2, y: center.y + randomIndex(random, height) - height / 2 }
  }
  if (!radius) return null
  const across = randomIndex(random, 2 * radius) - radius
  const halfChord = Math.sqrt(radius ** 2 - across ** 2)
  return { x: center.x + across, y: center.y + randomIndex(random, 2 * halfChord) - halfChord }
}
