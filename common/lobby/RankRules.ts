/*
 * Picks the award table of a rank board and finds in it what a place is worth. An unknown board
 * has no tiers, and so an empty award.
 */
import {
  LevelRankAwardConfig,
  type RankAwardRow,
  StageRankAwardConfig,
  TowerRankAwardConfig,
  WorldBossRankAwardConfig,
} from './RankAwardConfig'
import { RankType } from './RankConst'

const awardTables: Readonly<Record<number, { readonly config: readonly RankAwardRow[] } | undefined>> = {
  [RankType.MainStage]: StageRankAwardConfig,
  [RankType.Level]: LevelRankAwardConfig,
  [RankType.TowerStage]: TowerRankAwardConfig,
  [RankType.WorldBoss]: WorldBossRankAwardConfig,
}

/** The tiers of a board's awards, the first places first. */
export function rankAwards(board: number): readonly RankAwardRow[] {
  return awardTables[board]?.config ?? []
}

export function awardOfPlace(board: number, place: number): RankAwardRow['award'] {
  // The -1 needs its own test: place 60 fails `60 <= -1`, yet belongs to the row from 51 on. Place
  // 0 matches no row and gets an empty list.
  return rankAwards(board).find(({ min, max }) => min <= place && (place <= max || max === -1))?.award ?? []
}
