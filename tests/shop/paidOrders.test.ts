/*
 * Checks how goods paid for outside the game reach the player and are celebrated once, at a moment
 * that suits him. Orders are delivered straight into the server's player, whether or not a client
 * is connected, and the tests then look at the amounts in the client's reward window. They break
 * the line, change the device or the account and keep other screens open in between. Each test
 * uses accounts of its own on the shared server.
 */
import { afterAll, expect, test } from 'vitest'
import { HallGiftID } from '../../common/shop/GiftConst'
import { PurchaseResult } from '../../common/shop/MallConst'
import { MsgDef } from '../../protocol/messages'
import { deliverOrder } from '../../server/features/products'
import type { Client } from '../support/client'
import { closeReward } from '../support/closeReward'
import { cutBefore, cutConnection, enterGame, findPlayerId, knownDevice, logIn } from '../support/login'
import { playOn } from '../support/playOn'
import { passStages } from '../support/stages/passStages'
import { find, TestServer } from '../support/TestServer'

const server = await TestServer.start({ freePurchases: false })
afterAll(() => server.close())

/** Products of 60 and 720 diamonds; the first purchase of each brings 30 and 420 more. */
const [SMALL_PACK, LARGE_PACK] = [10001, 10003]

/** The publisher reports orders that are paid. */
async function deliver(playerId: number, orders: Record<string, number>): Promise<void> {
  for (const [id, product] of Object.entries(orders)) {
    // An order that is delivered a second time is also answered with BOUGHT, so this check holds
    // for repeats too.
    expect(await server.edit(playerId, (player) => deliverOrder(player, id, product))).toBe(PurchaseResult.BOUGHT)
  }
}

/** What is celebrated just now. */
const celebrated = (client: Client) => (client.screen('RewardUI') ? client.texts().filter((text) => /^X\d+$/.test(text)) : null)

test('goods that came while nobody played are celebrated together at the next login, on whatever device, and once', async () => {
  const account = { account: '1' }
  const first = await enterGame(server, account)
  const playerId = await findPlayerId()
  await cutConnection(first)
  await deliver(playerId, { a: SMALL_PACK, b: LARGE_PACK })
  // Order a comes twice, as when a report is repeated. The list below holds its X60 and X30 once,
  // followed by the X720 and X420 of order b.
  await deliver(playerId, { a: SMALL_PACK })

  const other = await enterGame(server, account)
  await other.until(() => celebrated(other), 'the celebration')
  expect(celebrated(other)).toEqual(['X60', 'X30', 'X720', 'X420'])
  await playOn(other, 1)
  const reloaded = await enterGame(server, account)
  await playOn(reloaded, 2)
  expect(celebrated(reloaded)).toBeNull()
})

test('no fight, question, popup or lesson is covered by goods that come by themselves', async () => {
  const account = { account: '2' }
  const storage = knownDevice()
  let client = await enterGame(server, account, { storage })
  const playerId = await findPlayerId()
  // An open screen holds the celebration back, and closing it sets it free. The same pattern
  // returns below with the fight, the question about it and the lesson.
  client.open('MailUI')
  await deliver(playerId, { a: SMALL_PACK })
  await playOn(client, 1)
  expect(celebrated(client)).toBeNull()
  client.screen('MailUI')!.closeSelf()
  await closeReward(client)

  client.tap('btn_fight')
  await client.until(() => client.screen('BattleUI'), 'the board')
  await deliver(playerId, { b: SMALL_PACK })
  await playOn(client, 1)
  expect(celebrated(client)).toBeNull()

  // The same storage brings the player back to his unfinished battle. Order b from the fight is
  // still waiting, now behind the question whether to go on.
  client = await enterGame(server, account, { storage })
  await playOn(client, 1)
  expect(celebrated(client)).toBeNull()
  client.tap('放 弃')
  await closeReward(client)

  client = await enterGame(server, { account: '3' }, { isGuide: true })
  await deliver(await findPlayerId(), { c: SMALL_PACK })
  await playOn(client, 1)
  expect(celebrated(client)).toBeNull()
  const { GameVars } = await import('../../src/framework/GameVars')
  // Ending the lesson by its flag is enough to release the celebration that has been waiting.
  GameVars.isGuide = false
  await closeReward(client)
})

test('a line that breaks hides no goods, and shows none twice', async () => {
  const client = await enterGame(server, { account: '4' })
  const playerId = await findPlayerId()
  // The cut is prepared before the delivery and awaited after it. Prepared later, it could miss
  // the message it is meant to stop.
  const isLost = cutBefore(client, MsgDef.cl2gs.sc_unseen_orders)
  await deliver(playerId, { a: SMALL_PACK })
  await isLost
  await closeReward(client)

  // The word that he has seen them gets lost.
  client.open('MailUI')
  await deliver(playerId, { b: LARGE_PACK })
  await playOn(client, 1)
  await cutConnection(client)
  // The line is already down when the mail closes, so the goods are celebrated from what the
  // client holds and the server cannot be told at that moment.
  client.screen('MailUI')!.closeSelf(false)
  client.run(1)
  expect(celebrated(client)).toEqual(['X720', 'X420'])
  await closeReward(client)
  const { GameNetWork } = await import('../../src/net/GameNetWork')
  // The client must be back in the game before the next check, since a repeat could only come once
  // the server has been heard again.
  await client.until(() => GameNetWork.GetInstance().checkInGame(false), 'the line')
  await playOn(client, 2)
  expect(celebrated(client)).toBeNull()
  // The server has heard it by now.
  expect(find((await server.logIn({ account: '4' })).inbox, MsgDef.cl2gs.sc_unseen_orders)).toBeUndefined()
})

test('who plays on the same phone after the buyer sees nothing of his goods', async () => {
  const client = await enterGame(server, { account: '5' })
  const buyer = await findPlayerId()
  // The mail keeps the buyer's goods uncelebrated, so they are still pending in the client when
  // the account changes.
  client.open('MailUI')
  await deliver(buyer, { a: SMALL_PACK })
  await playOn(client, 1)
  const { returnToLogin } = await import('../../src/account/login/returnToLogin')
  returnToLogin()
  await client.until(() => client.find('btn_start'), 'the login')
  await logIn(client, { account: '6' })
  await playOn(client, 2)
  // The player's ID is compared as well: if the second login had led back to the buyer, the
  // missing celebration would prove nothing.
  expect([celebrated(client), await findPlayerId() === buyer]).toEqual([null, false])
})

test('a gift that is delivered while the line is down is not offered again to who has paid for it', async () => {
  const client = await enterGame(server, { account: '7' })
  const playerId = await findPlayerId()
  await server.edit(playerId, (player) => passStages(player, 1))
  client.open('SaleGiftUI')
  await cutConnection(client)
  // The server books the gift while the client cannot hear of it. The offer can close only after
  // the client has learned of the purchase on its return.
  await deliver(playerId, { a: HallGiftID.SaleGiftID })
  await client.until(() => !client.screen('SaleGiftUI'), 'the end of the offer')
})
