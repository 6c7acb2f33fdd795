/*
 * Shows one day of a track and answers its button. The state that DailyRechargeData worked out
 * decides everything in the row: button, progress, marks and the cover on the awards. A click
 * either asks the server for the award or leads the player to the mall and closes the window.
 */
import { UserPropIds } from '../../../common/account/UserConst'
import { DailyRechargeDBData } from '../../../common/shop/DailyRechargeDBData'
import { UserData } from '../../account/UserData'
import type { Node } from '../../engine/Node'
import type { ProgressBar } from '../../engine/ProgressBar'
import type { Label } from '../../engine/visuals'
import { AppFacade } from '../../framework/AppFacade'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import { GameUtils } from '../../framework/GameUtils'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import { HallModuleIndex } from '../../hall/HallConst'
import { HallNotification } from '../../hall/HallNotification'
import type { Reward } from '../../inventory/rewards/RewardItem'
import { dressButton, type SoundButton } from '../../ui'
import { DailyRechargeData, type DailyRechargeDay, DailyRechargeState } from './DailyRechargeData'
import { DailyRechargeNetMsg } from './DailyRechargeNetMsg'
import { DailyRechargeNotification } from './DailyRechargeNotification'

const { NotOpen, CanBuy, CanGet, Geted } = DailyRechargeState
/**
 * Has an entry for each state; a `disabled` kind also takes away the button's clicks.
 */
const buttons = {
  [NotOpen]: { text: '未开启', kind: 'disabled' },
  [CanBuy]: { text: '前往', kind: 'secondary' },
  [CanGet]: { text: '领取', kind: 'primary' },
  [Geted]: { text: '已领取', kind: 'disabled' },
} as const

/** One day of a track: what must be spent, how much it is, and what it brings. */
export class DailyRechargeListItem extends ListViewItem<DailyRechargeDay> {
  titleTxt!: Label
  btnTxt!: Label
  button!: SoundButton
  redPoint!: Node
  /** Around a day that can be claimed. */
  nowMark!: Node
  progressBar!: ProgressBar
  progressTxt!: Label
  awardList!: CustomLayout<Reward>

  override initView(data: DailyRechargeDay): void {
    const { type, day, awardId, state } = data
    const target = DailyRechargeData.GetInstance().getMaxNum(type)
    const spent = UserData.GetInstance().getUserPropValue(UserPropIds.daily_total_recharge)
    // The player's spending counts only towards the day that is open now. Reached days show the
    // full target even after that value has started again, and days not yet open show 0. With 12
    // spent of 30, an open day reads 12/30 and its bar stands at 0.4.
    const progress = { [Geted]: target, [CanGet]: target, [CanBuy]: spent, [NotOpen]: 0 }[state]
    this.titleTxt.text = `第${day}天充值${target}元`
    const { text, kind } = buttons[state]
    this.btnTxt.text = text
    this.button.interactable = kind !== 'disabled'
    dressButton(this.button, kind)
    this.button.isDecisive = state === CanBuy
    this.redPoint.active = this.nowMark.active = state === CanGet
    this.progressTxt.text = `${progress}/${target}`
    // Only the bar is capped: at 45 of 30 it is full, while the text reads 45/30.
    this.progressBar.progress = Math.min(1, progress / target)
    const award = DailyRechargeDBData.GetDailyRechargeAwardIdConfig().get(awardId)?.award ?? []
    // Each award is copied, so that the cover is not written into the shared configuration. An
    // unknown `awardId` gives an empty row.
    this.awardList.setDataList(award.map((item) => ({ ...item, cover: state === Geted })))
  }

  /**
   * Asks for the state again instead of using the one in `_data`, which dates from the last fill
   * and may be outdated by a new day or message. Claiming changes nothing here: the row follows
   * when the server's answer has refreshed the list.
   */
  onClickButton(): void {
    const { type, day } = this._data
    const state = DailyRechargeData.GetInstance().getDailyRechargeState(type, day)
    if (state === CanGet) DailyRechargeNetMsg.GetInstance().sendGetAward(type, day)
    if (state !== CanBuy) return
    // Its last day ends with the hour at which the account was made: what he pays after that brings nothing here.
    if (!DailyRechargeData.GetInstance().checkIsOpen()) return GameUtils.PopCenterTips('当前活动已经结束')
    AppFacade.ins.sendNotification(HallNotification.SHOW_HALL_SCENE_MODULE, { index: HallModuleIndex.Mall })
    // DailyRechargeUI listens for this and closes itself.
    AppFacade.ins.sendNotification(DailyRechargeNotification.ON_CLOSE_DAILY_RECHARGE)
  }
}
