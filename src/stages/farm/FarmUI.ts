/*
 * Ties the tab of the main stages to the hall: stage notifications go on to the stage view, guide
 * notifications to the finger at the start button, and each showing fills the tab anew.
 */
import { CCHelper } from '../../framework/CCHelper'
import { CommonNotice } from '../../framework/CommonNotice'
import { HallModuleIndex } from '../../hall/HallConst'
import { HallSceneTypeUI } from '../../hall/HallSceneTypeUI'
import { FarmNotification } from '../FarmNotification'
import type { FarmFightCardView } from '../formation/FarmFightCardView'
import type { FarmStageView } from './FarmStageView'
import type { StartFightWeakGuideController } from './StartFightWeakGuideController'

/** The tab of the main stages. */
export class FarmUI extends HallSceneTypeUI {
  stageView!: FarmStageView
  farmFightCardView!: FarmFightCardView
  startFightWeakGuideCtrl!: StartFightWeakGuideController

  protected override readonly reactions = {
    [FarmNotification.ON_ALL_STAGE_DATA_UPDATE]: () => this.stageView.onAllStageDataUpdate(),
    [FarmNotification.ON_STAGE_DATA_UPDATE]: (stageType: number) => this.stageView.onStageDataUpdate(stageType),
    // The three guide notifications run the same check, which asks the guide manager afresh and
    // needs no data from them.
    [FarmNotification.UPDATE_SHOW_WEAK_GUIDE]: () => this.startFightWeakGuideCtrl.showWeakGuide(),
    [CommonNotice.GUIDE_STEP_COMPLETED]: () => this.startFightWeakGuideCtrl.showWeakGuide(),
    [CommonNotice.RECEIVED_GUIDE_DATA]: () => this.startFightWeakGuideCtrl.showWeakGuide(),
  }

  override onShow(): void {
    this.showEnterAnimation(HallModuleIndex.Farm)
    this.farmFightCardView.init(this.getMediatorName())
    // Goes back to the highest stage, so an earlier one that the player had chosen is lost on a
    // new showing, though updates in between keep it.
    this.stageView.init()
  }

  override onModuleUIEnter(): void {
    // The default clip on this node is "arrive" from Farm, which grows the row from 0.86 to 1.
    CCHelper.PlayDefaultAnimation(this.stageView.node)
  }
}
