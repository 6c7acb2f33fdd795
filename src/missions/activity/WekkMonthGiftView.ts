import { ActivityTab } from '../../../common/missions/RoundActiveConst'
import type { ScrollListView } from '../../framework/lists/ScrollListView'
import type { LoadHeroPrefab } from '../../framework/LoadHeroPrefab'
import { ViewBase } from '../../framework/ViewBase'
import { MallNotification } from '../../shop/MallNotification'
import type { Countdown } from '../../ui'
import { MonthTaskData } from '../MonthTaskData'
import { WeekTaskData } from '../WeekTaskData'
import type { TabData } from './ActivityTabItem'

/** The gifts that are sold while an activity runs. */
export class WekkMonthGiftView extends ViewBase<TabData> {
  leftTimeTxt!: Countdown
  loadHeroPrefab!: LoadHeroPrefab
  scrollListView!: ScrollListView<TabData>
  private isWeek = true

  protected override readonly reactions = { [MallNotification.ON_DIAMOND_STORE_BUY_ITEM_RET]: this.showList }

  override initView({ index }: TabData = { index: ActivityTab.WeekGifts }): void {
    this.isWeek = index === ActivityTab.WeekGifts
    this.showList()
    this.leftTimeTxt.countTo(this.data.getEndTime())
    this.loadHeroPrefab.stopAnimation()
  }

  private get data(): WeekTaskData | MonthTaskData {
    return this.isWeek ? WeekTaskData.GetInstance() : MonthTaskData.GetInstance()
  }

  private showList(): void {
    this.scrollListView.setDataList(this.data.getGiftList())
  }
}
