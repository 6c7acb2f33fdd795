/*
 * Orders cards by quality, level and group, highest first; a full tie goes to the lower id.
 */
import type { Item } from './Bag'
import { BagItemIdx } from './BagConst'

const { id, quality, level, group_id } = BagItemIdx

/** Best cards first. */
export function compareCards(a: Item, b: Item): number {
  return b[quality] - a[quality] || b[level] - a[level] || b[group_id] - a[group_id] || a[id] - b[id]
}
