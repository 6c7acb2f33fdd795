import type { ItemRecord } from '../inventory/BagConst'
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { mainStages } from '../stages/stageTitles'
import { makeTable } from '../table'

/** How idle rewards grow, and what a quick take is and costs. */
export interface HangUpRow {
  /** Seconds of one period. */
  readonly interval: number
  /** Periods after which no more is added. */
  readonly max_times: number
  /** Periods that a quick take gives at once. */
  readonly quick_times: number
  readonly ad_limit: number
  readonly diamond_limit: number
  readonly cost: Readonly<ItemRecord>
}

export const HangUpConfig = makeTable<HangUpRow>(
  'HangUpConfig',
  [{ interval: 3600, max_times: 8, quick_times: 4, ad_limit: 1, diamond_limit: 3, cost: item(ItemTypeId.DIAMOND, 30) }],
  'EnergyConfig',
)

export interface HangUpAwardRow {
  /** The highest main stage that was passed. */
  readonly stage_id: number
  /** Coins and experience for an hour. */
  readonly award: readonly Readonly<ItemRecord>[]
}

export const HangUpAwardConfig = makeTable(
  'HangUpAwardConfig',
  () => mainStages.map((stage): HangUpAwardRow => ({
    stage_id: stage,
    award: [item(ItemTypeId.COIN, stage === 1 ? 100 : 100 + 10 * stage), item(ItemTypeId.EXP, 2 + Math.floor((stage + 2) / 5))],
  })),
  'EnergyConfig',
)

/** One of the things that an hour may bring on top. */
export interface HangUpAwardIDRow {
  readonly stage_id: number
  readonly award: readonly Readonly<ItemRecord>[]
  readonly weight: number
}

/** Golden powder where it doesn't follow the rule: after the 51st stage it stays what it was after the 50th. */
const ownPowder: Readonly<Record<number, number>> = { 1: 10, 51: 110 }

const { GOLDEN_POWDER, SUNNY, DIAMOND, KEY_01, KEY_02, KEY_03, KEY_04 } = ItemTypeId
/** Every stage may bring one of these. */
const keys = ([[KEY_01, 50], [KEY_02, 25], [KEY_03, 10], [KEY_04, 0.1]] as const).map(([key, weight]) => ({ award: [item(key, 1)], weight }))

function dropsOf(stage_id: number): HangUpAwardIDRow[] {
  const count = ownPowder[stage_id] ?? 10 + 2 * stage_id
  return [
    { stage_id, award: [item(GOLDEN_POWDER, count)], weight: 100 },
    { stage_id, award: [item(SUNNY, count / 2)], weight: 50 },
    { stage_id, award: [item(DIAMOND, Math.ceil(count / 5))], weight: 25 },
    ...keys.map(({ award, weight }) => ({ stage_id, award, weight })),
  ]
}

export const HangUpAwardIDConfig = makeTable('HangUpAwardIDConfig', () => mainStages.flatMap(dropsOf), 'EnergyConfig')
