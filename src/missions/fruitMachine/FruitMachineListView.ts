/*
 * The task, gift and exchange lists of the fruit machine, which share a countdown, a scroll list
 * and a node for the empty case. The base class draws whatever getRows() returns; each subclass
 * supplies the rows and a table from notifications to the method that answers them. Tasks and
 * gifts are rebuilt on a change and start at the top again. The exchange list is rebuilt only by
 * initView() and otherwise refreshed in its old order.
 */
import { TaskModule } from '../../../common/missions/TaskConst'
import type { Node } from '../../engine/Node'
import type { ScrollListView } from '../../framework/lists/ScrollListView'
import { ViewBase } from '../../framework/ViewBase'
import { BagNotification } from '../../inventory/BagNotification'
import { MallNotification } from '../../shop/MallNotification'
import type { Countdown } from '../../ui'
import { onOwnMissions } from '../onOwnMissions'
import { RoundActiveNotification } from '../RoundActiveNotification'
import { FruitMachineData, type FruitMachineGood } from './FruitMachineData'
import { FruitMachineNotification } from './FruitMachineNotification'

/** A list of the fruit machine's missions, gifts or goods, under the time that is left for them. */
export abstract class FruitMachineListView<Row> extends ViewBase {
  /**
   * Filled in from outside while the node tree is built, so it must not be read before initView().
   */
  leftTimeTxt!: Countdown
  scrollListView!: ScrollListView<Row>
  /** For whoever looks on when the week ends. */
  emptyNode!: Node

  /**
   * Asked anew by each showList(), so it has to return the present state.
   */
  protected abstract getRows(): readonly Row[]

  override initView(): void {
    this.countDown()
    this.showList()
  }

  /**
   * Apart from showList(), so that the exchange view can restart the time without rebuilding its
   * rows.
   */
  protected countDown(): void {
    this.leftTimeTxt.countTo(FruitMachineData.GetInstance().getEndTime())
  }

  protected showList(): void {
    // A scroll still under way belongs to the old rows, so it ends before they are replaced.
    this.scrollListView.scrollView.stop()
    const rows = this.getRows()
    this.scrollListView.setDataList(rows)
    this.emptyNode.active = rows.length === 0
    this.scrollListView.scrollToIndex(0)
  }
}

export class FruitMachineTaskView extends FruitMachineListView<ReturnType<FruitMachineData['getDataList']>[number]> {
  /**
   * New round data can bring another end time, so it runs the whole initView(). Task updates touch
   * the rows alone, and those of modules other than WeekActivity are filtered out.
   */
  protected override readonly reactions = {
    [RoundActiveNotification.UPDATE_ROUND_ACTIVE_DATA]: this.initView,
    ...onOwnMissions((module) => module === TaskModule.WeekActivity, {
      UPDATE_ALL_TASK_DATA: () => this.showList(),
      UPDATE_ONE_TASK_DATA: () => this.showList(),
    }),
  }

  protected getRows() {
    return FruitMachineData.GetInstance().getDataList()
  }
}

export class FruitMachineGiftView extends FruitMachineListView<{ index: number }> {
  /**
   * Gift data and store purchases leave the end time as it is, so they redraw just the rows.
   */
  protected override readonly reactions = {
    [RoundActiveNotification.UPDATE_ROUND_ACTIVE_DATA]: this.initView,
    [RoundActiveNotification.UPDATE_ROUND_ACTIVE_GIFT_DATA]: this.showList,
    [MallNotification.ON_DIAMOND_STORE_BUY_ITEM_RET]: this.showList,
  }

  protected getRows() {
    return FruitMachineData.GetInstance().getGiftList()
  }
}

export class FruitMachineExchangeView extends FruitMachineListView<FruitMachineGood> {
  /**
   * The goods in the order now on screen. getRows() sets that order and showChanges() keeps it.
   */
  private goods: readonly FruitMachineGood[] = []

  /**
   * None of these leads to showList(), so no message reorders the goods. The bag counts too,
   * because each row shows the points held.
   */
  protected override readonly reactions = {
    [RoundActiveNotification.UPDATE_ROUND_ACTIVE_DATA]: this.showRound,
    [BagNotification.ON_BAG_ITEMS_UPDATE]: this.showChanges,
    [FruitMachineNotification.ON_FRUIT_MACHINE_BUY_ITEM_RET]: this.showChanges,
    [FruitMachineNotification.ON_FRUIT_MACHINE_DATA]: this.showChanges,
  }

  protected getRows() {
    this.goods = FruitMachineData.GetInstance().getShopDataList()
    return this.goods
  }

  /** Each connection begins with it. */
  private showRound(): void {
    this.countDown()
    this.showChanges()
  }

  /** Each good stays where it is, also one that is sold out now: the next tap there must not buy another. */
  private showChanges(): void {
    // Looks up fresh data by index and keeps the old order: with 3, 1, 2 on screen and 1, 2, 3 in
    // the data, the rows stay 3, 1, 2 with new numbers. Each index on screen must still be in the
    // data; one that is new there waits for the next getRows().
    const goods = new Map(FruitMachineData.GetInstance().getShopDataList().map((good) => [good.config.index, good]))
    this.goods = this.goods.map(({ config }) => goods.get(config.index)!)
    this.scrollListView.updateDataList(this.goods)
  }
}
