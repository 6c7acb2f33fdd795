import { indexRows, lazy } from '../../tables/table'
import { WorldBossConfig } from '../../tables/stage/WorldBossConfig'

export class WorldBossDBData {
  static readonly GetWorldBossConfig = lazy(() => indexRows([WorldBossConfig], (row) => row.id))

  /** Higher ids stand for the time in which no boss is there. */
  static GetWorldBossMaxId(): number {
    return WorldBossConfig.config.at(-1)!.id
  }
}
