import { drawByWeight, type Random } from '../../../common/battle/random'
import { platform } from '../../engine/platform'

/** The place of one item, drawn by weight; -1 when there is nothing to draw. */
export function getRandomSelectionIndex(
  items: readonly { readonly weight: number }[],
  random: Random = () => platform.random(),
): number {
  const places = items.map(({ weight }, index) => ({ weight, index }))
  return drawByWeight(random, places)?.index ?? -1
}
