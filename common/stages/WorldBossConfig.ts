import { range } from '../range'
import { makeTable } from '../table'
import { bossAt } from './MonsterPointConfig'
import { worldBossPoint } from './WorldBossStageConifg'

/** A boss that all players share; its id is also the stage of its fight. */
export interface WorldBossRow {
  readonly id: number
  /** The monster that it looks like. */
  readonly group_id: number
  /** Full hit points, as the server counts them: 1 is the whole boss. */
  readonly hp: number
}

/** In the order in which they come. */
export const WorldBossConfig = makeTable<WorldBossRow>(
  'WorldBossConfig',
  range(1, 10).map((id) => ({ id, group_id: bossAt(worldBossPoint(id))!, hp: 1 })),
)
