/*
 * Buys products from the diamond store and checks the answer together with the diamonds that
 * really arrived. Result 0 means sold, 1 that a payment would be needed, and 2 that the product is
 * not on offer. Every test starts a server of its own, because the last one needs another payment
 * setting.
 */
import { afterEach, expect, test } from 'vitest'
import { UserPropIds } from '../../common/account/UserConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { MsgDef } from '../../protocol/messages'
import { getValue } from '../../server/features/playerValues'
import { passStages } from '../support/stages/passStages'
import { find, TestServer, type TestClient } from '../support/TestServer'

const { cl2gs } = MsgDef

let server: TestServer
afterEach(() => server.close())

const diamonds = (client: TestClient) => server.amountOf(client.playerId, ItemTypeId.DIAMOND)

/**
 * The diamond count is merely what the client claims; the result is undefined if no answer of this
 * kind came.
 */
async function buy(client: TestClient, itemIndex: number, diamondCount = 0) {
  const answers = await client.ask(cl2gs.cs_diamond_store_buy_item, { itemIndex, diamondCount })
  return find(answers, cl2gs.sc_diamond_store_buy_item_ret)
}

test('a diamond pack gives its bonus once, whatever the client claims to have paid', async () => {
  server = await TestServer.start()
  const client = await server.logIn()
  const before = await diamonds(client)
  expect(await buy(client, 10001, 9999)).toMatchObject({ itemIndex: 10001, buyRecord: 1, result: 0 })
  // The pack holds 60 and its first purchase adds 30; the claimed 9999 changes nothing. The second
  // purchase brings the bare 60.
  expect(await diamonds(client)).toBe(before + 60 + 30)
  expect(await buy(client, 10001)).toMatchObject({ buyRecord: 2, result: 0 })
  expect(await diamonds(client)).toBe(before + 60 + 30 + 60)

  const recharge = () => server.edit(client.playerId, (player) => getValue(player, UserPropIds.daily_total_recharge))
  expect(await recharge()).toBe(12)
  // A day in seconds: the two purchases together counted 12, and the daily sum starts again at
  // zero.
  server.advance(86400)
  expect(await recharge()).toBe(0)
})

test('nothing is sold that no feature offers now', async () => {
  server = await TestServer.start()
  const client = await server.logIn()
  const before = await diamonds(client)
  for (const index of [0, -1, 10009, 10010, 10018, 10030, 10033, 10036, 20001]) {
    expect(await buy(client, index)).toMatchObject({ result: 2 })
  }
  expect(await diamonds(client)).toBe(before)

  // The first cleared stage opens this one, for a single purchase; an old account learns it at its login.
  await server.edit(client.playerId, (player) => passStages(player, 1))
  // The stage was cleared behind the client's back, so a new login is made and its inbox searched
  // for the gift.
  const again = await server.logIn()
  const gifts = find(again.inbox, cl2gs.sc_all_gift_data)?.giftData
  expect(gifts?.find(({ itemIndex }) => itemIndex === 10010)).toMatchObject({ buyRecord: 0, triggerTime: server.now })
  expect(await buy(again, 10010)).toMatchObject({ buyRecord: 1, result: 0 })
  // The refusal still carries the record, which stays at 1.
  expect(await buy(again, 10010)).toMatchObject({ buyRecord: 1, result: 2 })
})

test('where payments are needed, none is taken and nothing given', async () => {
  server = await TestServer.start({ freePurchases: false })
  const client = await server.logIn()
  const before = await diamonds(client)
  expect(await buy(client, 10001)).toMatchObject({ buyRecord: 0, result: 1 })
  // The refusal must leave the record at 0 as well, so the first-purchase bonus is not used up.
  expect(await diamonds(client)).toBe(before)
})
