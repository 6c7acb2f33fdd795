import { WorldBossConfig } from '../../../common/stages/WorldBossConfig'
import { indexRows, lazy } from '../../../common/table'

export class WorldBossDBData {
  static readonly GetWorldBossConfig = lazy(() => indexRows([WorldBossConfig], (row) => row.id))

  /** Higher ids stand for the time in which no boss is there. */
  static GetWorldBossMaxId(): number {
    return WorldBossConfig.config.at(-1)!.id
  }
}
