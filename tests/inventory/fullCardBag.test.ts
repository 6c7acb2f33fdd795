/*
 * Plays two offers that give a card while the card bag is full, on the client and on a real test
 * server. Each offer has a function that opens its screen and returns the button, and the message
 * that the button stands for. The shared test fills the bag on the server, tries button and bare
 * message, makes room and tries again. Both runs share one server, each with an account of its
 * own.
 */
import { afterAll, expect, test } from 'vitest'
import { UserPropIds } from '../../common/account/UserConst'
import { BagItemIdx, BagType } from '../../common/inventory/BagConst'
import { CARD_BAG_FULL } from '../../common/inventory/CardConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { bagSize } from '../../common/inventory/ItemRules'
import { item } from '../../common/items'
import { MsgDef } from '../../protocol/messages'
import { addToBag, bagOf, removeItem } from '../../server/features/bag'
import { mailsOf } from '../../server/features/mailbox'
import { setValues } from '../../server/features/playerValues'
import type { Player } from '../../server/Player'
import type { Client } from '../support/client'
import { enterGame, findPlayerId } from '../support/login'
import { playOn } from '../support/playOn'
import { TestServer } from '../support/TestServer'

const { cl2gs } = MsgDef
const { FIRST_RECHARGE_1, FRUIT_MACHINE_SCORE } = ItemTypeId
/** The card that both give. */
const PANDA = 10000011
const server = await TestServer.start({ weekRound: 2 })
afterAll(() => server.close())

const cardsOf = (player: Player) => bagOf(player).getItemList(BagType.TYPE_CARD)

async function openLoginGift(client: Client) {
  client.open('FirstRechargeUI')
  client.run(1)
  client.tap('btn_buy')
  // The button for taking the first day appears once the purchase has gone through, so it has to
  // be waited for.
  await client.until(() => client.find('btn_take'), 'the first day')
  return client.get('btn_take')
}

function openFruitShop(client: Client) {
  client.open('FruitMachineUI', { index: 4 })
  client.run(1)
  client.drag('银钥匙', 0, 600)
  client.run(2)
  // Several rows may have a button of this name, so the search starts at the row that holds the
  // card's name.
  return [...client.get('竹筒大侠').parent!.walk()].find(({ name }) => name === 'btn_exchange')!
}

test.each([
  ['the first day of a login gift', openLoginGift, cl2gs.cs_require_first_recharge_gift, { giftType: FIRST_RECHARGE_1 }],
  ['a card for fruit points', openFruitShop, cl2gs.cs_fruit_machine_buy_item, { index: 10007 }],
] as const)('while there is no room for cards, %s waits, and the player hears why', async (what, openOffer, id, request) => {
  // The length of the description serves as account name, 29 and 23 here. A further row needs
  // another length, or it would share a player.
  const client = await enterGame(server, { account: String(what.length) })
  const playerId = await findPlayerId()
  const edit = <Result>(work: (player: Player) => Result) => server.edit(playerId, work)
  const standing = () => edit((player) => [cardsOf(player).length, mailsOf(player).length, bagOf(player).getItemCount(FRUIT_MACHINE_SCORE)])
  const size = bagSize(BagType.TYPE_CARD)!
  await edit((player) => {
    setValues(player, { [UserPropIds.level]: 2 })
    // Fills the bag to exactly its size, whatever the player already holds, and gives points to
    // pay with.
    addToBag(player, [item(PANDA, size - cardsOf(player).length), item(FRUIT_MACHINE_SCORE, 2000)])
  })
  await playOn(client, 1)
  const button = await openOffer(client)
  client.tap(button)
  expect(client.texts()).toContain(CARD_BAG_FULL)
  // Nor does the server believe a client that has not looked.
  const { GameNetWork } = await import('../../src/net/GameNetWork')
  // Sends the request past the button and its check. The server must refuse by itself: no card, no
  // mail instead of it, and the 2000 points untouched.
  GameNetWork.GetInstance().sendMessage(id, request)
  await playOn(client, 2)
  expect([client.screen('RewardUI'), await standing()]).toEqual([null, [size, 0, 2000]])

  // Two places are freed although one card is due. The repeated request below then finds room, so
  // a full bag cannot be the reason why it gives nothing: size - 2 + 1 leaves size - 1.
  await edit((player) => {
    for (const card of cardsOf(player).slice(-2)) removeItem(player, card[BagItemIdx.id])
  })
  await playOn(client, 1)
  client.tap(button)
  await client.until(() => client.screen('RewardUI'), 'the card')
  GameNetWork.GetInstance().sendMessage(id, request)
  await playOn(client, 1)
  expect(await edit((player) => cardsOf(player).length)).toBe(size - 1)
})
