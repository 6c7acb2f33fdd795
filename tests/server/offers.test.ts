/*
 * Buys offers and claims what they bring, day by day, to check that nothing is paid twice and
 * nothing earned is lost. Each test starts its own server, because some need a certain time or
 * certain redeem codes, and puts it into the shared variable that amount and the closing step use.
 * Purchases go through buy, where a result of 0 means sold and 2 refused. Most claims are checked
 * by what the player owns before and after. The clock is moved by hand, except in the last test,
 * which measures real waiting.
 */
import { afterEach, expect, test } from 'vitest'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { GiftCardResCode } from '../../common/shop/GiftCardConst'
import { StageType } from '../../common/stages/StageConst'
import { MsgDef } from '../../protocol/messages'
import { find, TestServer, type TestClient } from '../support/TestServer'

const { cl2gs } = MsgDef
const { DIAMOND, COIN, FIRST_RECHARGE_1 } = ItemTypeId
const DAY = 86400

let server: TestServer
afterEach(() => server.close())

const amount = (client: TestClient, typeId: number = DIAMOND) => server.amountOf(client.playerId, typeId)

/** Buys a product; answers the result and all that came with it. */
async function buy(client: TestClient, itemIndex: number) {
  // The answers are passed on as well, since a purchase also sends the new state of other offers.
  // The result is undefined if the shop did not answer with one.
  const answers = await client.ask(cl2gs.cs_diamond_store_buy_item, { itemIndex })
  return { answers, result: find(answers, cl2gs.sc_diamond_store_buy_item_ret)?.result }
}

test('login gifts pay one day each, are sold once, and all together only to who has none', async () => {
  server = await TestServer.start()
  const client = await server.logIn()
  expect((await buy(client, 10024)).result).toBe(0)
  expect((await buy(client, 10024)).result).toBe(2)
  // The bundle is refused because one of its gifts is owned already.
  expect((await buy(client, 10027)).result).toBe(2)

  const take = async () => find(await client.ask(cl2gs.cs_require_first_recharge_gift, { giftType: FIRST_RECHARGE_1 }), cl2gs.sc_require_first_recharge_gift_ret)?.giftDay
  const before = await amount(client)
  expect(await take()).toBe(1)
  expect(await take()).toBeUndefined()
  expect(await amount(client)).toBe(before + 80)
  // Days without a login do not count; what has come waits.
  server.advance(5 * DAY)
  // After five days it is the second gift day and not the sixth, and one claim uses it up.
  expect([await take(), await take()]).toEqual([2, undefined])
  server.advance(DAY)
  expect([await take(), await take()]).toEqual([3, undefined])
  // None of these is a login gift on sale, although two of them are numbers of a plausible size.
  for (const giftType of [0, 20019, 10000011]) {
    expect(find(await client.ask(cl2gs.cs_require_first_recharge_gift, { giftType }), cl2gs.sc_require_first_recharge_gift_ret)).toBeUndefined()
  }
})

test('one day of a track opens on each day with enough spent, and nothing earned is lost at the end', async () => {
  server = await TestServer.start()
  const client = await server.logIn()
  const { answers } = await buy(client, 10002)
  const tracks = find(answers, cl2gs.sc_all_daily_recharge_data)?.dailyRechargeData
  // One purchase opens the first day of both tracks.
  expect(tracks?.map(({ buyDay }) => buyDay)).toEqual([1, 1])
  // A second purchase on the same day opens no further day.
  expect(find((await buy(client, 10001)).answers, cl2gs.sc_all_daily_recharge_data)?.dailyRechargeData[0].buyDay).toBe(1)

  const take = (giftType: number, giftDay: number) => client.ask(cl2gs.cs_require_daily_recharge_gift, { giftType, giftDay })
  expect(find(await take(1, 1), cl2gs.sc_require_daily_recharge_gift_ret)).toMatchObject({ giftType: 1, giftDay: 1 })
  const before = await amount(client)
  // In turn: taken already, not open yet, two days that can't exist, and a track that doesn't.
  for (const [type, day] of [[1, 1], [1, 2], [2, 0], [2, -1], [3, 1]]) await take(type!, day!)
  expect(await amount(client)).toBe(before)
  server.advance(9 * DAY)
  // The list may still be open.
  expect((await client.next(cl2gs.sc_all_daily_recharge_data)).dailyRechargeData.map(({ giftDay }) => giftDay)).toEqual([[1], [1]])
  // The day of track 2 that was never claimed has been paid by itself, which is why both lists now
  // hold day 1.
  expect(await amount(client)).toBe(before + 300)
  server.advance(DAY)
  // The end pays once; a further day adds nothing.
  expect(await amount(client)).toBe(before + 300)
})

test('a month card pays once a day, also when it is bought anew', async () => {
  server = await TestServer.start()
  const client = await server.logIn()
  // Answers the coins gained, so that a refusal is simply 0.
  const take = async () => {
    const before = await amount(client, COIN)
    await client.ask(cl2gs.cs_take_month_card_gift, { itemIndex: 10016 })
    return (await amount(client, COIN)) - before
  }
  expect(await take()).toBe(0)
  const { answers, result } = await buy(client, 10016)
  expect(result).toBe(0)
  expect(find(answers, cl2gs.sc_one_month_card_data)).toMatchObject({ endTime: server.now + 30 * DAY, awardTime: 0 })
  expect((await buy(client, 10016)).result).toBe(2)
  expect([await take(), await take()]).toEqual([2000, 0])
  // Exactly at endTime the card still pays, so the last second belongs to it.
  server.advance(30 * DAY)
  expect([await take(), await take()]).toEqual([2000, 0])
  // One second later it has ended and can be bought again. The new card pays nothing yet, because
  // this day's award was taken from the old one.
  server.advance(1)
  expect((await buy(client, 10016)).result).toBe(0)
  expect(await take()).toBe(0)
})

test('who sets his phone to another time zone gets nothing twice on one day, and loses no day', async () => {
  // 20:00 in London, 04:00 in Shanghai.
  server = await TestServer.start({ now: Date.parse('2023-11-14T20:00:00Z') / 1000 })
  // The same account each time, only with another offset.
  const log = (utcOffset: number) => server.logIn({ utcOffset })
  const take = async (client: TestClient) => {
    const before = await amount(client, COIN)
    const answers = await client.ask(cl2gs.cs_take_month_card_gift, { itemIndex: 10016 })
    return { gain: (await amount(client, COIN)) - before, awardTime: find(answers, cl2gs.sc_one_month_card_data)!.awardTime }
  }
  const client = await log(480)
  const { answers } = await buy(client, 10016)
  expect(find(answers, cl2gs.sc_all_daily_recharge_data)!.dailyRechargeData[0]).toMatchObject({ buyDay: 1, time: server.now })
  expect((await take(client)).gain).toBe(2000)

  // The same day, which began here after he had taken it: his phone must see it so too.
  server.advance(5 * 3600)
  const traveller = await log(0)
  // It is 01:00 on the 15th in London, and the award was taken on the 15th in Shanghai. By
  // London's clock that was still the 14th, so the time told is moved to the start of the 15th;
  // otherwise the phone would offer the award again.
  expect(await take(traveller)).toEqual({ gain: 0, awardTime: Date.parse('2023-11-15T00:00:00Z') / 1000 })
  // The purchase falls on the same day for the track as well and opens no second one.
  expect(find((await buy(traveller, 10002)).answers, cl2gs.sc_all_daily_recharge_data)!.dailyRechargeData[0].buyDay).toBe(1)

  // The evening here is the next morning there: that day's award still waits for who goes back.
  server.advance(43 * 3600)
  // 20:00 on the 16th in London, which is 04:00 on the 17th in Shanghai. The award taken here is
  // that of the 16th.
  expect((await take(traveller)).gain).toBe(2000)
  server.advance(5 * 3600)
  // Five hours on it is 09:00 on the 17th in Shanghai, and that day has not been paid yet.
  expect((await take(await log(480))).gain).toBe(2000)
})

test('fights fill the piggy bank, which can be bought within a day, grade by grade', async () => {
  server = await TestServer.start()
  const client = await server.logIn()
  const fight = async (isWin: boolean) => {
    const end = { stageType: StageType.Main, stageID: 1, isWin, kills: 0, formation: [], damage: new Map() }
    return find(await client.hear(() => server.edit(client.playerId, (player) => player.tell('fightEnded', end))), cl2gs.sc_piggy_bank_data)
  }
  expect((await buy(client, 10037)).result).toBe(2)
  const activeTime = server.now
  // The first fight starts the clock of the bank. A lost one fills it by 50.
  expect(await fight(false)).toMatchObject({ level: 1, progress: 50, activeTime })
  server.advance(DAY - 1)
  for (let i = 0; i < 3; i++) await fight(true)
  // 50 and four wins of 100 would be 450, but the bank holds 300. Further fights do not move
  // activeTime.
  expect(await fight(true)).toMatchObject({ progress: 300, activeTime })
  // This completes the day since the first fight, and with it the offer is over.
  server.advance(1)
  expect((await buy(client, 10037)).result).toBe(2)
  // The old 300 are gone: the next fight starts an empty bank and a new day.
  expect(await fight(true)).toMatchObject({ progress: 100, activeTime: server.now })
  // The second grade can't be bought while the bank is at the first.
  expect((await buy(client, 10038)).result).toBe(2)
  // It need not be full to be bought; 100 of 300 will do.
  expect(find((await buy(client, 10037)).answers, cl2gs.sc_piggy_bank_data)).toMatchObject({ level: 2, progress: 0, activeTime: 0 })
})

test('the first purchase brings a gift, once, and with it an offer for some hours', async () => {
  server = await TestServer.start()
  const client = await server.logIn()
  const take = () => client.ask(cl2gs.cs_take_welfare_gift, { id: 2001 })
  expect(await take()).toEqual([])
  // The offer is not there before the gift, so the same product is refused here and sold at the
  // end.
  expect((await buy(client, 10012)).result).toBe(2)
  await buy(client, 10001)
  const before = await amount(client)
  const answers = await take()
  expect(find(answers, cl2gs.sc_one_welfare_gift_data)).toMatchObject({ id: 2001, state: 2 })
  expect(await take()).toEqual([])
  // A later purchase gives its own goods but does not bring the gift back.
  await buy(client, 10001)
  expect(await take()).toEqual([])
  expect(await amount(client)).toBe(before + 300 + 60)
  // After exactly twelve hours the offer has ended. Setting the clock back one second shows that
  // it held until then.
  server.advance(12 * 3600)
  expect((await buy(client, 10012)).result).toBe(2)
  server.advance(-1)
  expect((await buy(client, 10012)).result).toBe(0)
})

test('redeem codes keep their rules', async () => {
  // The first two codes share a gift, which matters below: a player gets each gift once, whichever
  // code he uses.
  const redeemCodes = new Map([
    ['two', { gift: 1, uses: 2 }],
    ['same', { gift: 1 }],
    ['early', { gift: 2, from: '2023-11-16' }],
    ['late', { gift: 2, until: '2023-11-14' }],
    ['high', { gift: 3, lowestLevel: 2 }],
  ])
  // 2023-11-14, 22:13
  server = await TestServer.start({ redeemCodes })
  const [first, second, third] = [await server.logIn(), await server.logIn({ account: '2' }), await server.logIn({ account: '3' })]
  const redeem = async (client: TestClient, cdKey: string) => find(await client.ask(cl2gs.cs_role_use_gift_card, { cdKey }), cl2gs.sc_role_use_gift_card_ret)?.result
  const before = await amount(first)
  expect(await redeem(first, 'two')).toBe(GiftCardResCode.CD_KEY_SUCCESS)
  expect(await amount(first)).toBe(before + 666)
  expect(await redeem(first, 'two')).toBe(GiftCardResCode.CD_KEY_ALREADY_USE)
  expect(await redeem(first, 'same')).toBe(GiftCardResCode.CD_KEY_ALREADY_USE)
  expect(await redeem(second, 'two')).toBe(GiftCardResCode.CD_KEY_SUCCESS)
  // Two uses were allowed, and the first two players had them. The refused attempts in between did
  // not count.
  expect(await redeem(third, 'two')).toBe(GiftCardResCode.CD_KEY_USE_FULL)
  // Nothing, wrong case, names that plain objects inherit and a piece of SQL must all be plain
  // unknown codes. Each is tried by a new account.
  for (const [index, unknown] of ['', 'TWO', 'constructor', '__proto__', "' OR 1=1"].entries()) {
    expect(await redeem(await server.logIn({ account: `4${index}` }), unknown)).toBe(GiftCardResCode.CD_KEY_UN_EXIT)
  }
  expect(await redeem(third, 'early')).toBe(GiftCardResCode.CD_KEY_TIME_LIMIT)
  // A level that is too low is answered with the same code as a date that has not come.
  expect(await redeem(third, 'high')).toBe(GiftCardResCode.CD_KEY_TIME_LIMIT)
  server.advance(2 * DAY)
  expect(await redeem(third, 'early')).toBe(GiftCardResCode.CD_KEY_SUCCESS)
  expect(await redeem(second, 'late')).toBe(GiftCardResCode.CD_KEY_OUT_OF_DATE)
})

test('who guesses redeem codes waits longer and longer, also after a new login, and asks for other things meanwhile', async () => {
  server = await TestServer.start({ redeemCodes: new Map([['right', { gift: 1 }]]) })
  const guess = async (client: TestClient, cdKey: string) => {
    client.send(cl2gs.cs_role_use_gift_card, { cdKey })
    // The code was sent without waiting for its answer. The mall must reply while that answer is
    // still held back.
    expect(await client.ask(cl2gs.cs_request_mall_data)).not.toHaveLength(0)
    const { result } = await client.next(cl2gs.sc_role_use_gift_card_ret)
    // Measured from the common start, so the times add up over the guesses. The variable is
    // declared further down, which works because guess is first called after it.
    return { result, time: performance.now() - start }
  }
  const first = await server.logIn()
  const start = performance.now()
  await first.ask(cl2gs.cs_role_use_gift_card, { cdKey: 'wrong' })
  const second = await guess(first, 'wrong')
  // A new login of the same player does not shorten the wait, and the right code has to wait as
  // well before it succeeds.
  const third = await guess(await server.logIn(), 'right')
  expect([second.result, third.result]).toEqual([GiftCardResCode.CD_KEY_UN_EXIT, GiftCardResCode.CD_KEY_SUCCESS])
  expect(second.time).toBeGreaterThan(450)
  expect(third.time).toBeGreaterThan(1400)
})
