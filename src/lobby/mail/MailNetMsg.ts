/*
 * Sends the player's mail actions to the server as lists of mail ids, and takes in the five kinds
 * of mail message that come from it. The senders leave MailData as it is; the handlers pass it
 * what the server reports. Each handler ties one message kind to the MailData method that takes it
 * and to the notification that MailUI reacts to.
 */
import { MsgDef } from '../../../protocol/messages'
import { GameNetWork } from '../../net/GameNetWork'
import { NetMsg } from '../../net/NetMsg'
import { MailData } from './MailData'
import { MailNotification } from './MailNotification'

const { cl2gs } = MsgDef
const News = MailNotification

/** Speaks with the game server about mail. The server sends it unasked. */
export class MailNetMsg extends NetMsg {
  private readonly data = MailData.GetInstance()

  /**
   * Expects at least one id: nothing is checked here, and MailUI shows a tip instead of calling
   * when its list is empty.
   */
  sendReadMail(ids: number[]): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_read_mail, { ids })
  }

  sendGetAttachment(ids: number[]): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_get_attachment, { ids })
  }

  sendDelMail(ids: number[]): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_delete_mail, { ids })
  }

  readonly onAllMails = this.answer(cl2gs.sc_request_all_mail_list_ret, (message) => this.data.setAllData(message), News.UPDATE_ALL_MAIL_DATA)
  readonly onOneMail = this.answer(cl2gs.sc_request_one_mail_list, (message) => this.data.setOneData(message), News.UPDATE_ONE_MAIL_DATA)
  readonly onReadRet = this.answer(cl2gs.sc_read_mail_ret, (message) => this.data.readMailRet(message), News.READ_MAIL_RET)
  readonly onGetAttachmentRet = this.answer(cl2gs.sc_get_attachment_ret, (message) => this.data.getMailAttachmentRet(message), News.GET_ATTACHMENT_MAIL_RET)
  readonly onDeleteRet = this.answer(cl2gs.sc_delete_mail_ret, (message) => this.data.delMailData(message), News.DELETE_MAIL)
}
