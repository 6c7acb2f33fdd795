import { WorldBossConfig } from '../../../common/stages/WorldBossConfig'
import { indexBy } from '../../../common/table'

export class WorldBossDBData {
  static readonly GetWorldBossConfig = indexBy('id', WorldBossConfig)

  /** Higher ids stand for the time in which no boss is there. */
  static GetWorldBossMaxId(): number {
    return WorldBossConfig.config.at(-1)!.id
  }
}
