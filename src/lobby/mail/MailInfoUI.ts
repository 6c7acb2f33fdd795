/*
 * Shows one mail, its text on a letter and its items below, and asks the server for those items.
 * onShow writes the title, recipient and text once, from the mail it is given. The items and
 * buttons can change while the popup is open, so they are drawn from MailData, on opening and
 * again after each of four mail notices.
 */
import { MailState } from '../../../common/lobby/MailConst'
import { unpackValues } from '../../../protocol/values'
import { type TextLine, textLines } from '../../account/texts/textLines'
import type { Node } from '../../engine/Node'
import type { Label } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import type { ScrollListView } from '../../framework/lists/ScrollListView'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIBase } from '../../framework/UIBase'
import { tellPopupClosed } from '../../hall/tellPopupClosed'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import type { Reward } from '../../inventory/rewards/RewardItem'
import { dressButton, type SoundButton } from '../../ui'
import type { Letter } from './Letter'
import { type Mail, MailData } from './MailData'
import { MailNetMsg } from './MailNetMsg'
import { MailNotification } from './MailNotification'

declare module '../../framework/ModuleDefine' {
  interface ScreenData {
    MailInfoUI: { mailData: Mail }
  }
}

/** Of the text, with items below the letter and without. */
const SHORT_TEXT = 210
/**
 * With items the letter is 146 + 210 + 44 = 400 long. It hangs from y 370 and ends at -30, above
 * the item box, whose top is at -70. Without items that box is hidden, and a letter of 510 may
 * reach down to -140.
 */
const LONG_TEXT = 320

/** One mail to read, with what lies in it. */
export class MailInfoUI extends UIBase<{ mailData: Mail }> {
  titleTxt!: Label
  recipientTxt!: Label
  btnGetTxt!: Label
  btnGet!: SoundButton
  btnCloseBtm!: Node
  awardNoe!: Node
  letter!: Letter
  scrollListViewAward!: ScrollListView<Reward>
  scrollListViewTxt!: ScrollListView<TextLine>
  /**
   * The id is kept and not the mail, because MailData puts a new object in its place when the
   * state changes.
   */
  private mailId = 0

  protected override readonly reactions = {
    [MailNotification.UPDATE_ALL_MAIL_DATA]: this.updataMailData,
    [MailNotification.UPDATE_ONE_MAIL_DATA]: this.updataMailData,
    [MailNotification.READ_MAIL_RET]: this.updataMailData,
    [MailNotification.GET_ATTACHMENT_MAIL_RET]: this.updataMailData,
  }

  override onShow({ mailData }: { mailData: Mail }): void {
    this.mailId = mailData.id
    this.titleTxt.text = mailData.title
    this.recipientTxt.text = mailData.to
    this.updataMailData()
    const text = this.scrollListViewTxt.node
    // The height has to be set first: hold reads it to size the paper and to place the text, and
    // the list takes up its new size before it gets the lines.
    text.height = mailData.items.length > 0 ? SHORT_TEXT : LONG_TEXT
    this.letter.hold(text)
    this.scrollListViewTxt.resetSize()
    this.scrollListViewTxt.setDataList(textLines(mailData.content))
  }

  private get mail(): Mail | undefined {
    return MailData.GetInstance().getOneMailData(this.mailId)
  }

  /** A mail that was deleted elsewhere can only be closed. */
  updataMailData(): void {
    const { mail } = this
    const hasItems = mail !== undefined && mail.items.length > 0
    this.awardNoe.active = this.btnGet.node.active = hasItems
    this.btnCloseBtm.active = !hasItems
    // Items that were taken stay in view: the mail keeps them and only its state changes, so the
    // button remains, with other words and the disabled look.
    const isTaken = mail?.state === MailState.GetAttachment
    this.btnGetTxt.text = isTaken ? '已领取' : '领取'
    dressButton(this.btnGet, isTaken ? 'disabled' : 'primary')
    this.scrollListViewAward.setDataList(mail?.items.map((values) => ({ ...unpackValues(values), cover: isTaken })) ?? [])
  }

  onClickGet(): void {
    const { mail } = this
    if (!mail) return
    // Nothing is redrawn on the press itself. The button changes when the answer has set the new
    // state in MailData and its notice calls updataMailData.
    if (mail.state === MailState.GetAttachment) GameUtils.PopCenterTips('已领取')
    else if (ItemGlobal.CheckCardRoom(mail.items.map(unpackValues))) MailNetMsg.GetInstance().sendGetAttachment([mail.id])
  }

  override onClose(): void {
    tellPopupClosed(ModuleDefine.MailInfoUI)
  }
}
