/*
 * Keeps the player's mails by id and tells which of them can be read, emptied or deleted. The
 * server's answers arrive as a whole list, as a single mail, or as the ids that were read, taken
 * or deleted. What counts as unread or deletable is decided in MailRules, which the mailbox rows
 * use as well, so both agree.
 */
import { MailState } from '../../../common/lobby/MailConst'
import { hasItemsToTake, isDeletable, isUnread } from '../../../common/lobby/MailRules'
import type { cl2gs_mail } from '../../../protocol/generated/schema'
import { PlayerData } from '../../framework/PlayerData'

export type Mail = cl2gs_mail.mail_data

interface Results {
  readonly results: readonly { readonly id: number }[]
}

/** The mailbox as the server has told it. */
export class MailData extends PlayerData {
  private readonly mails = new Map<number, Mail>()

  override reset(): void {
    this.mails.clear()
  }

  getOneMailData(id: number): Mail | undefined {
    return this.mails.get(id)
  }

  /** What the message leaves out is gone: the player has deleted it on another device. */
  setAllData({ mails }: { readonly mails: readonly Mail[] }): void {
    this.mails.clear()
    for (const mail of mails) this.setOneData(mail)
  }

  /**
   * Adds the mail or replaces the one with the same id. Null and undefined change nothing.
   */
  setOneData(mail: Mail | null | undefined): void {
    if (mail) this.mails.set(mail.id, mail)
  }

  readMailRet(answer: Results): void {
    this.setStates(answer, MailState.Read)
  }

  getMailAttachmentRet(answer: Results): void {
    this.setStates(answer, MailState.GetAttachment)
  }

  delMailData({ results }: Results): void {
    for (const { id } of results) this.mails.delete(id)
  }

  private setStates({ results }: Results, state: MailState): void {
    for (const { id } of results) {
      const mail = this.mails.get(id)
      // A changed copy takes the mail's place, so whoever still holds the old object sees the old
      // state and must look the mail up again by id. Ids that are not in the map are passed over.
      if (mail) this.mails.set(id, { ...mail, state })
    }
  }

  /** Unread mails first, and the newest first among both. */
  getMailList(): { mailData: Mail }[] {
    const mails = [...this.mails.values()]
    // Each difference of 0 hands over to the next key. An unread mail of time 5 comes before a
    // read one of time 9, and two alike in both are ordered by the higher id.
    mails.sort((a, b) => Number(isUnread(b)) - Number(isUnread(a)) || b.time - a.time || b.id - a.id)
    return mails.map((mailData) => ({ mailData }))
  }

  getCanReadIDlist(): number[] {
    return this.idsOf(isUnread)
  }

  getCanGetIDlist(): number[] {
    return this.idsOf(hasItemsToTake)
  }

  getCanDelIDlist(): number[] {
    return this.idsOf(isDeletable)
  }

  private idsOf(isMeant: (mail: Mail) => boolean): number[] {
    return [...this.mails.values()].filter(isMeant).map(({ id }) => id)
  }

  checkCanDel(id: number): boolean {
    const mail = this.mails.get(id)
    return mail !== undefined && isDeletable(mail)
  }

  getRedPoint(): boolean {
    // Only unread mails count; items left in a mail that was read do not light the point.
    return this.getCanReadIDlist().length > 0
  }
}
