import type { Item } from '../../common/inventory/Bag'
import { BagItemIdx } from '../../common/inventory/BagConst'
import { addItems, isCard } from '../../common/inventory/ItemRules'
import { MailState } from '../../common/lobby/MailConst'
import { hasItemsToTake, isDeletable, isUnread } from '../../common/lobby/MailRules'
import { MsgDef } from '../../protocol/messages'
import type { Feature } from '../Feature'
import type { Player } from '../Player'
import { grantItems, showItems } from './bag'
import { deleteMail, type Mail, mailsOf, mailTables, packMail, setMailState } from './mailbox'

const { cl2gs } = MsgDef

/** Does something with those of the named mails that are his and allow it. The answer names the mails that are done. */
function handle(player: Player, ids: readonly number[], work: (mail: Mail) => boolean): { results: { id: number }[] } {
  const wanted = new Set(ids)
  return { results: mailsOf(player).filter((mail) => wanted.has(mail.id) && work(mail)).map(({ id }) => ({ id })) }
}

/** Letters to the player. The items in them wait for him, also for a place among his cards. */
export const mail: Feature = {
  name: 'mail',
  tables: mailTables,
  requests: {
    [cl2gs.cs_read_mail](player, { ids }) {
      player.send(cl2gs.sc_read_mail_ret, handle(player, ids, (letter) => {
        if (!isUnread(letter)) return false
        setMailState(player, letter, MailState.Read)
        return true
      }))
    },

    [cl2gs.cs_get_attachment](player, { ids }) {
      const taken: Item[] = []
      const answer = handle(player, ids, (letter) => {
        if (!hasItemsToTake(letter) || !grantItems(player, letter.items)) return false
        setMailState(player, letter, MailState.GetAttachment)
        for (const item of letter.items) {
          // Each card is shown for itself.
          if (isCard(item[BagItemIdx.type_id])) taken.push(item)
          else addItems(taken, [item])
        }
        return true
      })
      player.send(cl2gs.sc_get_attachment_ret, answer)
      if (taken.length > 0) showItems(player, taken)
    },

    [cl2gs.cs_delete_mail](player, { ids }) {
      const wanted = new Set(ids)
      for (const letter of mailsOf(player)) if (wanted.has(letter.id) && isDeletable(letter)) deleteMail(player, letter)
      // Also what was gone before: he has missed the answer.
      for (const { id } of mailsOf(player)) wanted.delete(id)
      player.send(cl2gs.sc_delete_mail_ret, { results: [...wanted].map((id) => ({ id })) })
    },
  },

  show(player) {
    player.send(cl2gs.sc_request_all_mail_list_ret, { mails: mailsOf(player).map(packMail) })
  },
}
