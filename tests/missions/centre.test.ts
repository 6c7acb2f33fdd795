/*
 * Takes the daily missions from the hall button through claiming to the points box, and checks
 * what the server booked as well as what the screen shows. Each test has its own account on a
 * shared server and waits for the mission button before it acts. Progress is made directly on the
 * server, so a test must wait until the client has heard of it before it taps.
 */
import { afterAll, beforeEach, expect, test } from 'vitest'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import type { Player } from '../../server/Player'
import type { Client } from '../support/client'
import { doDailyMissions } from '../support/dailyMissions'
import { MIDNIGHT } from '../support/days'
import { cutConnection, enterGame, findPlayerId, logIn } from '../support/login'
import { TestServer } from '../support/TestServer'

const { COIN, KEY_04 } = ItemTypeId
const server = await TestServer.start({ now: MIDNIGHT + 3640 })
afterAll(() => server.close())

let client: Client
let playerId = 0
let account = 0
beforeEach(async () => {
  client = await enterGame(server, { account: String(++account) }, { utcOffset: 480 })
  playerId = await findPlayerId()
  await client.until(() => client.find('btnTask'))
})
/**
 * The player's number is read at the time of the call, so this works on the player of the running
 * test.
 */
const change = (work: (player: Player) => void) => server.edit(playerId, work)
const hasPoint = (button: string) => [...client.get(button).walk()].some(({ name, live }) => name === 'red_point' && live)

test('a done mission calls from the hall until the player has looked, and its award is one tap away', async () => {
  expect(hasPoint('btnTask')).toBe(false)
  await change((player) => player.tell('stageWon', { stageType: 1, stageID: 1 }))
  await client.until(() => hasPoint('btnTask'))
  client.tap('btnTask')
  await client.until(() => client.screen('TaskDailyAcheveUI'))
  // The clock starts 3640 seconds after midnight, which leaves 22 hours, 59 minutes and 20
  // seconds. The pattern accepts any minute from 50 to 59, so the time that the test itself takes
  // does no harm.
  expect(client.texts()).toEqual(expect.arrayContaining([expect.stringMatching(/^22时5\d分后刷新$/), '0/100', '通关任意1关。', '1/1', 'x10']))
  client.tap('btn_close')
  client.run(1)
  // Looking is enough to end the call, though the award has not been claimed yet.
  expect(hasPoint('btnTask')).toBe(false)

  client.tap('btnTask')
  client.run(0.5)
  const coins = await server.amountOf(playerId, COIN)
  client.tap('领取')
  await client.until(() => client.screen('RewardUI'))
  expect(await server.amountOf(playerId, COIN)).toBe(coins + 1000)
  // The coins are booked already, but the points still stand at 0 while the reward covers the
  // list.
  expect(client.texts()).toEqual(expect.arrayContaining(['0/100', '已领取']))
  client.run(0.5)
  client.tap('btn_close')
  client.run(2)
  client.drag('消灭2000个敌人。', 0, 600)
  client.run(1)
  // A second tap on a claimed mission brings a message and no further award.
  client.tap('已领取')
  expect(client.find('已经领取')).not.toBeNull()
})

test('the box tells what it holds, and opens at 100 points', async () => {
  await change(doDailyMissions)
  client.tap('btnTask')
  await client.until(() => client.find('领取'))
  client.run(0.5)
  // Below 100 points a tap on the box shows its contents; the same tap at the end of the test
  // opens it.
  client.tap('box1')
  client.run(0.5)
  expect(client.screen('RewardPopUI')).not.toBeNull()
  client.tap('btn_close')
  client.run(0.5)
  // The totals after each of the six claims, which bring 20, 20, 20, 10, 10 and 20 points. Waiting
  // for each total keeps the next tap from coming before the list has settled.
  for (const points of [20, 40, 60, 70, 80, 100]) {
    client.tap('领取')
    await client.until(() => client.screen('RewardUI'))
    client.run(0.5)
    client.tap('btn_close')
    await client.until(() => client.find(`${points}/100`))
  }
  const keys = await server.amountOf(playerId, KEY_04)
  client.tap('box1')
  await client.until(() => client.screen('RewardUI'))
  expect(await server.amountOf(playerId, KEY_04)).toBe(keys + 1)
})

test('an open mission leads to where it can be done, and closes the list', async () => {
  client.tap('btnTask')
  await client.until(() => client.find('消灭2000个敌人。'))
  client.run(0.5)
  client.drag('消灭2000个敌人。', 0, 600)
  client.run(1)
  client.tap('前往')
  await client.until(() => !client.screen('TaskDailyAcheveUI'))
  expect(client.screen('FarmUI')).not.toBeNull()
})

test('an award whose answer was lost is there once, and its mission taken, when the player is back', async () => {
  await change((player) => player.tell('stageWon', { stageType: 1, stageID: 1 }))
  const coins = () => server.amountOf(playerId, COIN)
  const before = await coins()
  client.tap('btnTask')
  await client.until(() => client.find('领取'))
  client.run(0.5)
  client.tap('领取')
  // The claim has been sent, but the line breaks before its answer is seen. The next tap claims
  // the same mission again, and the sum below shows that 1000 coins were paid once, not twice.
  await cutConnection(client)
  client.tap('领取')
  await client.until(() => client.find('已领取'), 'the mission as it is')
  expect([client.find('领取'), client.find('10/100') !== null, await coins()]).toEqual([null, true, before + 1000])
})

test('another player on the same device sees his own missions', async () => {
  await change((player) => player.tell('stageWon', { stageType: 1, stageID: 1 }))
  // The first player must have a point on display, or there would be nothing that could stay
  // behind for the second.
  await client.until(() => hasPoint('btnTask'))
  const { returnToLogin } = await import('../../src/account/login/returnToLogin')
  returnToLogin()
  await client.until(() => client.find('btn_start'))
  // Counting on here also keeps the next test from getting this account.
  await logIn(client, { account: String(++account) })
  await client.until(() => client.find('btnTask'))
  client.tap('btnTask')
  await client.until(() => client.find('通关任意1关。'))
  expect([client.find('领取'), hasPoint('btnTask')]).toEqual([null, false])
})
