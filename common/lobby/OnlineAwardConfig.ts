/*
 * Turns a short list of minutes, item and count into the table of awards for time spent online.
 * Minutes become seconds on the way, so the first tier, 5 minutes, ends up as row 1 with a time of
 * 300 and 50 diamonds.
 */
import type { ItemRecord } from '../inventory/BagConst'
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { makeTable } from '../table'

export interface OnlineAwardRow {
  readonly index: number
  /** Seconds that the player must have been online on the day. */
  readonly time: number
  readonly award: readonly Readonly<ItemRecord>[]
}

const { DIAMOND, COIN, SUNNY, KEY_02, KEY_03, KEY_04, GOLDEN_POWDER } = ItemTypeId

/** Minutes, and what they bring. */
const tiers: readonly (readonly [minutes: number, typeId: number, count: number])[] = [
  [5, DIAMOND, 50], [15, COIN, 2000], [30, SUNNY, 200], [50, GOLDEN_POWDER, 50], [80, KEY_02, 1],
  [120, DIAMOND, 100], [170, COIN, 2500], [230, SUNNY, 250], [320, GOLDEN_POWDER, 100], [440, KEY_03, 1],
  [590, DIAMOND, 200], [770, COIN, 4000], [1010, SUNNY, 500], [1310, GOLDEN_POWDER, 200], [1730, KEY_04, 1],
]

/**
 * The index is the place in the list, so a tier put in the middle renumbers all that follow it.
 */
export const OnlineAwardConfig = makeTable(
  'OnlineAwardConfig',
  tiers.map(([minutes, typeId, count], place): OnlineAwardRow => ({ index: place + 1, time: minutes * 60, award: [item(typeId, count)] })),
)
