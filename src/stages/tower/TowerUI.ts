import { ItemTypeId } from '../../../common/inventory/ItemConst'
import { RecommendItemSceneID } from '../../../common/inventory/RecommendItemConst'
import { StageType } from '../../../common/stages/StageConst'
import type { Node } from '../../engine/Node'
import type { ScrollListView } from '../../framework/lists/ScrollListView'
import { ModeUI } from '../frame/ModeUI'
import { StageData } from '../StageData'
import { type TowerFloor, TowerStageData } from './TowerStageData'

interface TowerOpenData {
  /** What was opened before does not open again before the player's eyes. */
  readonly saveOld?: boolean
}

declare module '../../framework/ModuleDefine' {
  interface ScreenData { TowerUI: TowerOpenData | undefined }
}

/** The tower that the player climbs, one floor a ticket. */
export class TowerUI extends ModeUI<TowerOpenData> {
  levelListView!: ScrollListView<TowerFloor>
  /** Stands on the highest floor. */
  roofNode!: Node

  protected override readonly reactions = {
    ...this.frameReactions,
    ...this.onStageNews(StageType.Tower, this.refresh),
  }

  override onShow(data?: TowerOpenData): void {
    if (data?.saveOld) TowerStageData.GetInstance().setOldValue()
    this.showStageLevelListView()
    this.showFrame({ typeID: ItemTypeId.TOWER_TICKET, recommendItemSceneID: RecommendItemSceneID.AddTowerTicket })
  }

  private showStageLevelListView(): void {
    const tower = TowerStageData.GetInstance()
    const floors = tower.getIDList(tower.checkNewFloor())
    tower.setOldValue()
    this.levelListView.setDataList(floors)
    this.roofNode.y = this.levelListView.getVerticalTotalHeight() - this.levelListView.paddingBottom
    const current = StageData.GetInstance().getMaxUnlockedStageId(StageType.Tower)
    // The last floor that was won is still seen below.
    this.levelListView.setToIndex(Math.max(0, Math.min(current, floors.length) - 2))
  }

  /** The floors stay where the player has moved them, unless the next one has opened. */
  private refresh(): void {
    const tower = TowerStageData.GetInstance()
    if (tower.checkNewFloor()) this.showStageLevelListView()
    else this.levelListView.updateDataList(tower.getIDList())
  }
}
