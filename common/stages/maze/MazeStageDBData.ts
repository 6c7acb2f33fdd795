import { indexRows, lazy } from '../../table'
import { MazeBoxAwardConfig } from './MazeBoxAwardConfig'
import { MazeGridConfig, type MazeGridRow } from './MazeGridConfig'
import { MazeStageAwardIDConfig, type MazeStageAwardIDRow } from './MazeStageAwardIDConfig'
import { MazeStageDaysAward } from './MazeStageDaysAward'
import { MazeStageExtraConfig, type MazeStageExtraRow } from './MazeStageExtraConfig'

/** The indexes of the maze's tables. Its waves are found through `DBData`. */
export class MazeStageDBData {
  static readonly GetMazeExtraConfig = lazy(() => indexRows([MazeStageExtraConfig], (row) => row.stage_id))
  static readonly GetMazeBoxAwardConfig = lazy(() => indexRows([MazeBoxAwardConfig], (row) => row.id))
  static readonly GetMazeBoxAwardIdConfig = lazy(() => indexRows([MazeStageAwardIDConfig], (row) => row.award_id))
  static readonly GetMazeGridConfig = lazy(() => indexRows([MazeGridConfig], (row) => row.id))
  static readonly GetMazeDaysAwardConfig = lazy(() => indexRows([MazeStageDaysAward], (row) => row.stage_id))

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
