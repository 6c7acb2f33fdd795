import { ItemTypeId } from '../../../common/inventory/ItemConst'
import { RecommendItemSceneID } from '../../../common/inventory/RecommendItemConst'
import { MazeStageDBData } from '../../../common/stages/maze/MazeStageDBData'
import type { MazeStageExtraRow } from '../../../common/stages/maze/MazeStageExtraConfig'
import { StageType } from '../../../common/stages/StageConst'
import type { ScrollListView } from '../../framework/lists/ScrollListView'
import { ModeUI } from '../frame/ModeUI'
import { StageData } from '../StageData'

/** The gates of the maze, one for each stage. */
export class MazeStageUI extends ModeUI {
  levelListView!: ScrollListView<MazeStageExtraRow>

  protected override readonly reactions = {
    ...this.frameReactions,
    ...this.onStageNews(StageType.Maze, this.refresh),
  }

  override onShow(): void {
    this.showStageLevelListView()
    this.showFrame({ typeID: ItemTypeId.MAZE_TICKET, recommendItemSceneID: RecommendItemSceneID.AddMazeTicket })
  }

  /** The gate that waits for the player comes first. */
  private showStageLevelListView(): void {
    this.levelListView.setDataList(MazeStageDBData.GetMazeExtraConfigList())
    const current = StageData.GetInstance().getMaxShowStageId(StageType.Maze)
    if (current > 1) this.levelListView.scrollToIndex(current - 1)
  }

  /** The gates stay where the player has moved them. */
  private refresh(): void {
    this.levelListView.updateDataList(MazeStageDBData.GetMazeExtraConfigList())
  }
}
