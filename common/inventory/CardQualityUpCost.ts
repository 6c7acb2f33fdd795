import { item } from '../items'
import { makeTable } from '../table'
import type { ItemRecord } from './BagConst'
import { ItemTypeId } from './ItemConst'

/** What it costs to raise a card from a quality to the next, and what resolving a card of it gives. */
export interface CardQualityUpCostRow {
  readonly quality: number
  readonly cost: readonly Readonly<ItemRecord>[]
  /** Cards to spend, by quality and count: of the card's own type, or of its kind and element. */
  readonly cost_config: {
    readonly same_type_card?: Readonly<ItemRecord>
    readonly same_nature_card?: Readonly<ItemRecord>
  }
  readonly resolve_awards: readonly Readonly<ItemRecord>[]
}

/** Plain keys, as in `item`. */
const cards = (quality: number, count: number): Readonly<ItemRecord> => ({ 3004: quality, 3002: count })
const sameType = (quality: number, count: number) => ({ same_type_card: cards(quality, count) })
const sameElement = (quality: number, count: number) => ({ same_nature_card: cards(quality, count) })

/** Per quality: the cards to spend and the golden powder that resolving gives. */
const steps: readonly (readonly [CardQualityUpCostRow['cost_config'], number])[] = [
  [sameType(1, 2), 10],
  [sameType(2, 2), 20],
  [sameElement(3, 2), 30],
  [sameType(4, 1), 50],
  [sameElement(5, 2), 100],
  [sameType(5, 1), 200],
  [sameElement(7, 1), 300],
  [sameElement(7, 1), 500],
  [sameType(5, 2), 800],
  [sameType(5, 1), 1000],
  [sameType(5, 1), 1000],
  [sameType(5, 1), 1000],
  [sameType(5, 1), 1000],
  [sameType(5, 1), 1000],
  [{}, 1000],
]

const rows = steps.map(([cost_config, powder], index): CardQualityUpCostRow => ({
  quality: index + 1,
  cost: index + 1 < steps.length ? [item(ItemTypeId.COIN, 50 * 2 ** index)] : [],
  cost_config,
  resolve_awards: [item(ItemTypeId.GOLDEN_POWDER, powder), item(ItemTypeId.SUNNY, powder / 2)],
}))

export const CardQualityUpCost = makeTable('CardQualityUpCost', rows)
