/*
 * Gives the rest of the maze code keyed access to its tables. Each index is a function that must
 * be called before `get`, and an unknown id gives undefined, which callers such as `MazeRules`
 * replace by 0 or an empty list. The lookup methods reach the indexes through `this`, so they must
 * be called on the class and not passed on as bare functions.
 */
import { indexBy } from '../../table'
import { MazeBoxAwardConfig } from './MazeBoxAwardConfig'
import { MazeGridConfig, type MazeGridRow } from './MazeGridConfig'
import { MazeStageAwardIDConfig, type MazeStageAwardIDRow } from './MazeStageAwardIDConfig'
import { MazeStageDaysAward } from './MazeStageDaysAward'
import { MazeStageExtraConfig, type MazeStageExtraRow } from './MazeStageExtraConfig'

/** The indexes of the maze's tables. Its waves are found through `DBData`. */
export class MazeStageDBData {
  static readonly GetMazeExtraConfig = indexBy('stage_id', MazeStageExtraConfig)
  static readonly GetMazeBoxAwardConfig = indexBy('id', MazeBoxAwardConfig)
  /**
   * Holds the items of an award; `GetMazeBoxAwardConfig` holds the kill counts that lead to its
   * id.
   */
  static readonly GetMazeBoxAwardIdConfig = indexBy('award_id', MazeStageAwardIDConfig)
  static readonly GetMazeGridConfig = indexBy('id', MazeGridConfig)
  static readonly GetMazeDaysAwardConfig = indexBy('stage_id', MazeStageDaysAward)

  static GetMazeExtraConfigList(): readonly MazeStageExtraRow[] {
    return MazeStageExtraConfig.config
  }

  static GetMazeExtraConfigByStageId(stageId: number): MazeStageExtraRow | undefined {
    return this.GetMazeExtraConfig().get(stageId)
  }

  static GetMazeAwardData(awardId: number): MazeStageAwardIDRow | undefined {
    return this.GetMazeBoxAwardIdConfig().get(awardId)
  }

  static GetMazeGridConfigById(contentId: number): MazeGridRow | undefined {
    return this.GetMazeGridConfig().get(contentId)
  }
}
