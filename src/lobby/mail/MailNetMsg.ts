import { Singleton } from '../../../common/Singleton'
import { MsgDef, type Message } from '../../../protocol/messages'
import { AppFacade } from '../../framework/AppFacade'
import { GameNetWork } from '../../net/GameNetWork'
import { MailData } from './MailData'
import { MailNotification } from './MailNotification'

const { cl2gs } = MsgDef

/** Speaks with the game server about mail. The server sends it unasked. */
export class MailNetMsg extends Singleton {
  registerSocketCallback(): void {
    const network = GameNetWork.GetInstance()
    network.addSocketCallback(cl2gs.sc_request_all_mail_list_ret, this, this.onAllMails)
    network.addSocketCallback(cl2gs.sc_request_one_mail_list, this, this.onOneMail)
    network.addSocketCallback(cl2gs.sc_read_mail_ret, this, this.onReadRet)
    network.addSocketCallback(cl2gs.sc_get_attachment_ret, this, this.onGetAttachmentRet)
    network.addSocketCallback(cl2gs.sc_delete_mail_ret, this, this.onDeleteRet)
  }

  sendReadMail(ids: number[]): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_read_mail, { ids })
  }

  sendGetAttachment(ids: number[]): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_get_attachment, { ids })
  }

  sendDelMail(ids: number[]): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_delete_mail, { ids })
  }

  onAllMails(message: Message<typeof cl2gs.sc_request_all_mail_list_ret>): void {
    console.log('all mails: ', message)
    MailData.GetInstance().setAllData(message)
    AppFacade.ins.sendNotification(MailNotification.UPDATE_ALL_MAIL_DATA, message)
  }

  onOneMail(message: Message<typeof cl2gs.sc_request_one_mail_list>): void {
    console.log('one mail: ', message)
    MailData.GetInstance().setOneData(message)
    AppFacade.ins.sendNotification(MailNotification.UPDATE_ONE_MAIL_DATA, message)
  }

  onReadRet(message: Message<typeof cl2gs.sc_read_mail_ret>): void {
    console.log('read mail ret: ', message)
    MailData.GetInstance().readMailRet(message)
    AppFacade.ins.sendNotification(MailNotification.READ_MAIL_RET, message)
  }

  onGetAttachmentRet(message: Message<typeof cl2gs.sc_get_attachment_ret>): void {
    console.log('get attachment ret: ', message)
    MailData.GetInstance().getMailAttachmentRet(message)
    AppFacade.ins.sendNotification(MailNotification.GET_ATTACHMENT_MAIL_RET, message)
  }

  onDeleteRet(message: Message<typeof cl2gs.sc_delete_mail_ret>): void {
    console.log('delete mail ret: ', message)
    MailData.GetInstance().delMailData(message)
    AppFacade.ins.sendNotification(MailNotification.DELETE_MAIL, message)
  }
}
