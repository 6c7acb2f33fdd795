/*
 * Measures how long the client takes to apply a change of one stack in a full bag and to work out
 * the red points of five cards. It fills the bag and encodes the messages first, then times
 * decoding, handling and checking together. The number of lit points is summed up and compared at
 * the end, so a run in which the changes had no effect fails instead of looking fast.
 */
import { BagItemIdx, BagType } from '../../common/inventory/BagConst'
import { ItemMaterial } from '../../common/inventory/ItemMaterial'
import { RoleTypeConfig } from '../../common/inventory/RoleTypeConfig'
import { MsgDef, messageType, type MessageDraft } from '../../protocol/messages'
import { packValues } from '../../protocol/values'
import { BagData } from '../../src/inventory/BagData'
import { BagNetMsgManager } from '../../src/inventory/BagNetMsgManager'
import { Card } from '../../src/inventory/Card'
import { CardData } from '../../src/inventory/CardData'
import { card, putCards, putProps, stack, wire } from '../../tests/support/items'
import type { Measurement } from './measurement'

const { count } = BagItemIdx
const { TYPE_PROP, TYPE_CHIP } = BagType
const CARDS = 300
const STACKS = 200
const CHANGES = 2000
const COINS = 2

/** A full bag: each change comes as a message, is told to the cards, and the formation's red points are worked out anew. */
export async function benchInventory(): Promise<Measurement[]> {
  const bag = BagData.GetInstance()
  const props = ItemMaterial.config.map(({ type_id }, index) => stack(index + 1, type_id, 1e6))
  // Chips fill up what the materials leave of the 200 stacks. Their item ids start at 500 and
  // those of the cards at 1000, apart from the materials, which count from 1.
  const chips = Array.from({ length: STACKS - props.length }, (_, index) => stack(500 + index, 50001 + index, 10))
  putProps(bag, ...props)
  bag.setBagItems(TYPE_CHIP, chips.map(wire))
  // At the highest level of their quality, so that only other cards can make them grow: the slowest question of all.
  putCards(bag, ...Array.from({ length: CARDS }, (_, index) => card(1000 + index, RoleTypeConfig.config[index % 10].type_id, 1, 20)))
  const formation = [1000, 1001, 1002, 1003, 1004]
  CardData.GetInstance().setFightCardList(formation)

  const type = messageType(MsgDef.cl2gs.sc_update_bag_item_values)
  const messages = Array.from({ length: CHANGES }, (_, index): Uint8Array => {
    // The stack swings between nothing at even indexes and a million at odd ones, so each message
    // after the first truly changes the count and the red points must follow.
    const change: MessageDraft<typeof MsgDef.cl2gs.sc_update_bag_item_values> = { bagType: TYPE_PROP, itemID: COINS, values: packValues({ [count]: index % 2 ? 1e6 : 0 }) }
    return type.encode(change)
  })
  const { log } = console
  // Output during the loop would be timed as well, so the log is silenced until the clock has been
  // read.
  console.log = () => {}
  let lit = 0
  const start = performance.now()
  for (const message of messages) {
    BagNetMsgManager.GetInstance().onUpdateBagItemValues(type.decode(message))
    lit += formation.filter((itemId) => Card.CheckShowRedPoint(bag.getItem(itemId))).length
  }
  const milliseconds = (performance.now() - start) / CHANGES
  console.log = log
  // Half of the changes leave coins, and then all five cards should be lit: 1,000 times 5 makes
  // 5,000. Any other sum means that the measured work was not the expected one.
  if (lit !== (CHANGES / 2) * formation.length) throw new Error(`${lit} red points`)
  return [{ name: 'A change in a full bag, with the red points of the formation', value: milliseconds, unit: 'ms', target: 1 }]
}
