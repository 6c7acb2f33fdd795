/*
 * Sets the entry price, the daily number of fights and the resume price of each stage type.
 * `StageDBData` indexes the rows by `stage_type`, and `stageCost` and `dailyLimit` read them
 * there. A type without a row counts as free and unlimited, so a new type needs its row here.
 */
import type { ItemRecord } from '../inventory/BagConst'
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { makeTable } from '../table'
import { StageType } from './StageConst'

/** What a fight of one stage type asks for. */
export interface StageBaseRow {
  readonly stage_type: StageType
  /** The price of one fight or one sweep. */
  readonly cost: readonly Readonly<ItemRecord>[]
  /** Fights a day; -1 means no limit. */
  readonly day_times: number
  /**
   * Filled only for the main stages, with 50 diamonds; the other seven rows leave it empty.
   */
  readonly resume_cost: readonly Readonly<ItemRecord>[]
}

const { DIAMOND, ENERGY, MAZE_TICKET, TOWER_TICKET, WORLD_BOSS_TICKET } = ItemTypeId

/**
 * `dailyLimit` treats a `day_times` of 0 like -1, as no limit.
 */
export const StageBaseConfig = makeTable<StageBaseRow>('StageBaseConfig', [
  { stage_type: StageType.Main, cost: [item(ENERGY, 5)], day_times: -1, resume_cost: [item(DIAMOND, 50)] },
  { stage_type: StageType.Boss, cost: [item(ENERGY, 10)], day_times: 2, resume_cost: [] },
  { stage_type: StageType.Coin, cost: [item(ENERGY, 5)], day_times: 2, resume_cost: [] },
  { stage_type: StageType.Sunny, cost: [item(ENERGY, 5)], day_times: 2, resume_cost: [] },
  { stage_type: StageType.GoldenPowder, cost: [item(ENERGY, 5)], day_times: 2, resume_cost: [] },
  { stage_type: StageType.Maze, cost: [item(MAZE_TICKET, 1)], day_times: -1, resume_cost: [] },
  { stage_type: StageType.Tower, cost: [item(TOWER_TICKET, 1)], day_times: -1, resume_cost: [] },
  { stage_type: StageType.WorldBoss, cost: [item(WORLD_BOSS_TICKET, 1)], day_times: -1, resume_cost: [] },
])
