/*
 * Plays a customer against a running server and checks what he is sold, paid or refused. Before
 * each test a new server starts and one client logs in; the helpers read what he is told through
 * that client and what he owns through the server. Time is moved with server.advance, so that
 * limits by day, week and month are crossed at once. The steps of a test build on each other:
 * purchases, counts and the clock carry over from one line to the next.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { AdSceneId } from '../../common/account/AdConst'
import { AdDBData } from '../../common/account/AdDBData'
import type { Item } from '../../common/inventory/Bag'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { TaskType } from '../../common/missions/TaskConst'
import { MallSubType } from '../../common/shop/MallConst'
import { StageType } from '../../common/stages/StageConst'
import { MsgDef } from '../../protocol/messages'
import { addToBag } from '../../server/features/bag'
import { countOf } from '../../server/features/missionCounts'
import { find, TestServer, type Received, type TestClient } from '../support/TestServer'

const { cl2gs } = MsgDef
const { DAILY, DIAMOND, COIN } = MallSubType
const DAY = 86400

let server: TestServer
let client: TestClient
beforeEach(async () => {
  server = await TestServer.start()
  client = await server.logIn()
})
afterEach(() => server.close())

const amountOf = (typeId: number) => server.amountOf(client.playerId, typeId)
const give = (...items: Item[]) => server.edit(client.playerId, (player) => void addToBag(player, items))
/**
 * Undefined both when no mall list came and when the list has no page of this type.
 */
const pageIn = (messages: readonly Received[], type: number) => find(messages, cl2gs.sc_all_role_mall_data)?.mallBase.find(({ mallType }) => mallType === type)

test('six different cards are on offer; they are bought by their own number, and renewed at midnight or for diamonds', async () => {
  // Enough of both currencies that the refusal after the last allowed purchase comes from the
  // limit and not from an empty purse.
  await give(item(ItemTypeId.DIAMOND, 1e5), item(ItemTypeId.COIN, 1e5))
  const goods = pageIn(client.inbox, DAILY)!.commodities
  // A Set compares objects by identity and would count six even if two cards were alike, so the
  // items are compared as text.
  expect(new Set(goods.map((good) => JSON.stringify(good.item))).size).toBe(6)
  const [{ index, buyCount }] = goods
  const buy = async () => find(await client.ask(cl2gs.cs_mall_role_buy_item, { mallType: DAILY, index }), cl2gs.sc_mall_role_buy_item_ret)
  for (let times = 1; times <= buyCount; times++) expect(await buy()).toMatchObject({ buyRecord: times })
  const before = await amountOf(ItemTypeId.COIN)
  // One purchase beyond the limit is still answered, but the record stays at buyCount and no coins
  // are taken.
  expect(await buy()).toMatchObject({ buyRecord: buyCount })
  expect(await amountOf(ItemTypeId.COIN)).toBe(before)

  const refresh = async () => find(await client.ask(cl2gs.cs_mall_flush, { mallType: DAILY }), cl2gs.sc_role_mall_items)
  for (let times = 1; times <= 3; times++) expect(await refresh()).toMatchObject({ refreshTimes: times })
  // The fourth refresh is answered like the others, with the count still at 3.
  const refreshed = (await refresh())!
  expect(refreshed.refreshTimes).toBe(3)
  expect(refreshed.commodities.map((good) => good.buyRecord)).toEqual([0, 0, 0, 0, 0, 0])

  expect(pageIn(await client.hear(() => server.advance(DAY)), DAILY)).toMatchObject({ refreshTimes: 0 })
})

test('goods that are not there, or cost money, are not sold for items', async () => {
  for (const [mallType, index] of [[DAILY, 99], [DIAMOND, 10001], [COIN, 0], [7, 1]] as const) {
    const answers = await client.ask(cl2gs.cs_mall_role_buy_item, { mallType, index })
    // The whole mall list is the one answer; a purchase result does not come at all.
    expect(answers.map(({ id }) => id)).toEqual([cl2gs.sc_all_role_mall_data])
  }
  expect(await amountOf(ItemTypeId.DIAMOND)).toBe(50)
})

const adId = (scene: number) => AdDBData.GetAdConfig().get('local')!.get(scene)!.ad_id
/**
 * Undefined means that the advert was not mentioned, which is not the same as 0 times.
 */
const timesIn = (messages: readonly Received[], scene: number) => find(messages, cl2gs.sc_all_ad_data)?.adData.find((ad) => ad.adId === adId(scene))?.times

test('adverts pay only for who owns the item that stands for them, once a day, week or month', async () => {
  const { BUY_FREE_DIAMOND, FREE_LOTTERY_RARE, CYCLE_GIFT_WEEK, REFRESH_SKILL_SELECTION } = AdSceneId
  const watch = async (scene: number) => {
    const answers = await client.ask(cl2gs.cs_role_free_ad, { adID: adId(scene) })
    return find(answers, cl2gs.sc_ad_data)?.returnCode
  }
  expect(timesIn(client.inbox, BUY_FREE_DIAMOND)).toBe(0)
  // The awaits in an array run from left to right, so the amount is read after the advert was
  // refused with 2.
  expect([await watch(BUY_FREE_DIAMOND), await amountOf(ItemTypeId.DIAMOND)]).toEqual([2, 50])

  const bought = await client.ask(cl2gs.cs_diamond_store_buy_item, { itemIndex: 10023 })
  expect(timesIn(bought, BUY_FREE_DIAMOND)).toBe(0)
  expect(await watch(BUY_FREE_DIAMOND)).toBe(3)
  expect(await watch(BUY_FREE_DIAMOND)).toBe(1)
  // Of the four calls so far only the purchase and the advert answered with 3 have added diamonds:
  // 50 + 740 = 790.
  expect(await amountOf(ItemTypeId.DIAMOND)).toBe(50 + 680 + 60)
  const counted = () => server.edit(client.playerId, (player) => countOf(player, String(TaskType.WatchAd)))
  const before = await counted()
  expect([await watch(REFRESH_SKILL_SELECTION), await watch(REFRESH_SKILL_SELECTION)]).toEqual([3, 3])
  // Without a fight there is nothing to pick, and whoever asks on and on finishes no mission by it.
  expect(await counted()).toBe(before)
  await client.ask(cl2gs.cs_start_fight, { stageType: StageType.Main, stageID: 1 })
  await watch(REFRESH_SKILL_SELECTION)
  expect(await counted()).toBe(before + 1)
  // This advert is answered by a lottery result, so the answers are searched for that and not for
  // a return code.
  const drawn = await client.ask(cl2gs.cs_role_free_ad, { adID: adId(FREE_LOTTERY_RARE) })
  expect(find(drawn, cl2gs.sc_role_lottery_ret)).toMatchObject({ boxLevel: 2, protectTimes: 1 })
  expect(await watch(CYCLE_GIFT_WEEK)).toBe(3)

  server.advance(DAY)
  expect([await watch(BUY_FREE_DIAMOND), await watch(CYCLE_GIFT_WEEK)]).toEqual([3, 1])
  // One day and six more make a full week since the weekly advert was paid.
  server.advance(6 * DAY)
  expect(await watch(CYCLE_GIFT_WEEK)).toBe(3)
  // A name that plain objects inherit must not be found as an advert; it gets no answer.
  expect(await client.ask(cl2gs.cs_role_free_ad, { adID: 'constructor' })).toEqual([])
})

test('gifts can be bought again with each day, week and month; what a month has earned is not lost with it', async () => {
  const buy = async (itemIndex: number) => find(await client.ask(cl2gs.cs_diamond_store_buy_item, { itemIndex }), cl2gs.sc_diamond_store_buy_item_ret)?.result
  const keys = () => amountOf(ItemTypeId.KEY_04)
  expect([await buy(10028), await buy(10028), await buy(10031), await buy(10034), await buy(10034), await buy(10034)]).toEqual([0, 2, 0, 0, 0, 2])
  const before = await keys()
  const take = (day: number) => client.ask(cl2gs.cs_take_accumulate_award, { day })
  expect(find(await take(1), cl2gs.sc_take_accumulate_award_ret)).toEqual({ day: 1 })
  // Day 1 has been taken already, and the others are not there to take.
  for (const day of [1, 2, 3, -1]) expect(find(await take(day), cl2gs.sc_take_accumulate_award_ret)).toBeUndefined()
  expect(await keys()).toBe(before + 10)

  server.advance(DAY)
  expect([await buy(10028), await buy(10031)]).toEqual([0, 2])
  // Read after the day's purchases, so that whatever they bring is not mistaken for the award.
  const inMonth = await keys()
  server.advance(29 * DAY)
  // The second day's award comes by itself.
  expect(await keys()).toBe(inMonth + 10)
  // Asking for a day once the month is over brings the fresh state instead of an award.
  const data = find(await take(1), cl2gs.sc_sync_cycle_gift_data)!
  expect(data).toMatchObject({ buyDay: 0, accumulateAwards: [] })
  expect(data.giftData.every(({ count }) => count === 0)).toBe(true)
})
