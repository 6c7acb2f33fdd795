/*
 * Shows the awards of one gift on one day, with marks for taken and claimable. `initView` chooses
 * gift and day; `setState` reads the state anew and can be called again whenever it may have
 * changed.
 */
import { FirstRechargeAwardState } from '../../../common/shop/FirstRechargeConst'
import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import type { Reward } from '../../inventory/rewards/RewardItem'
import { FirstRechargeData } from './FirstRechargeData'

export interface FirstRechargeDay {
  readonly firstRechargeIdx: number
  readonly day: number
}

/** What a login gift brings on one day. */
export class FirstRechargeItem extends Component {
  takenMark!: Node
  /** Around the day that is paid next. */
  nowMark!: Node
  awardList!: CustomLayout<Reward>
  /**
   * Null until the first `initView`; until then `setState` does nothing.
   */
  private data: FirstRechargeDay | null = null

  initView(data: FirstRechargeDay): void {
    this.data = data
    this.setState()
  }

  setState(): void {
    if (!this.data) return
    const { firstRechargeIdx, day } = this.data
    const offer = FirstRechargeData.GetInstance()
    const cover = offer.getAwardState(firstRechargeIdx, day) === FirstRechargeAwardState.Geted
    this.awardList.setDataList(offer.getAwardList(firstRechargeIdx, day).map((item) => ({ ...item, cover })))
    this.takenMark.active = cover
    // At most one day of a gift gets the mark; if none waits, `getDayToTake` gives undefined and
    // no day matches.
    this.nowMark.active = offer.getDayToTake(firstRechargeIdx) === day
  }
}
