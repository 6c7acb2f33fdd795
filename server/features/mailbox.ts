/*
 * Keeps the letters of all players in one table and packs them for the client. A new letter is
 * inserted and sent at once from the same values, while later looks read the rows again. A Mail is
 * therefore a snapshot: changing its state or deleting it touches the row, not the object in hand.
 */
import type { Item } from '../../common/inventory/Bag'
import { MailState } from '../../common/lobby/MailConst'
import type { cl2gs_mail } from '../../protocol/generated/schema'
import { MsgDef } from '../../protocol/messages'
import { packValues } from '../../protocol/values'
import { asBytes, textOf } from '../columnText'
import type { Player } from '../Player'

/**
 * AUTOINCREMENT never gives the id of a deleted letter to a new one, so a late request can't hit
 * another letter. The items stand in the row as JSON text.
 */
export const mailTables = `
  CREATE TABLE IF NOT EXISTS mails (
    id INTEGER PRIMARY KEY AUTOINCREMENT, player INTEGER NOT NULL, time INTEGER NOT NULL, state INTEGER NOT NULL,
    title TEXT NOT NULL, recipient TEXT NOT NULL, brief TEXT NOT NULL, content TEXT NOT NULL, items TEXT NOT NULL
  );
  CREATE INDEX IF NOT EXISTS mails_of_player ON mails (player);
`

export interface Mail {
  readonly id: number
  readonly time: number
  readonly state: MailState
  readonly title: string
  /** The salutation. */
  readonly recipient: string
  /** Stands in the list when there are no items. */
  readonly brief: string
  readonly content: string
  readonly items: readonly Item[]
}

/**
 * The texts leave the query as bytes and have to go through textOf before use; only the numbers
 * are ready as they come.
 */
type MailRow = Pick<Mail, 'id' | 'time' | 'state'> & Record<'title' | 'recipient' | 'brief' | 'content' | 'items', ArrayBuffer>

/** Puts a letter into the player's mailbox, with whatever items he shall take out of it. */
export function sendMail(player: Player, letter: Pick<Mail, 'title' | 'brief' | 'content'> & { items?: readonly Item[] }): void {
  const { title, brief, content, items = [] } = letter
  const recipient = `亲爱的${player.name}：`
  const { lastInsertRowid } = player.store
    .sql('INSERT INTO mails (player, time, state, title, recipient, brief, content, items) VALUES (?, ?, ?, ?, ?, ?, ?, ?)')
    .run(player.id, player.now, MailState.UnRead, title, recipient, brief, content, JSON.stringify(items))
  // The id exists only after the insert, so the letter for the client is put together here.
  const mail = { id: Number(lastInsertRowid), time: player.now, state: MailState.UnRead, title, recipient, brief, content, items }
  player.send(MsgDef.cl2gs.sc_request_one_mail_list, packMail(mail))
}

export function mailsOf(player: Player): Mail[] {
  const texts = asBytes('title', 'recipient', 'brief', 'content', 'items')
  // Ids only grow, so this order puts the oldest letter first.
  const rows = player.store.sql(`SELECT id, time, state, ${texts} FROM mails WHERE player = ? ORDER BY id`).all(player.id) as MailRow[]
  return rows.map(({ id, time, state, title, recipient, brief, content, items }) => ({
    id,
    time,
    state,
    title: textOf(title),
    recipient: textOf(recipient),
    brief: textOf(brief),
    content: textOf(content),
    items: JSON.parse(textOf(items)) as Item[],
  }))
}

/**
 * The row is found by id alone: pass a letter that came from mailsOf for this player.
 */
export function setMailState(player: Player, { id }: Mail, state: MailState): void {
  player.store.sql('UPDATE mails SET state = ? WHERE id = ?').run(state, id)
}

export function deleteMail(player: Player, { id }: Mail): void {
  player.store.sql('DELETE FROM mails WHERE id = ?').run(id)
}

export function packMail({ id, time, state, title, recipient, brief, content, items }: Mail): cl2gs_mail.mail_data {
  return { id, time, state, title, to: recipient, brief, content, items: items.map(packValues) }
}
