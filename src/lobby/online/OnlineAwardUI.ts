/*
 * Shows the list of awards and a countdown to the next one. Opening the screen, the server's
 * answer and a change of the user's values all lead to showAll, which reads everything anew from
 * OnlineAwardData.
 */
import { UserNotification } from '../../account/UserNotification'
import type { Label } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import type { ScrollListView } from '../../framework/lists/ScrollListView'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { services } from '../../framework/services'
import { UIBase } from '../../framework/UIBase'
import { tellPopupClosed } from '../../hall/tellPopupClosed'
import type { Countdown } from '../../ui'
import { type OnlineAward, OnlineAwardData } from './OnlineAwardData'
import { OnlineAwardNotification } from './OnlineAwardNotification'

/** All awards for today's time in the game, and when the next one is due. */
export class OnlineAwardUI extends UIBase {
  nextTipsTxt!: Label
  nextTime!: Countdown
  scrollListView!: ScrollListView<OnlineAward>

  protected override readonly reactions = {
    [OnlineAwardNotification.ON_ONLINE_AWARD_RET]: this.showAll,
    [UserNotification.ON_USER_DATA_UPDATE]: this.showAll,
  }

  override onShow(): void {
    // The list gets its data here once per opening; showAll afterwards only updates it.
    this.scrollListView.setDataList(OnlineAwardData.GetInstance().getDataList())
    this.showAll()
  }

  override onClose(): void {
    tellPopupClosed(ModuleDefine.OnlineAwardUI)
  }

  /** Also when the next award has become due. */
  showAll(): void {
    const data = OnlineAwardData.GetInstance()
    this.scrollListView.updateDataList(data.getDataList())
    const seconds = data.getNextAwardTime()
    // Reaching the last time is not enough: while an award is still to be taken, the tip stays and
    // the countdown reads 0:0:0.
    const isOver = seconds === 0 && data.isGetAll()
    this.nextTipsTxt.text = isOver ? '' : '下档奖励:'
    // The format closes over isOver, so it is set again at each call, and before countTo starts
    // the count with it.
    this.nextTime.format = (left) => (left > 0 ? GameUtils.FormatLeftTimeToHMS(left) : isOver ? '今日奖励已领完' : '0:0:0')
    // countTo takes a moment on the server's clock, not a duration: with 90 seconds left it is the
    // present time plus 90.
    this.nextTime.countTo(seconds > 0 ? services.serverTime() + seconds : 0)
  }
}
