/*
 * Offers the tasks of the two passes, one class for each, keyed by the task's `index`.
 */
import { indexBy } from '../table'
import { LevelPassTaskIDConfig } from './LevelPassConfig'
import { StagePassTaskIDConfig } from './StagePassConfig'

export class LevelPassPortDBData {
  static readonly GetLevelPassPortTaskIDConfig = indexBy('index', LevelPassTaskIDConfig)
}

export class StagePassPortDBData {
  static readonly GetStagePassPortTaskIDConfig = indexBy('index', StagePassTaskIDConfig)
}
