/*
 * Follows one player with a month card through time zones and checks on which visits the card
 * pays. Each visit logs in with another offset from UTC, compares what the phone would offer with
 * what the server pays, and leaves the payment behind for the next visit. The order of the visits
 * and of the clock's steps is therefore part of the test.
 */
import { afterAll, expect, test } from 'vitest'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { MsgDef } from '../../protocol/messages'
import { usePlatform } from '../../src/engine/platform'
import { GameUtils } from '../../src/framework/GameUtils'
import { find, TestServer } from '../support/TestServer'

const { cl2gs } = MsgDef
const HOUR = 3600
const itemIndex = 10016

const server = await TestServer.start({ now: Date.parse('2026-11-10T10:30Z') / 1000 })
afterAll(() => server.close())

/** Whether the phone of a traveller offers today's award of his month card, and whether he gets it. */
async function visit(hoursAhead: number): Promise<boolean[]> {
  // Offsets are in minutes, and the phone's platform and the login get the same one.
  const utcOffset = hoursAhead * 60
  usePlatform({ utcOffset: () => utcOffset })
  const client = await server.logIn({ utcOffset })
  const card = find(client.inbox, cl2gs.sc_all_month_card_data)!.monthCardData.find((card) => card.itemIndex === itemIndex)!
  const isOffered = !GameUtils.checkIsTheSameDay(card.awardTime, server.now)
  const before = await server.amountOf(client.playerId, ItemTypeId.COIN)
  // The gift is asked for even when it is not offered, so a refusal by the server is tested as
  // well.
  await client.ask(cl2gs.cs_take_month_card_gift, { itemIndex })
  return [isOffered, await server.amountOf(client.playerId, ItemTypeId.COIN) > before]
}

test('a month card pays where the phone says so: at once where the next day has begun, and no day twice', async () => {
  await (await server.logIn()).ask(cl2gs.cs_diamond_store_buy_item, { itemIndex })
  const [paid, nothing] = [[true, true], [false, false]]
  // At 10:30 UTC on 10 November it is already 00:30 on the 11th at +14 and still 22:30 on the 9th
  // at -12, yet only the first visit is paid.
  expect([await visit(0), await visit(14), await visit(-12), await visit(14)]).toEqual([paid, nothing, nothing, nothing])
  // Half past midnight in Shanghai.
  server.advance(6 * HOUR)
  expect([await visit(8), await visit(-12), await visit(14), await visit(0)]).toEqual([paid, nothing, nothing, nothing])
  server.advance(24 * HOUR)
  // It is 16:30 on the 11th at UTC, a date already paid for at +8, where the 12th has now begun.
  expect([await visit(0), await visit(8), await visit(-12)]).toEqual([nothing, paid, nothing])
})
