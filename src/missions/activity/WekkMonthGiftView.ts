/*
 * Shows the gifts of the activity it was given, with the time left to buy them. `initView` stores
 * the activity and fills the view; after a purchase in the shop only the list is built again, from
 * the same activity.
 */
import type { ScrollListView } from '../../framework/lists/ScrollListView'
import type { LoadHeroPrefab } from '../../framework/LoadHeroPrefab'
import { ViewBase } from '../../framework/ViewBase'
import { MallNotification } from '../../shop/MallNotification'
import type { Countdown } from '../../ui'
import type { RoundTaskData } from '../RoundTaskData'
import { WeekTaskData } from '../WeekTaskData'

/** The gifts that are sold while an activity runs. */
export class WekkMonthGiftView extends ViewBase<RoundTaskData> {
  leftTimeTxt!: Countdown
  loadHeroPrefab!: LoadHeroPrefab
  scrollListView!: ScrollListView<{ index: number }>
  private activity!: RoundTaskData

  protected override readonly reactions = { [MallNotification.ON_DIAMOND_STORE_BUY_ITEM_RET]: this.showList }

  override initView(activity: RoundTaskData = WeekTaskData.GetInstance()): void {
    this.activity = activity
    this.showList()
    // In a week that belongs to something else the week's end time is 0 and its gift list empty.
    this.leftTimeTxt.countTo(activity.getEndTime())
    this.loadHeroPrefab.stopAnimation()
  }

  private showList(): void {
    // Asks without counting purchases, unlike `showActivityGifts`, which passes `true`.
    this.scrollListView.setDataList(this.activity.getGiftList())
  }
}
