/*
 * Builds the daily award tables of the four rank boards from one shared frame. The first three
 * places get diamonds plus extras that each board passes in, while the tiers from place 4 on are
 * the same for all boards.
 */
import type { ItemRecord } from '../inventory/BagConst'
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { makeTable } from '../table'

/** What the places of a board are worth each day. */
export interface RankAwardRow {
  readonly min: number
  /** -1 for every place from `min` on. */
  readonly max: number
  readonly award: readonly Readonly<ItemRecord>[]
}

const { DIAMOND, COIN, SUNNY, KEY_02, KEY_03, KEY_04, GOLDEN_POWDER } = ItemTypeId

type Extra = readonly (readonly [typeId: number, count: number])[]

/** The first three places get something of their own beside the diamonds. */
function awards(name: string, first: Extra, second: Extra, third: Extra) {
  const top = (place: number, diamonds: number, extra: Extra): RankAwardRow => {
    return { min: place, max: place, award: [item(DIAMOND, diamonds), ...extra.map(([typeId, count]) => item(typeId, count))] }
  }
  // The ranges join without gap or overlap (1, 2, 3, 4 to 10, 11 to 50, 51 on), so a place from 1
  // up matches exactly one row.
  const rows: RankAwardRow[] = [
    top(1, 100, first),
    top(2, 80, second),
    top(3, 50, third),
    { min: 4, max: 10, award: [item(DIAMOND, 50)] },
    { min: 11, max: 50, award: [item(COIN, 5000)] },
    { min: 51, max: -1, award: [item(COIN, 2000)] },
  ]
  return makeTable(name, rows, 'Rank')
}

/**
 * The three lists are the extras of places 1, 2 and 3; first place here gets 100 diamonds, 100
 * golden powder and one KEY_04.
 */
export const StageRankAwardConfig = awards('StageRankAwardConfig', [[GOLDEN_POWDER, 100], [KEY_04, 1]], [[GOLDEN_POWDER, 80]], [[GOLDEN_POWDER, 50]])
export const LevelRankAwardConfig = awards('LevelRankAwardConfig', [[SUNNY, 100], [KEY_04, 1]], [[SUNNY, 80]], [[SUNNY, 50]])
export const TowerRankAwardConfig = awards('TowerRankAwardConfig', [[SUNNY, 500], [KEY_04, 1]], [[SUNNY, 200], [KEY_03, 1]], [[SUNNY, 100], [KEY_02, 1]])
export const WorldBossRankAwardConfig = awards('WorldBossRankAwardConfig', [[COIN, 5000], [KEY_04, 1]], [[COIN, 2000]], [[COIN, 1000]])
