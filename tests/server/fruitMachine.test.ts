/*
 * Spins the fruit machine, claims its milestones and buys its goods as a logged-in test client,
 * then reads the bag to see what really changed. Tests start their own server with a steered
 * random source, and reach the machine's week by moving the clock or setting the week round. A
 * refusal mostly shows as a missing answer, which find turns into undefined.
 */
import { afterEach, expect, test } from 'vitest'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { StageType } from '../../common/stages/StageConst'
import { MsgDef } from '../../protocol/messages'
import { addToBag } from '../../server/features/bag'
import { find, TestServer, type TestClient } from '../support/TestServer'

const { cl2gs } = MsgDef
const { COIN, DIAMOND, FRUIT_MACHINE_COIN, FRUIT_MACHINE_SCORE } = ItemTypeId
const WEEK = 7 * 86400

let server: TestServer
afterEach(() => server.close())

const amount = (client: TestClient, typeId: number) => server.amountOf(client.playerId, typeId)
const give = (client: TestClient, typeId: number, count: number) => server.edit(client.playerId, (player) => void addToBag(player, [item(typeId, count)]))

test('a coin turns the wheel in its week alone', async () => {
  // The server reads this variable anew at each draw, so assigning it steers the next spin without
  // a restart.
  let draw = 0.5
  server = await TestServer.start({ random: () => draw })
  const client = await server.logIn()
  await give(client, FRUIT_MACHINE_COIN, 2)
  const spin = async () => find(await client.ask(cl2gs.cs_fruit_machine_start), cl2gs.sc_fruit_machine_start_ret)
  const winExtras = () => server.edit(client.playerId, (player) => player.winExtras(StageType.Main, 1).length)
  // Outside its week the machine gives no answer and keeps the coins: both are still there for the
  // two spins below.
  expect(await spin()).toBeUndefined()
  expect(await winExtras()).toBe(0)

  server.advance(3 * WEEK)
  expect(await winExtras()).toBe(1)
  draw = 0
  expect(await spin()).toMatchObject({ id: 1, accumulateTimes: 1 })
  expect(await amount(client, FRUIT_MACHINE_SCORE)).toBe(20)
  // The two ends of the range of random, 0 and just under 1, lead to id 1 and id 18.
  draw = 0.9999
  expect(await spin()).toMatchObject({ id: 18, accumulateTimes: 2 })
  expect(await spin()).toBeUndefined()
  expect(await amount(client, FRUIT_MACHINE_COIN)).toBe(0)
})

test('milestones and goods keep their limits, and what was reached is handed over at the end', async () => {
  server = await TestServer.start({ random: () => 0 })
  const client = await server.logIn()
  server.advance(3 * WEEK)
  await give(client, FRUIT_MACHINE_COIN, 20)
  const take = async (times: number) => find(await client.ask(cl2gs.cs_fruit_machine_accumulate_award, { times }), cl2gs.sc_fruit_machine_accumulate_award_ret)
  for (let spins = 0; spins < 9; spins++) await client.ask(cl2gs.cs_fruit_machine_start)
  const diamonds = await amount(client, DIAMOND)
  expect(await take(10)).toBeUndefined()
  for (let spins = 0; spins < 11; spins++) await client.ask(cl2gs.cs_fruit_machine_start)
  // Twenty spins are past 15, yet 15 is refused because it is no milestone; 50 is simply not
  // reached.
  for (const times of [0, 15, 50]) expect(await take(times)).toBeUndefined()
  expect(await take(10)).toMatchObject({ times: 10 })
  expect(await take(10)).toBeUndefined()
  expect(await amount(client, DIAMOND)).toBe(diamonds + 100)

  // Twenty cherries are 400 points.
  const buy = async (index: number) => find(await client.ask(cl2gs.cs_fruit_machine_buy_item, { index }), cl2gs.sc_fruit_machine_buy_item_ret)
  const coins = await amount(client, COIN)
  for (let times = 1; times <= 8; times++) expect(await buy(10001)).toMatchObject({ index: 10001, times })
  // The eight purchases have to fit into 400 points, 50 each at the most. The ninth is answered
  // with the old count, and the coins below show that it brought nothing.
  expect(await buy(10001)).toMatchObject({ times: 8 })
  expect(await buy(1)).toBeUndefined()
  expect(await amount(client, COIN)).toBe(coins + 8 * 500)

  // The second milestone, and the mission to spend ten coins.
  server.advance(WEEK)
  // The first 100 were claimed by hand and are not paid again; the 200 and the mission's 100 come
  // unasked when the week ends.
  expect(await amount(client, DIAMOND)).toBe(diamonds + 100 + 200 + 100)
  await give(client, FRUIT_MACHINE_SCORE, 50)
  expect(await buy(10001)).toMatchObject({ times: 0 })
})

test('it ends when the server turns the week into another one, and begins at zero when that is turned back', async () => {
  server = await TestServer.start({ random: () => 0, weekRound: 2 })
  let client = await server.logIn()
  await give(client, FRUIT_MACHINE_COIN, 10)
  for (let spins = 0; spins < 10; spins++) await client.ask(cl2gs.cs_fruit_machine_start)
  // Read after the spins, so that the difference below holds only what the end of the event pays.
  const diamonds = await amount(client, DIAMOND)
  // Round 1 ends the event and pays. Going back to round 2 must not pay again, so both passes
  // expect the same sum.
  for (const weekRound of [1, 2]) {
    server.settings.weekRound = weekRound
    client = await server.logIn()
    // The first milestone, and the mission to spend ten coins.
    expect(await amount(client, DIAMOND)).toBe(diamonds + 100 + 100)
    expect(find(client.inbox, cl2gs.sc_fruit_machine_sync_data)).toMatchObject({ accumulateTimes: 0 })
  }
})
