/*
 * Trades chips for cards: the pool is looked up by the chip's type, room and price are checked,
 * and only then are the cards drawn and put into the bag.
 */
import { drawByWeight } from '../../common/battle/random'
import { BagItemIdx } from '../../common/inventory/BagConst'
import { chipCost, chipDrops } from '../../common/inventory/ChipRules'
import { isTooMuchForCardBag } from '../../common/inventory/ItemRules'
import { item } from '../../common/items'
import { MsgDef } from '../../protocol/messages'
import type { Feature } from '../Feature'
import { addToBag, bagOf, payItems, showItems } from './bag'

const { cl2gs } = MsgDef
const { type_id } = BagItemIdx

/** Chips fuse into cards that are drawn from the chip's pool. */
export const chips: Feature = {
  name: 'chips',
  requests: {
    [cl2gs.cs_chip_fusion](player, { chipID, count }) {
      const chip = bagOf(player).getItem(chipID)?.[type_id] ?? 0
      const drops = chipDrops(chip)
      const [sample] = drops
      // The cards are not drawn yet, so the pool's first drop stands for all of them in the test
      // for room.
      const isPossible = sample && count >= 1 && !isTooMuchForCardBag(bagOf(player), [item(sample.item[0][type_id], count)])
      // Who is refused hears that nothing came of it.
      if (!isPossible || !payItems(player, [item(chip, chipCost(chip, count))])) return showItems(player, [])
      // Each card is a draw of its own from the whole pool, so the same one can come twice.
      const cards = Array.from({ length: count }, () => (drawByWeight(player.settings.random, drops) ?? sample).item[0])
      addToBag(player, cards)
      showItems(player, cards)
    },
  },
}
