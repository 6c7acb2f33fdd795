/*
 * Shows the normal idle rewards gathered so far, the rates per hour and the running time, and
 * sends the request to take them. Opening fills in the time limit, the rates and the list;
 * afterwards the two idle notices redraw the list and the red points, and an advert update redraws
 * the points alone. The screen keeps no copy of the rewards but reads IdleAwardData on each
 * redraw, so a take shows only once that record has changed.
 */
import type { Item } from '../../../common/inventory/Bag'
import { BagItemIdx } from '../../../common/inventory/BagConst'
import { HangUpAwardConfig } from '../../../common/lobby/HangUpConfig'
import { IdleAwardType } from '../../../common/lobby/IdleAwardConst'
import { StageType } from '../../../common/stages/StageConst'
import { AdNotice } from '../../account/sdk/AdNotice'
import type { Node } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import type { ScrollListView } from '../../framework/lists/ScrollListView'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIBase } from '../../framework/UIBase'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { tellPopupClosed } from '../../hall/tellPopupClosed'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import { StageData } from '../../stages/StageData'
import { IdleAwardData } from './IdleAwardData'
import { IdleAwardNetMsg } from './IdleAwardNetMsg'
import { IdleAwardNotification } from './IdleAwardNotification'

export const NOTHING_TO_TAKE = '暂时没有可以领取的奖励'

/** What the time away from the game brings, and has brought so far. */
export class IdleAwardUI extends UIBase {
  totalTimeTxt!: Label
  maxTimeTips!: Label
  /** Coins, then experience, for each hour. */
  itemIconList: Sprite[] = []
  /**
   * Runs in step with itemIconList: the same index in both stands for the same entry of the
   * stage's award.
   */
  outRateTxtList: Label[] = []
  scrollListView!: ScrollListView<Item>
  emptyNode!: Node
  /** On the button that takes, and on the one that leads to the quick take. */
  redPointList: Node[] = []

  protected override readonly reactions = {
    [IdleAwardNotification.UPDATE_ALL_IDLE_DATA]: this.showAwards,
    [IdleAwardNotification.UPDATE_ONE_IDLE_DATA]: this.showAwards,
    // After a login these come last.
    [AdNotice.AD_ALL_DATA_UPDATE]: this.showRedPoints,
  }

  override onShow(): void {
    this.maxTimeTips.text = `最长累计${IdleAwardData.GetInstance().getIdleMaxTime()}小时`
    this.setItemRate()
    this.showAwards()
  }

  override onClose(): void {
    tellPopupClosed(ModuleDefine.IdleAwardUI, IdleAwardData.GetInstance())
  }

  /**
   * Called from onShow alone, so a stage passed while the popup is open changes the rates at the
   * next opening.
   */
  private setItemRate(): void {
    const passed = StageData.GetInstance().getPassedStages(StageType.Main)
    // The entry for n passed stages lies at n - 1: with 3 passed, config[2] is read. With none
    // passed the index is -1, which finds nothing, and the empty award makes each rate 0.
    const award = HangUpAwardConfig.config[passed - 1]?.award ?? []
    this.outRateTxtList.forEach((label, index) => {
      const item = award[index]
      label.text = `${GameUtils.FormatNumber(item?.[BagItemIdx.count] ?? 0)}/小时`
      if (item) ItemGlobal.LoadItemIcon(this.itemIconList[index], item[BagItemIdx.type_id])
    })
  }

  private showAwards(): void {
    const data = IdleAwardData.GetInstance()
    const awards = data.getAwardList(IdleAwardType.normal)
    this.scrollListView.setDataList(awards)
    // After a take the list can be shorter than before, and the old scroll position could lie
    // beyond its end.
    this.scrollListView.scrollView.scrollToTop()
    this.emptyNode.active = awards.length === 0
    this.showRedPoints()
  }

  private showRedPoints(): void {
    const data = IdleAwardData.GetInstance()
    this.redPointList[0].active = data.checkNormalCanTake()
    this.redPointList[1].active = data.checkQuickAdCanTake()
  }

  /** The clock is read each time: it jumps when the game comes back from the background. */
  override update(): void {
    this.totalTimeTxt.text = GameUtils.FormatLeftTimeToHMS(IdleAwardData.GetInstance().getTotalIdleTime())
  }

  onClickGet(): void {
    if (IdleAwardData.GetInstance().checkNormalCanTake()) IdleAwardNetMsg.GetInstance().sendGetIdleAward(IdleAwardType.normal)
    else GameUtils.PopCenterTips(NOTHING_TO_TAKE)
  }

  onClickQuickGet(): void {
    UIManager.open(ModuleDefine.IdleQuickGetUI, UIContainerType.popUIType)
  }
}
