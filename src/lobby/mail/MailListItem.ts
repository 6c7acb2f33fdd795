/*
 * Draws one mail as a row of the mailbox and handles its buttons for opening and deleting.
 * initView sets both sides of each choice, so a row can be drawn again for another mail. Presses
 * send requests through MailNetMsg and leave the mail itself unchanged.
 */
import { isDeletable, isUnread } from '../../../common/lobby/MailRules'
import { unpackValues } from '../../../protocol/values'
import type { Node } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import type { Reward } from '../../inventory/rewards/RewardItem'
import { type Mail, MailData } from './MailData'
import { MailNetMsg } from './MailNetMsg'

const SHOWN_ITEMS = 4

/** One mail in the mailbox. */
export class MailListItem extends ListViewItem<{ mailData: Mail }> {
  face!: Sprite
  envelope!: Sprite
  titleTxt!: Label
  contentPreviewTxt!: Label
  openNode!: Node
  delNode!: Node
  redPoint!: Node
  awardList!: CustomLayout<Reward>

  override initView({ mailData: mail }: { mailData: Mail }): void {
    const isDone = isDeletable(mail)
    const hasItems = mail.items.length > 0
    this.face.frame = isDone ? 'ui/row_done' : 'ui/row'
    this.envelope.frame = isUnread(mail) ? 'ui/mail/sealed' : 'ui/mail/opened'
    this.titleTxt.text = mail.title
    // Above the award icons the title stands at 44. Without items it moves down to 22, so that it
    // and the brief at -22 lie evenly about the middle.
    this.titleTxt.node.y = hasItems ? 44 : 22
    this.contentPreviewTxt.node.active = !hasItems
    this.contentPreviewTxt.text = mail.brief
    this.awardList.node.active = hasItems
    this.awardList.node.opacity = isDone ? 130 : 255
    // Of six items the first four are shown; the opened mail lists all of them.
    this.awardList.setDataList(mail.items.slice(0, SHOWN_ITEMS).map((values) => ({ ...unpackValues(values), noTouch: true })))
    this.redPoint.active = isUnread(mail)
    this.delNode.active = isDone
    this.openNode.active = !isDone
  }

  onClickOpen(): void {
    const mail = this._data.mailData
    if (isUnread(mail)) MailNetMsg.GetInstance().sendReadMail([mail.id])
    // The popup does not wait for the answer to the read request. MailData is asked first because
    // the row may hold an older object, which serves only when the id is no longer there.
    UIManager.open(ModuleDefine.MailInfoUI, UIContainerType.popUIType, { mailData: MailData.GetInstance().getOneMailData(mail.id) ?? mail })
  }

  onClickDelete(): void {
    MailNetMsg.GetInstance().sendDelMail([this._data.mailData.id])
  }
}
