/*
 * Keeps a state for each gift in the player's part: a purchase makes it Active, and taking it
 * turns it to Get. Both moves go through `setState`, which stores the state and tells the client
 * at once. `show` sends all stored states together.
 */
import { WelfareGiftState } from '../../common/shop/GiftConst'
import { WelfareGift } from '../../common/shop/WelfareGift'
import { MsgDef } from '../../protocol/messages'
import type { Feature } from '../Feature'
import { definePart } from '../Part'
import type { Player } from '../Player'
import { addToBag, showItems } from './bag'

const { cl2gs } = MsgDef

/** By gift; none before the first purchase. */
const welfarePart = definePart('welfareGift', () => ({ states: {} as Record<number, number> }))

export function hasTakenWelfareGift(player: Player, id: number): boolean {
  return player.read(welfarePart).states[id] === WelfareGiftState.Get
}

function setState(player: Player, id: number, state: number): void {
  player.change(welfarePart).states[id] = state
  player.send(cl2gs.sc_one_welfare_gift_data, { id, state })
}

/** A gift for the first purchase, taken once; some products are offered only after it. */
export const welfareGift: Feature = {
  name: 'welfareGift',
  requests: {
    [cl2gs.cs_take_welfare_gift](player, { id }) {
      const gift = WelfareGift.config.find((row) => row.id === id)
      // An unknown id, a gift not yet Active or one already taken ends here without an answer.
      if (!gift || player.read(welfarePart).states[id] !== WelfareGiftState.Active) return
      // Comes before the items are added, so a repeated request finds Get and brings nothing.
      setState(player, id, WelfareGiftState.Get)
      addToBag(player, gift.item)
      showItems(player, gift.item)
    },
  },
  hears: {
    productBought(player) {
      // A gift that has a state other than 0 keeps it through later purchases.
      for (const { id } of WelfareGift.config) if (!player.read(welfarePart).states[id]) setState(player, id, WelfareGiftState.Active)
    },
  },
  show(player) {
    const { states } = player.read(welfarePart)
    // Object keys are strings, so ids become numbers again.
    player.send(cl2gs.sc_all_welfare_gift_data, { giftData: Object.entries(states).map(([id, state]) => ({ id: Number(id), state })) })
  },
}
