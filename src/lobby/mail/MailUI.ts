/*
 * Shows the mail list, or the empty look when there is none, and offers to collect, read or delete
 * everything at once. Each bulk button asks MailData for the ids that qualify, then either shows a
 * tip or sends them through MailNetMsg. The screen does not touch the list after sending: it
 * redraws when a mail notification arrives.
 */
import { unpackValues } from '../../../protocol/values'
import type { Node } from '../../engine/Node'
import { onEachOf } from '../../framework/AppFacade'
import { GameUtils } from '../../framework/GameUtils'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIBase } from '../../framework/UIBase'
import { tellPopupClosed } from '../../hall/tellPopupClosed'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import { MailData } from './MailData'
import type { MailListView } from './MailListView'
import { MailNetMsg } from './MailNetMsg'
import { MailNotification } from './MailNotification'

/** The mailbox. */
export class MailUI extends UIBase {
  heroNode!: Node
  btnNode!: Node
  haveNothingNode!: Node
  scrollListView!: MailListView

  protected override readonly reactions = onEachOf(Object.values(MailNotification), this.fill)

  /**
   * Only opening scrolls to the top; a redraw through `reactions` calls `fill` alone and so keeps
   * the position.
   */
  override onShow(): void {
    this.fill()
    this.scrollListView.scrollView.scrollTo(0, 0)
  }

  /** The list stays where the finger has left it. */
  private fill(): void {
    const list = MailData.GetInstance().getMailList()
    this.heroNode.active = this.haveNothingNode.active = list.length === 0
    this.btnNode.active = list.length > 0
    this.scrollListView.updateShowItem(list)
  }

  onClickGetAll(): void {
    const mails = MailData.GetInstance()
    const ids = mails.getCanGetIDlist()
    if (ids.length === 0) {
      GameUtils.PopCenterTips('没有可以领取的邮件')
      return
    }
    // The ids were read from the same MailData just above, with nothing awaited in between, so
    // each mail is still there for the `!`. Items of all mails end up in one flat list: mails with
    // 2 and 1 items give 3 entries.
    const items = ids.flatMap((id) => mails.getOneMailData(id)!.items.map(unpackValues))
    // The mails that fit are taken all the same.
    ItemGlobal.CheckCardRoom(items)
    MailNetMsg.GetInstance().sendGetAttachment(ids)
  }

  onClickReadAll(): void {
    const ids = MailData.GetInstance().getCanReadIDlist()
    if (ids.length === 0) GameUtils.PopCenterTips('没有可以阅读的邮件')
    else MailNetMsg.GetInstance().sendReadMail(ids)
  }

  onClickDeleteAll(): void {
    const ids = MailData.GetInstance().getCanDelIDlist()
    if (ids.length === 0) GameUtils.PopCenterTips('没有可以删除的邮件')
    else MailNetMsg.GetInstance().sendDelMail(ids)
  }

  override onClose(): void {
    tellPopupClosed(ModuleDefine.MailUI)
  }
}
