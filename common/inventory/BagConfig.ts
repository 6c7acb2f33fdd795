import { makeTable } from '../table'
import { BagType } from './BagConst'

/** How many items a bag holds. */
export interface BagRow {
  /** A `BagType`. */
  readonly index: number
  readonly size: number
}

export const BagConfig = makeTable<BagRow>('BagConfig', [
  { index: BagType.TYPE_PROP, size: 300 },
  { index: BagType.TYPE_CHIP, size: 300 },
  { index: BagType.TYPE_CARD, size: 300 },
  { index: 9, size: 300 },
])
