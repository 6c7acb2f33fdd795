import { indexRows, lazy } from '../table'
import { LevelPassTaskIDConfig } from './LevelPassConfig'
import { StagePassTaskIDConfig } from './StagePassConfig'

export class LevelPassPortDBData {
  static readonly GetLevelPassPortTaskIDConfig = lazy(() => indexRows([LevelPassTaskIDConfig], (row) => row.index))
}

export class StagePassPortDBData {
  static readonly GetStagePassPortTaskIDConfig = lazy(() => indexRows([StagePassTaskIDConfig], (row) => row.index))
}
