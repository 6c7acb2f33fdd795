import type { ItemRecord } from '../inventory/BagConst'
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { makeTable } from '../table'

export interface SignAwardRow {
  readonly index: number
  readonly award: Readonly<ItemRecord>
}

const { COIN, DIAMOND, ENERGY, SUNNY } = ItemTypeId
const days = [item(COIN, 2000), item(DIAMOND, 50), item(ENERGY, 10), item(COIN, 3000), item(SUNNY, 1000), item(COIN, 5000)]
/** Each plan ends with a card of its own. */
const cards = [10000022, 10000021, 10000027, 10000031]

/** The awards of the daily sign-in, seven by seven. */
export const SignAward = makeTable(
  'SignAward',
  cards.flatMap((card) => [...days, item(card, 1, 4)]).map((award, place): SignAwardRow => ({ index: place + 1, award })),
)
