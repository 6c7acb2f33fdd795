import { onEachOf } from '../../framework/AppFacade'
import { HallModuleIndex } from '../../hall/HallConst'
import { HallSceneTypeUI } from '../../hall/HallSceneTypeUI'
import { BagNotification } from '../../inventory/BagNotification'
import { FarmNotification } from '../FarmNotification'
import { WorldBossNetMsg } from '../worldBoss/WorldBossNetMsg'
import { WorldBossNotification } from '../worldBoss/WorldBossNotification'
import type { SpecialStageViewItem } from './SpecialStageViewItem'

/** The tab of the modes besides the main stages and the boss. */
export class SpecialStageUI extends HallSceneTypeUI {
  readonly stageViewList: SpecialStageViewItem[] = []
  private isOld = false

  protected override readonly reactions = onEachOf([
    FarmNotification.ON_ALL_STAGE_DATA_UPDATE,
    FarmNotification.ON_STAGE_DATA_UPDATE,
    WorldBossNotification.ON_WORLD_BOSS_DATA,
    BagNotification.ON_BAG_ITEMS_UPDATE,
  ], () => { this.isOld = true })

  override onShow(): void {
    this.showEnterAnimation(HallModuleIndex.SpecialStage)
    WorldBossNetMsg.GetInstance().sendWordBossData()
    this.initStageList()
  }

  /** News often come in swarms: the list is built once a frame. */
  override update(): void {
    if (this.isOld) this.initStageList()
  }

  /** What can be played today comes first. */
  initStageList(): void {
    this.isOld = false
    for (const item of this.stageViewList) item.init()
    const sorted = [...this.stageViewList].sort((a, b) => Number(b.checkOpen()) - Number(a.checkOpen()) || a.stageType - b.stageType)
    sorted.forEach((item, index) => { item.node.siblingIndex = index })
  }
}
