/*
 * Names the mailbox notifications and ties each name to the type of its body. MailUI listens to
 * all values of the object, so a name added there redraws the mailbox too.
 */
import type { cl2gs_mail } from '../../../protocol/generated/schema'

/** Each tells that the mailbox has changed. Body: the server's message. */
export const MailNotification = {
  UPDATE_ALL_MAIL_DATA: 'UPDATE_ALL_MAIL_DATA',
  UPDATE_ONE_MAIL_DATA: 'UPDATE_ONE_MAIL_DATA',
  DELETE_MAIL: 'DELETE_MAIL',
  READ_MAIL_RET: 'READ_MAIL_RET',
  GET_ATTACHMENT_MAIL_RET: 'GET_ATTACHMENT_MAIL_RET',
} as const

/**
 * Merged into the framework's interface by key, so each key must match a string value above.
 */
declare module '../../framework/AppFacade' {
  interface NotificationBodies {
    UPDATE_ALL_MAIL_DATA: cl2gs_mail.sc_request_all_mail_list_ret
    UPDATE_ONE_MAIL_DATA: cl2gs_mail.mail_data
    DELETE_MAIL: cl2gs_mail.sc_delete_mail_ret
    READ_MAIL_RET: cl2gs_mail.sc_read_mail_ret
    GET_ATTACHMENT_MAIL_RET: cl2gs_mail.sc_get_attachment_ret
  }
}
