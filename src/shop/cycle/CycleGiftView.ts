import { Component } from '../../engine/Component'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import { CycleGfitData, type CycleGiftPage } from '../CycleGfitData'
import type { CycleGiftTotalChargeView } from './CycleGiftTotalChargeView'

/** The gifts of each day, week and month, below the awards for days with a purchase. */
export class CycleGiftView extends Component {
  cycleGiftTotalChargeView!: CycleGiftTotalChargeView
  cycleGiftSubPageView!: CustomLayout<CycleGiftPage>

  init(): void {
    this.cycleGiftTotalChargeView.init()
    this.cycleGiftSubPageView.setDataList(CycleGfitData.GetInstance().getDataList())
  }
}
