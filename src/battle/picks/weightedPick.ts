import { platform } from '../../engine/platform'
import { type Random, randomIndex } from '../random'

/** The place of one item, drawn by weight; -1 when there is nothing to draw. */
export function getRandomSelectionIndex(
  items: readonly { readonly weight: number }[],
  random: Random = () => platform.random(),
): number {
  const total = items.reduce((sum, { weight }) => sum + weight, 0)
  let left = randomIndex(random, total)
  return items.findIndex(({ weight }) => (left -= weight) < 0)
}

export function drawByWeight<Item extends { readonly weight: number }>(
  items: readonly Item[],
  random: Random,
): Item | undefined {
  return items[getRandomSelectionIndex(items, random)]
}
