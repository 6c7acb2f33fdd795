/*
 * Shows one track at a time and keeps list and red dots in step with DailyRechargeData. Choosing a
 * tab loads its track from the top, while messages only update the rows in place.
 */
import { dailyRechargeTypes } from '../../../common/shop/DailyRechargeRules'
import { UserNotification } from '../../account/UserNotification'
import type { ScrollListView } from '../../framework/lists/ScrollListView'
import { UIBase } from '../../framework/UIBase'
import type { Countdown, TabRow } from '../../ui'
import { DailyRechargeData, type DailyRechargeDay } from './DailyRechargeData'
import { DailyRechargeNotification } from './DailyRechargeNotification'

/** Two tracks of awards for days on which enough was spent. */
export class DailyRechargeUI extends UIBase {
  tabs!: TabRow
  listView!: ScrollListView<DailyRechargeDay>
  leftTimeTxt!: Countdown
  /**
   * The track on show; `refresh` needs it to rebuild the right list.
   */
  private type = dailyRechargeTypes[0]

  /**
   * `refresh` is passed on without being bound, so whoever calls it has to supply `this`.
   */
  protected override readonly reactions = {
    [DailyRechargeNotification.ON_DAILY_RECHARGE_DATA]: this.refresh,
    [DailyRechargeNotification.ON_DAILY_RECHARGE_GIFT_RET]: this.refresh,
    [UserNotification.ON_USER_DATA_UPDATE]: this.refresh,
    [DailyRechargeNotification.ON_CLOSE_DAILY_RECHARGE]: this.closeSelf,
  }

  /**
   * Sets tabs and list both to the first track, whatever was chosen before.
   */
  override onShow(): void {
    this.tabs.select(0)
    this.selectTab(0)
    this.leftTimeTxt.countTo(DailyRechargeData.GetInstance().getEndTime())
  }

  selectTab(index: number): void {
    this.type = dailyRechargeTypes[index]
    this.listView.setDataList(DailyRechargeData.GetInstance().getDataList(this.type))
    this.listView.scrollToIndex(0)
    this.showRedDots()
  }

  /** The player's values change with each point of energy: the list stays where it is. */
  private refresh(): void {
    this.listView.updateDataList(DailyRechargeData.GetInstance().getDataList(this.type))
    this.showRedDots()
  }

  private showRedDots(): void {
    const offer = DailyRechargeData.GetInstance()
    // `redDots` follows the order of `dailyRechargeTypes`, as the tabs were built from it.
    dailyRechargeTypes.forEach((type, place) => { this.tabs.redDots[place].active = offer.checkCanGet(type) })
  }
}
