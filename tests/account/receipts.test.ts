/*
 * Checks what a player receives for watched adverts and paid orders when the news reaches the
 * server from the publisher's side and not from his own client. Every test gets a fresh server and
 * one logged-in player, because the tests move the clock and use up limits. edit runs a piece of
 * work on the player inside the server, report and deliverOrder build on it, and gainOf measures
 * the outcome by comparing the possessions before and after.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { AdResultCode, AdSceneId } from '../../common/account/AdConst'
import { AdDBData } from '../../common/account/AdDBData'
import { UserPropIds } from '../../common/account/UserConst'
import { BagItemIdx, BagType } from '../../common/inventory/BagConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { PurchaseResult } from '../../common/shop/MallConst'
import { StageType } from '../../common/stages/StageConst'
import { MsgDef } from '../../protocol/messages'
import { rewardPlay } from '../../server/features/adverts'
import { bagOf } from '../../server/features/bag'
import { openFight } from '../../server/features/fights'
import { getValue } from '../../server/features/playerValues'
import { deliverOrder } from '../../server/features/products'
import type { Player } from '../../server/Player'
import { passStages } from '../support/stages/passStages'
import { find, findAll, type TestClient, TestServer } from '../support/TestServer'

const { cl2gs } = MsgDef
const { COIN, DIAMOND, ENERGY, EXP, GOLDEN_POWDER, KEY_03, KEY_04, SUNNY } = ItemTypeId
const { SUCCESS, FAIL_TIMES, FAIL_AWARD_INTERVAL } = AdResultCode
const { BOUGHT, NOT_ON_SALE } = PurchaseResult
const DAY = 86400

let server: TestServer
let client: TestClient
beforeEach(async () => {
  server = await TestServer.start({ freePurchases: false })
  client = await server.logIn({ utcOffset: 0 })
})
afterEach(() => server.close())

/**
 * Reads server and client at the moment of the call, so it follows the reassignment before each
 * test. It needs only the player's id, not an open connection, and therefore also works for a
 * player who is away.
 */
const edit = <Result>(work: (player: Player) => Result) => server.edit(client.playerId, work)

/** The publisher reports a play that was watched to its end. */
function report(id: string, scene: number, time = server.now): Promise<number> {
  // Looks up the id under which the channel lists this scene, since rewardPlay is given an advert
  // id and not a scene.
  const adId = AdDBData.GetAdConfig().get('taptap')!.get(scene)!.ad_id
  return edit((player) => rewardPlay(player, { id, adId, time }))
}

/** All that a reward can change: items by type, cards under `cards`. */
async function possessions(): Promise<Map<number | string, number>> {
  // Props are counted by the number stored in their entry, cards by the number of entries, because
  // a test cannot say in advance which card a box will bring.
  const bag = await edit((player) => ({ props: bagOf(player).getItemList(BagType.TYPE_PROP), cards: bagOf(player).getItemList(BagType.TYPE_CARD).length }))
  return new Map<number | string, number>([['cards', bag.cards], ...bag.props.map((item) => [item[BagItemIdx.type_id], item[BagItemIdx.count]] as const)])
}

async function gainOf(act: () => Promise<unknown>): Promise<Record<string, number>> {
  const before = await possessions()
  await act()
  // A type that the player did not have before counts from zero. With 20 energy before and 30
  // after, the result is { [ENERGY]: 10 }; whatever did not change is filtered out, so that an act
  // without effect gives {}.
  const gains = [...(await possessions())].map(([name, count]) => [name, count - (before.get(name) ?? 0)] as const)
  return Object.fromEntries(gains.filter(([, gain]) => gain !== 0))
}

// The last column is the complete gain. The idle take is matched loosely, since other things may
// come with its coins and experience, and new picks leave nothing in the bag, hence {}.
test.each([
  ['energy', AdSceneId.BUY_ENERGY, { [ENERGY]: 10 }],
  ['the quick idle take', AdSceneId.HANG_UP_AWARD, expect.objectContaining({ [COIN]: 480, [EXP]: expect.any(Number) as number }) as object],
  ['diamonds', AdSceneId.BUY_FREE_DIAMOND, { [DIAMOND]: 60 }],
  ['the first box', AdSceneId.FREE_LOTTERY_NORMAL, { cards: 1 }],
  ['the second box', AdSceneId.FREE_LOTTERY_RARE, { cards: 1 }],
  ['the third box', AdSceneId.FREE_LOTTERY_EPIC, { cards: 1 }],
  ['new picks', AdSceneId.REFRESH_SKILL_SELECTION, {}],
  ['the gift of the day', AdSceneId.CYCLE_GIFT_DAY, { [COIN]: 5000, [SUNNY]: 1000, [GOLDEN_POWDER]: 500 }],
  ['the gift of the week', AdSceneId.CYCLE_GIFT_WEEK, { [DIAMOND]: 100, [SUNNY]: 2000, [KEY_03]: 1 }],
  ['the gift of the month', AdSceneId.CYCLE_GIFT_MONTH, { [DIAMOND]: 200, [GOLDEN_POWDER]: 1000, [KEY_04]: 1 }],
])('an advert for %s brings just that, however often it is told', async (_what, scene, gain) => {
  // The idle rewards need them.
  await edit((player) => passStages(player, 2))
  expect(await gainOf(async () => expect(await report('play', scene)).toBe(SUCCESS))).toEqual(gain)
  // The same play id again: the report is still answered with SUCCESS, but nothing is given a
  // second time.
  expect(await gainOf(async () => expect(await report('play', scene)).toBe(SUCCESS))).toEqual({})
  // Only the SDK's side is believed.
  const { ad_id: adID } = AdDBData.GetAdConfig().get('taptap')!.get(scene)!
  const asked = await client.ask(cl2gs.cs_role_free_ad, { adID })
  // The player's own request is refused, and the count stays at 1: neither the repeated report nor
  // this request has used up another play.
  expect(find(asked, cl2gs.sc_ad_data)).toMatchObject({ times: 1, returnCode: FAIL_AWARD_INTERVAL })
})

test('an advert makes up for a missed sign-in', async () => {
  await client.ask(cl2gs.cs_role_sign, { signIndex: 1 })
  // Signs on the first day and goes on to the third, so exactly one day is missed when the second
  // signature is given.
  server.advance(2 * DAY)
  await client.ask(cl2gs.cs_role_sign, { signIndex: 2 })
  const news = await client.hear(async () => {
    expect([await report('play', AdSceneId.RE_SIGN), await report('play', AdSceneId.RE_SIGN)]).toEqual([SUCCESS, SUCCESS])
  })
  // One message for two reports, since the second one repeats the id. The value 7 is 1 + 2 + 4,
  // three bits: two regular signatures and the one made up for.
  expect(findAll(news, cl2gs.sc_role_sign_ret)).toMatchObject([{ signAwardBit: 7 }])
  // A new play id, but no missed day is left to which the advert could apply.
  expect(await report('another', AdSceneId.RE_SIGN)).toBe(FAIL_AWARD_INTERVAL)
})

test('an advert revives the hero for whom it was shown, and none of a later fight', async () => {
  const revives = () => edit((player) => getValue(player, UserPropIds.revive_times))
  await edit((player) => openFight(player, StageType.Main, 1))
  // The time of the play during the first fight, kept for the late report below.
  const time = server.now
  const news = await client.hear(async () => expect(await report('play', AdSceneId.HERO_REVIVE)).toBe(SUCCESS))
  expect(find(news, cl2gs.sc_revive)).toMatchObject({ returnCode: 0, reviveTimes: 1, isAD: true })
  server.advance(30)
  await edit((player) => openFight(player, StageType.Main, 1))
  // The play is new, but its time lies before the second fight was opened. It is refused, and the
  // second fight still counts no revival.
  expect([await report('late', AdSceneId.HERO_REVIVE, time), await revives()]).toEqual([FAIL_AWARD_INTERVAL, 0])
})

test('the limits hold for watched adverts, and the weekly gift waits for its week', async () => {
  const { BUY_ENERGY, CYCLE_GIFT_WEEK } = AdSceneId
  const results = []
  // One after the other, because the results are compared in order: three plays a day bring
  // energy, and the fourth is one too many.
  for (const id of ['1', '2', '3', '4']) results.push(await report(id, BUY_ENERGY))
  expect(results).toEqual([SUCCESS, SUCCESS, SUCCESS, FAIL_TIMES])
  expect(await report('5', CYCLE_GIFT_WEEK)).toBe(SUCCESS)
  server.advance(DAY)
  // A day later the daily limit starts again, while the gift of the week remains taken.
  expect([await report('6', BUY_ENERGY), await report('7', CYCLE_GIFT_WEEK)]).toEqual([SUCCESS, FAIL_TIMES])
  expect(await edit((player) => rewardPlay(player, { id: '8', adId: 'unknown', time: 0 }))).toBe(FAIL_AWARD_INTERVAL)
})

test('a paid order is delivered once, also to a player who is away', async () => {
  const order = (id: string, product: number) => edit((player) => deliverOrder(player, id, product))
  // The first purchase of this product brings 90 diamonds, each later one 60.
  expect(await gainOf(() => order('a', 10001))).toEqual({ [DIAMOND]: 90 })
  // The same order id is recognised and answered with BOUGHT, so a report that is sent twice
  // delivers once.
  expect(await gainOf(async () => expect(await order('a', 10001)).toBe(BOUGHT))).toEqual({})
  expect(await gainOf(() => order('b', 10001))).toEqual({ [DIAMOND]: 60 })
  // Waits until the connection is closed, so that the next order really meets a player who is
  // away.
  client.socket.close(1000)
  await client.closed
  server.advance(DAY)
  expect(await gainOf(() => order('c', 10001))).toEqual({ [DIAMOND]: 60 })
  const recharge = () => edit((player) => getValue(player, UserPropIds.daily_total_recharge))
  // Only order c belongs to the new day. All three orders were for the same product, so the total
  // would be 18 if the two of the day before still counted.
  expect(await recharge()).toBe(6)
  client = await server.logIn({ utcOffset: 0 })
  // The login on that same day must not clear the total a second time.
  expect(await recharge()).toBe(6)
})

test('an order for what is not on sale is refused for good, so that the money can go back', async () => {
  const order = () => edit((player) => deliverOrder(player, 'a', 10010))
  const news = await client.hear(async () => {
    expect(await gainOf(async () => expect(await order()).toBe(NOT_ON_SALE))).toEqual({})
  })
  // The client is told as well, so the player learns that his order came to nothing.
  expect(find(news, cl2gs.sc_diamond_store_buy_item_ret)).toMatchObject({ itemIndex: 10010, result: NOT_ON_SALE })
  await edit((player) => passStages(player, 1))
  // Order a keeps its refusal even after the player has made progress. Otherwise a repeated report
  // could still deliver goods for money that has been returned.
  expect(await gainOf(async () => expect(await order()).toBe(NOT_ON_SALE))).toEqual({})
})
