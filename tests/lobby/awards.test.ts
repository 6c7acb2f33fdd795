/*
 * Plays through the awards of the hall: the boards, the time online and the idle hours.
 * enterHall() logs a player in, gives him four stages and unfolds one side of the buttons; its
 * helpers then read the red point from the client and the amounts from the server, so both ends of
 * a payment are checked. The server is shared by the tests and its clock starts on a fixed day, so
 * each test uses accounts of its own and moves the time with server.advance().
 */
import { afterAll, expect, test } from 'vitest'
import { UserPropIds } from '../../common/account/UserConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { setValues } from '../../server/features/playerValues'
import type { Client } from '../support/client'
import { closeReward } from '../support/closeReward'
import { WEDNESDAY } from '../support/days'
import { enterGame, findPlayerId } from '../support/login'
import { passStages } from '../support/stages/passStages'
import { TestServer } from '../support/TestServer'

const server = await TestServer.start({ now: WEDNESDAY, random: () => 0 })
afterAll(() => server.close())

const { COIN, DIAMOND } = ItemTypeId

/** A player who has passed four stages, with the folded buttons of one side before him. */
async function enterHall(account: string, side: 'left' | 'right') {
  const client = await enterGame(server, { account }, { utcOffset: 0 })
  const playerId = await findPlayerId()
  await server.edit(playerId, (player) => passStages(player, 4))
  await client.until(() => client.find('btnRank'), 'the buttons')
  client.tap(`btnFold_${side}`)
  client.run(0.5)
  // The helpers look things up anew at each call, so the same one can be used before and after a
  // payment.
  return {
    client,
    calls: (button: string) => client.get(button).find('face/red_point')!.active,
    amounts: () => Promise.all([COIN, DIAMOND].map((typeId) => server.amountOf(playerId, typeId))),
  }
}

async function takeAward(client: Client, button: string): Promise<void> {
  client.tap(button)
  await closeReward(client)
}

test('the boards show who is ahead and what each place is worth, and pay once a day', async () => {
  // Four players with five stages stand ahead of the one who enters with four, which makes him
  // fifth and puts the text for five stages on the board four times.
  for (const account of ['1', '2', '3', '4']) {
    // All newcomers meet on this server.
    const { playerId } = await server.logIn({ account, server: 2 })
    await server.edit(playerId, (player) => passStages(player, 5))
  }
  const { client, calls, amounts } = await enterHall('5', 'right')
  const [coins = 0, diamonds] = await amounts()
  expect(calls('btnRank')).toBe(true)
  client.tap('btnRank')
  await client.until(() => client.read('myRank') === '5', 'his place')
  client.run(0.5)
  expect([client.read('myScore'), client.texts().filter((text) => text === '5关').length]).toEqual(['4关', 4])
  client.tap(client.get('place1').child('header')!)
  expect(client.screen('GuestTeamUI')).not.toBeNull()
  client.screen('GuestTeamUI')!.closeSelf(false)

  await takeAward(client, 'btn_box')
  expect(client.read('boxTime')).toMatch(/^\d\d:\d\d:\d\d$/)
  // The award was taken just now, so a second tap brings a refusal and no reward screen.
  client.tap('btn_box')
  expect(client.read('CenterTipsUI')).toBe('不满足领取条件')
  client.tap('等级')
  // The rank reads '-' until the data of the other board has come; a tap on the box before that
  // would be too early.
  await client.until(() => client.find('等级排行榜') && client.read('myRank') !== '-', 'the other board')
  await takeAward(client, 'btn_box')
  // The 4000 coins are the sum of the awards of both boards.
  expect([await amounts(), calls('btnRank')]).toEqual([[coins + 4000, diamonds], false])

  client.tap('btn_preview')
  client.run(0.5)
  expect(client.texts()).toEqual(expect.arrayContaining(['第4~10名', '第11~50名', '未上榜']))
  client.screen('RankAwardUI')!.closeSelf(false)
  client.tap('btn_help')
  client.run(0.5)
  expect(client.screen('HelpUI')).not.toBeNull()
})

test('a board stays where its reader has moved it when others overtake him', async () => {
  let playerId = 0
  // Twelve players make the board long enough to scroll. playerId keeps the last of them, who
  // overtakes the others later.
  for (let account = 20; account < 32; account++) {
    ({ playerId } = await server.logIn({ account: String(account), server: 2 }))
    await server.edit(playerId, (player) => passStages(player, 5))
  }
  const { client } = await enterHall('8', 'right')
  client.tap('btnRank')
  await client.until(() => client.find('5关'), 'the board')
  client.run(0.5)
  client.drag('list', 0, 300)
  client.run(2)
  const { ScrollView } = await import('../../src/engine/ScrollView')
  const list = client.get('list').get(ScrollView)!
  // Copied as a number before the update, since list.offset is read again afterwards to compare.
  const { y } = list.offset
  expect(y).toBeGreaterThan(100)
  await server.edit(playerId, (player) => passStages(player, 6))
  // As his energy does every few minutes.
  await server.edit(await findPlayerId(), (player) => setValues(player, { [UserPropIds.energy_recover_time]: 1 }))
  await client.until(() => client.find('6关'), 'the new board')
  expect(list.offset.y).toBe(y)
})

test('an award for time online calls when it is due, without a word from the server, and the next one has still time', async () => {
  const { client, calls, amounts } = await enterHall('6', 'left')
  const { HeartBeat } = await import('../../src/net/HeartBeat')
  // Moves the server to ten seconds before the goal, waits until the client has heard of it, and
  // then lets the client run 12 seconds by itself. The due moment falls into that stretch, so the
  // red point can't come from the server. pass(300) makes 290 + 12 = 302 seconds in all.
  const pass = async (seconds: number) => {
    server.advance(seconds - 10)
    await client.until(() => HeartBeat.GetInstance().serverTime >= server.now, 'the time')
    client.run(12)
    // The server catches up afterwards; otherwise it would still hold the award for not due when
    // it is asked for.
    server.advance(12)
  }
  const [coins, diamonds = 0] = await amounts()
  expect(calls('btnOnlineAward')).toBe(false)
  await pass(300)
  expect(calls('btnOnlineAward')).toBe(true)
  client.tap('btnOnlineAward')
  client.run(0.5)
  // An award that is not due yet: the tap gives a message and costs nothing.
  client.tap('X2K')
  expect(client.read('CenterTipsUI')).toBe('在线时长不足')
  await takeAward(client, '可领取')
  expect([await amounts(), client.find('可领取'), calls('btnOnlineAward')]).toEqual([[coins, diamonds + 50], null, false])
  await pass(600)
  expect(client.find('可领取')).not.toBeNull()
})

test('idle hours are taken once, and more of them at once for diamonds', async () => {
  const { client, calls, amounts } = await enterHall('7', 'left')
  const [coins = 0] = await amounts()
  server.advance(2 * 3600)
  await client.until(() => calls('btnIdleAward'), 'the red point')
  client.tap('btnIdleAward')
  client.run(0.5)
  expect(client.read('time')).toMatch(/^02:/)
  // Two hours at 140 coins an hour make the 280 shown.
  expect(client.texts()).toEqual(expect.arrayContaining(['最长累计8小时', '140/小时', '3/小时', 'X280']))
  await takeAward(client, 'btn_get')
  expect([client.find('X280'), (await amounts())[0]]).toEqual([null, coins + 280])
  client.tap('btn_get')
  expect(client.read('CenterTipsUI')).toBe('暂时没有可以领取的奖励')

  client.tap('btn_quick_get')
  client.run(0.5)
  expect(client.texts()).toEqual(expect.arrayContaining(['快速领取4个小时收益', 'X560', '3/3']))
  await takeAward(client, 'btn_buy')
  // Four hours at 140 are 560 coins on top of the 280 taken before. The 20 diamonds left don't pay
  // for another round, although two of the three are still open.
  expect([await amounts(), client.find('2/3') !== null]).toEqual([[coins + 280 + 560, 20], true])
  client.tap('btn_buy')
  expect(client.read('CenterTipsUI')).toBe('钻石不足')
})
