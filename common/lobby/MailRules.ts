import { MailState } from './MailConst'

/** What decides over a mail, on both sides of the wire. */
export interface MailFacts {
  readonly state: number
  readonly items: readonly unknown[]
}

export function isUnread({ state }: MailFacts): boolean {
  return state === MailState.UnRead
}

export function hasItemsToTake({ state, items }: MailFacts): boolean {
  return state !== MailState.GetAttachment && items.length > 0
}

/** Nobody deletes what he has not read, or what still holds something. */
export function isDeletable({ state, items }: MailFacts): boolean {
  return state === MailState.GetAttachment || (state === MailState.Read && items.length === 0)
}
