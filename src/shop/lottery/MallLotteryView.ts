/*
 * Shows and fills the limited box only while MallData says that its lottery is open, and fills the
 * list of the other boxes in either case.
 */
import { Component } from '../../engine/Component'
import { MallData } from '../MallData'
import type { MallBoxList } from './MallBoxList'
import type { MallLimitBoxView } from './MallLimitBoxView'

/** The boxes at the head of the shop. */
export class MallLotteryView extends Component {
  limitBoxView!: MallLimitBoxView
  boxList!: MallBoxList

  init(): void {
    const isShown = this.checkShowLimitLottery()
    // Set at each init, so a box that has closed since the last one disappears here.
    this.limitBoxView.node.active = isShown
    if (isShown) this.limitBoxView.init()
    this.boxList.showBoxInfo()
  }

  checkShowLimitLottery(): boolean {
    return MallData.GetInstance().isLimitLotteryOpen
  }
}
