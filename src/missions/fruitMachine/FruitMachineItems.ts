/*
 * Rows for the fruit machine's lists: one for a task, one for a gift, one for a good that points
 * buy. The first two put checkWeek() in front of an action they inherit and leave the rest to
 * their base class. The third draws itself from a good and, on a tap, runs its checks and sends
 * the purchase through FruitMachineNetMsg. It does not touch its own numbers after that: they
 * change when its list hands it data again.
 */
import { BagItemIdx } from '../../../common/inventory/BagConst'
import { parseColor } from '../../engine/textLayout'
import type { Label } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import { BagData } from '../../inventory/BagData'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import type { RewardItem } from '../../inventory/rewards/RewardItem'
import { dressButton, type SoundButton } from '../../ui'
import { WeekListItem } from '../rows/ActivityTaskItems'
import { awardName } from '../rows/awardName'
import { MonthWeekActiveGiftItem } from '../rows/MonthWeekActiveGiftItem'
import type { TaskListItemData } from '../TaskModuleData'
import { checkWeek } from './checkWeek'
import type { FruitMachineGood } from './FruitMachineData'
import { FruitMachineNetMsg } from './FruitMachineNetMsg'

const COVERED = parseColor('#1DA92B')
const TOO_DEAR = parseColor('#7C2C10')

/** Whole numbers where they fit: the dearest good costs 9,999, which would read the same as 9,900. */
function formatPoints(points: number): string {
  return points < 10_000 ? String(points) : GameUtils.FormatNumber(points)
}

export class FruitMachineTaskItem extends WeekListItem {
  /**
   * When checkWeek() answers false the tap ends here, and nothing is claimed.
   */
  protected override claim(task: TaskListItemData): void {
    if (checkWeek()) super.claim(task)
  }
}

export class FruiMachineGiftItem extends MonthWeekActiveGiftItem {
  override onClickBuy(): void {
    if (checkWeek()) super.onClickBuy()
  }
}

/** A good that points buy. */
export class FruitMachineExchangeItem extends ListViewItem<FruitMachineGood> {
  titleTxt!: Label
  numTxt!: Label
  descTxt!: Label
  leftTimesTxt!: Label
  button!: SoundButton
  rewardItem!: RewardItem

  override initView({ config, leftTimes }: FruitMachineGood): void {
    // The row shows just the first item and the first cost, while onClickOk() checks the whole
    // lists.
    const [good, cost] = [config.item[0], config.cost[0]]
    const held = BagData.GetInstance().getItemCount(cost[BagItemIdx.type_id])
    this.titleTxt.text = awardName(good[BagItemIdx.type_id])
    this.rewardItem.updateData(good, 0)
    this.descTxt.text = config.desc
    this.numTxt.text = `${formatPoints(held)}/${formatPoints(cost[BagItemIdx.count])}`
    // Strictly less: 250 held against a cost of 300 is TOO_DEAR, 300 against 300 is COVERED.
    this.numTxt.color = held < cost[BagItemIdx.count] ? TOO_DEAR : COVERED
    this.leftTimesTxt.text = String(leftTimes)
    // The look follows the purchases left, not the points: a good that is too dear keeps its
    // primary button, and CheckCost deals with it on the tap.
    dressButton(this.button, leftTimes > 0 ? 'primary' : 'disabled')
  }

  /**
   * The first check that fails ends the tap, in the order week, limit, cost, room. The request
   * carries config.index, which does not depend on the row's place in the list.
   */
  onClickOk(): void {
    const { config, leftTimes } = this._data
    if (!checkWeek()) return
    if (leftTimes <= 0) GameUtils.PopCenterTips('已到购买上限')
    else if (ItemGlobal.CheckCost(config.cost, true) && ItemGlobal.CheckCardRoom(config.item)) FruitMachineNetMsg.GetInstance().sendFruitMachineBuyItem(config.index)
  }
}
