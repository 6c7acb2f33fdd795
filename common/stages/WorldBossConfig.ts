import { makeTable } from '../table'
import type { BossGroup } from './monsters'

/** A boss that all players share; its id is also the stage of its fight. */
export interface WorldBossRow {
  readonly id: number
  /** The monster that it looks like. */
  readonly group_id: number
  /** Full hit points, as the server counts them: 1 is the whole boss. */
  readonly hp: number
}

const groups: readonly BossGroup[] = [19, 20, 21, 22, 23, 24, 25, 26, 25, 28]

/** In the order in which they come. */
export const WorldBossConfig = makeTable<WorldBossRow>(
  'WorldBossConfig',
  groups.map((group_id, index) => ({ id: index + 1, group_id, hp: 1 })),
)
