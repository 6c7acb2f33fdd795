import { BagItemIdx, BagType } from '../../common/inventory/BagConst'
import { CardDBData } from '../../common/inventory/CardDBData'
import { MsgDef } from '../../protocol/messages'
import type { Feature } from '../Feature'
import { definePart } from '../Part'
import type { Player } from '../Player'
import { addToBag, bagOf, showItems } from './bag'

const { cl2gs } = MsgDef

/** Card types in the order in which the player got them, and those whose award he took. */
const booksPart = definePart('books', () => ({ bookIDs: [] as number[], awardIDs: [] as number[] }))

/** Whether he has ever had a card of this type. */
export function ownsBook(player: Player, typeId: number): boolean {
  return player.read(booksPart).bookIDs.includes(typeId)
}

/** Enters a card type; false when it was there. */
function enterCard(player: Player, typeId: number): boolean {
  if (ownsBook(player, typeId)) return false
  player.change(booksPart).bookIDs.push(typeId)
  return true
}

/** The codex remembers every card that the player has ever had, and pays once for each. */
export const books: Feature = {
  name: 'books',

  requests: {
    [cl2gs.cs_role_get_books_award](player, { bookID }) {
      const { bookIDs, awardIDs } = player.read(booksPart)
      const row = [...CardDBData.getRoleBooksConfig(), ...CardDBData.getHeroBooksConfig()].find((entry) => entry.type_id === bookID)
      if (!row || !bookIDs.includes(bookID) || awardIDs.includes(bookID)) return
      const award = row.award.slice(0, 1)
      addToBag(player, award)
      player.change(booksPart).awardIDs.push(bookID)
      player.send(cl2gs.sc_role_get_books_award_ret, { bookID })
      showItems(player, award)
    },
  },

  hears: {
    cardGot(player, { card }) {
      const bookID = card[BagItemIdx.type_id]
      if (enterCard(player, bookID)) player.send(cl2gs.sc_role_get_new_page, { bookID })
    },
  },

  create(player) {
    for (const card of bagOf(player).getItemList(BagType.TYPE_CARD)) enterCard(player, card[BagItemIdx.type_id])
  },

  enter(player) {
    player.send(cl2gs.sc_role_books, player.read(booksPart))
  },
}
