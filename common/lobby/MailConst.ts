export const MailState = {
  UnRead: 0,
  Read: 1,
  /** Its items were taken. */
  GetAttachment: 2,
} as const
export type MailState = (typeof MailState)[keyof typeof MailState]
