/*
 * Drives the daily sign-in through real client messages, against a server whose clock moves only
 * when a test advances it. A reply carries the signed days as a bit set in which day n is bit n -
 * 1, and a refused request shows up as a missing reply. Three tests share one server and its
 * clock, so each takes an account of its own and counts days from that account's first login. The
 * travel test starts a second server because it needs a certain hour.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { AdConfig } from '../../common/account/AdConfig'
import { AdSceneId } from '../../common/account/AdConst'
import { UserPropIds } from '../../common/account/UserConst'
import { BagType } from '../../common/inventory/BagConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { type Message, MsgDef } from '../../protocol/messages'
import { unpackValues } from '../../protocol/values'
import { addToBag, bagOf } from '../../server/features/bag'
import { signAgain } from '../../server/features/signIn'
import { find, type TestClient, TestServer } from '../support/TestServer'

const { cl2gs, common } = MsgDef
const DAY = 86400

let server: TestServer
beforeAll(async () => { server = await TestServer.start({ now: Date.parse('2024-05-02T12:00:00Z') / 1000 }) })
afterAll(() => server.close())

/** The day and the signed days that the server tells of. */
async function nextDay(client: TestClient, days = 1): Promise<[number, number]> {
  const { signWeekDay, signAwardBit } = find(await client.hear(() => server.advance(days * DAY)), cl2gs.sc_role_sign_data)!
  return [signWeekDay, signAwardBit]
}

/**
 * Gives the new bit set, or undefined when the server does not answer with sc_role_sign_ret, which
 * is how the tests recognise a refusal.
 */
async function sign(client: TestClient, signIndex: number): Promise<number | undefined> {
  return find(await client.ask(cl2gs.cs_role_sign, { signIndex }), cl2gs.sc_role_sign_ret)?.signAwardBit
}

it('one sign a day takes the earliest day that is left, and an advert the next', async () => {
  const client = await server.logIn({ account: '1', utcOffset: 0 })
  expect(find(client.inbox, cl2gs.sc_role_sign_data)).toMatchObject({ signWeekDay: 1, signAwardBit: 0 })
  // On day 1 neither day 2 nor day 0 can be signed. Day 1 sets bit 0, giving 1, and a second try
  // the same day is refused.
  expect([await sign(client, 2), await sign(client, 0), await sign(client, 1), await sign(client, 1)]).toEqual([undefined, undefined, 1, undefined])
  expect(await server.edit(client.playerId, signAgain)).toBe(false)

  expect(await nextDay(client, 3)).toEqual([4, 1])
  // Days 2 to 4 are open here, yet signing again is refused until the ordinary sign of the day has
  // been used.
  expect(await server.edit(client.playerId, signAgain)).toBe(false)
  // Today is day 4, but the sign has to go to day 2, the earliest one open: 1 + 2 = 3. Day 3 must
  // then wait, since the day's sign is spent.
  expect([await sign(client, 4), await sign(client, 2), await sign(client, 3)]).toEqual([undefined, 3, undefined])
  const { ad_id: adID } = AdConfig.config.find(({ scene_id }) => scene_id === AdSceneId.RE_SIGN)!
  const watch = async () => find(await client.ask(cl2gs.cs_role_free_ad, { adID }), cl2gs.sc_role_sign_ret)?.signAwardBit
  expect(await watch()).toBeUndefined()
  await server.edit(client.playerId, (player) => addToBag(player, [item(ItemTypeId.SKIP_AD, 1)]))
  // The adverts fill day 3 (3 + 4 = 7) and day 4 (7 + 8 = 15). The third gets nothing, because no
  // day up to today is left.
  expect([await watch(), await watch(), await watch()]).toEqual([7, 15, undefined])
})

it('a new round begins when the player comes again, with the next card', async () => {
  const client = await server.logIn({ account: '2', utcOffset: 0 })
  const lastCard = ({ award }: Message<typeof cl2gs.sc_role_sign_data>) => unpackValues(award[6])[1001]
  expect(lastCard(find(client.inbox, cl2gs.sc_role_sign_data)!)).toBe(10000022)
  client.socket.close(1000)
  await client.closed
  // The player must be gone before the days pass. He returns on day 1 of a new round, not
  // somewhere in the middle of one.
  server.advance(12 * DAY)
  const again = await server.logIn({ account: '2', utcOffset: 0 })
  const round = find(again.inbox, cl2gs.sc_role_sign_data)!
  expect([round.signWeekDay, lastCard(round)]).toEqual([1, 10000021])
  expect(await nextDay(again, 6)).toEqual([7, 0])
  expect(await nextDay(again)).toEqual([1, 0])
})

it('lies on the right day of his clock for whoever travels after it', async () => {
  const abroad = await TestServer.start({ now: Date.parse('2024-05-02T20:00:00Z') / 1000 })
  const arrive = async (utcOffset: number) => {
    const client = await abroad.logIn({ utcOffset })
    const { role } = find(client.inbox, cl2gs.sc_update_role_values)!
    return { client, signed: unpackValues(role!.values)[UserPropIds.sign_award_time] * 1000 }
  }
  await sign((await arrive(0)).client, 1)
  // The next morning in Shanghai, where it was 04:00 when he signed.
  abroad.advance(6 * 3600)
  const { client, signed } = await arrive(480)
  // He signed at 04:00 on 3 May by Shanghai time, which would block the whole of that day. The
  // time told is therefore moved to the last second of 2 May, and day 2 can be signed: 1 + 2 = 3.
  expect([signed, await sign(client, 2)]).toEqual([Date.parse('2024-05-02T23:59:59+08:00'), 3])
  // The same day in Honolulu, which began after that.
  abroad.advance(10 * 3600)
  // The second sign fell at 16:00 on 2 May in Honolulu, where it is now 02:00 on 3 May. Here the
  // time is moved forward to the first second of today, so that the day counts as signed.
  expect((await arrive(-600)).signed).toBe(Date.parse('2024-05-03T00:00:00-10:00'))
  await abroad.close()
})

it('a card without a place is not signed for, and the client\'s clock passes midnight before the news of the day', async () => {
  const client = await server.logIn({ account: '3', utcOffset: 0 })
  for (let day = 1; day < 7; day++) {
    await sign(client, day)
    await nextDay(client)
  }
  // Tops the cards up to exactly 300, counting those he already owns, so that the card of day 7
  // finds no room.
  await server.edit(client.playerId, (player) => addToBag(player, [item(10000011, 300 - bagOf(player).getItemList(BagType.TYPE_CARD).length)]))
  expect(await sign(client, 7)).toBeUndefined()
  const news = await client.hear(() => server.advance(DAY))
  expect(news[0].id).toBe(common.sc_heart_beat_ping)
  expect(find(news, cl2gs.sc_role_sign_data)).toBeDefined()
})
