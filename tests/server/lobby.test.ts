/*
 * Plays the ranking boards, the online awards and the idle rewards on one server whose clock is
 * moved with `advance` and whose random numbers are all 0. The clock runs on from test to test, so
 * times are reckoned from `server.now` or as intervals, and the tests log in with accounts of
 * their own. What a player was really given is read from his bag through `counts`, not taken from
 * the answer.
 */
import { afterAll, expect, test, vi } from 'vitest'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { IdleAwardType, TakeIdleAwardType } from '../../common/lobby/IdleAwardConst'
import { RankType } from '../../common/lobby/RankConst'
import { MsgDef } from '../../protocol/messages'
import { bagOf } from '../../server/features/bag'
import { leadersOf, placeOf, rankTables, writeRank } from '../../server/features/rankTable'
import { openDatabase } from '../../server/openDatabase'
import { passStages } from '../support/stages/passStages'
import { find, findAll, type TestClient, TestServer } from '../support/TestServer'

const { cl2gs } = MsgDef
const DAY = 86400
/**
 * The start is a multiple of 86,400, so the first test begins exactly at midnight UTC and its ten
 * seconds stay within one day.
 */
const server = await TestServer.start({ now: 1_700_006_400, random: () => 0 })
afterAll(() => server.close())

const counts = (client: TestClient, ...types: number[]) => server.edit(client.playerId, (player) => types.map((type) => bagOf(player).getItemCount(type)))

test('boards order players of one game server by score, then by who was first; each box pays once a day for the place at midnight', async () => {
  const [late, early, other] = [
    await server.logIn({ account: '1', server: 1 }),
    await server.logIn({ account: '2', server: 1 }),
    await server.logIn({ account: '3', server: 2 }),
  ]
  await server.edit(early.playerId, (player) => passStages(player, 5))
  server.advance(10)
  await server.edit(late.playerId, (player) => passStages(player, 5))
  // He has the highest score but plays on server 2; if the boards were mixed, he would lead the
  // one asked for below.
  await server.edit(other.playerId, (player) => passStages(player, 9))
  const ask = async (client: TestClient, topVersion = 0) => {
    client.send(cl2gs.cs_request_top_data, { topType: RankType.MainStage, topVersion })
    return client.next(cl2gs.sc_send_top_data)
  }
  const board = await ask(late)
  expect(board).toMatchObject({ selfOrder: 2, awardOrder: 0 })
  expect(board.topDatas.map(({ id, mainStageID, cards }) => [id, mainStageID, cards.length])).toEqual([[early.playerId, 5, 5], [late.playerId, 5, 5]])
  // Who already has the current version gets no answer at all, so an unchanged board is not sent
  // again.
  expect(await late.ask(cl2gs.cs_request_top_data, { topType: RankType.MainStage, topVersion: board.topVersion })).toEqual([])

  server.advance(DAY)
  const before = await counts(late, ItemTypeId.DIAMOND, ItemTypeId.COIN)
  // Four requests bring one payment of 80 diamonds: the repeated one, the other board and the
  // unknown number 9 add nothing. The board asked for after them is answered in its turn, so all
  // four have been handled when the bag is counted.
  for (const topType of [RankType.MainStage, RankType.MainStage, RankType.WorldBoss, 9]) late.send(cl2gs.cs_request_role_top_award, { topType })
  await late.next(cl2gs.sc_request_role_top_award_ret)
  late.send(cl2gs.cs_request_top_data, { topType: RankType.MainStage, topVersion: 0 })
  expect((await late.next(cl2gs.sc_send_top_data)).awardOrder).toBe(2)
  expect(await counts(late, ItemTypeId.DIAMOND, ItemTypeId.COIN)).toEqual([before[0] + 80, before[1]])
})

test('the boards read no more of their table than they show', async () => {
  const client = await server.logIn({ account: '4', server: 1 })
  const queries = await server.edit(client.playerId, (player) => {
    // The spy notes the statements as the real functions run them, so the plans below belong to
    // the queries in use and not to copies kept here.
    const sql = vi.spyOn(player.store, 'sql')
    writeRank(player, RankType.Level, 2, 1, 101, [])
    expect([placeOf(player, RankType.Level), leadersOf(player, RankType.Level, 50).length]).not.toContain(0)
    return sql.mock.calls.map(([text]) => text).filter((text) => text.startsWith('SELECT'))
  })
  const { database } = openDatabase(':memory:')
  database.exec(`CREATE TABLE players (id INTEGER PRIMARY KEY, name TEXT); ${rankTables}`)
  // SQLite describes a lookup through an index or key as SEARCH ... USING. A SCAN of the whole
  // table or a temporary B-tree for sorting reads otherwise and fails the match. The check of the
  // count keeps the loop from passing with nothing in it.
  const plans = queries.flatMap((text) => database.prepare(`EXPLAIN QUERY PLAN ${text}`).all() as { detail: string }[])
  expect(plans.length).toBeGreaterThan(4)
  for (const { detail } of plans) expect(detail).toMatch(/^SEARCH .* USING /)
})

test('online awards come one by one when their time is reached, and begin anew at midnight', async () => {
  const client = await server.logIn({ account: '5' })
  const take = async () => find(await client.ask(cl2gs.cs_role_get_online_award), cl2gs.sc_role_get_online_award_ret)?.awardIndex
  expect(await take()).toBeUndefined()
  server.advance(900)
  expect([await take(), await take(), await take()]).toEqual([1, 2, undefined])
  // Lands five seconds after the next midnight: with 910 seconds of the day gone it advances by
  // 86400 - 910 + 5 = 85495. The 900 seconds that earned two awards before count no longer.
  server.advance(DAY - (server.now % DAY) + 5)
  expect(await take()).toBeUndefined()
  server.advance(300)
  expect(await take()).toBe(1)
})

test('idle rewards grow by the hour up to eight, are given as shown, and the begun hour goes on', async () => {
  const client = await server.logIn({ account: '6' })
  const { normal, quick } = IdleAwardType
  const ask = async (hangUpType = 0, costType = 0) => {
    const answers = await client.ask(cl2gs.cs_hang_up_award, { hangUpType, costType })
    // The last record of the kind asked for is the one that tells how things stand after the take.
    return findAll(answers, cl2gs.sc_hang_up_data).findLast((record) => record.hangUpType === hangUpType)
  }
  await server.edit(client.playerId, (player) => passStages(player, 2))
  const start = server.now
  // Two hours and ten minutes pay for two full hours, 2 * 120 = 240 coins. The time moves on to
  // start + 7200 and not to now, so the ten minutes count towards the next hour.
  server.advance(3600 * 2 + 600)
  const [coins] = await counts(client, ItemTypeId.COIN)
  expect(await ask(normal)).toMatchObject({ hangUpTime: start + 7200, items: [] })
  expect(await counts(client, ItemTypeId.COIN)).toEqual([coins! + 240])
  // Nothing is there yet, and no quick take comes without its price: he hears how things stand.
  expect([await ask(normal), await ask(quick), await ask(quick, TakeIdleAwardType.ad)]).toMatchObject([{ items: [] }, { diamondTimes: 0 }, { diamondTimes: 0 }])
  expect(await counts(client, ItemTypeId.COIN)).toEqual([coins! + 240])

  // Thirty hours are cut to eight, which gives 8 * 120 = 960 coins. The quick take for diamonds
  // then adds four hours' worth, 480, hence the twelve in the last sum.
  server.advance(3600 * 30)
  await ask(normal)
  expect(await counts(client, ItemTypeId.COIN)).toEqual([coins! + 240 + 8 * 120])
  expect(await ask(quick, TakeIdleAwardType.diamond)).toMatchObject({ diamondTimes: 1 })
  expect(await counts(client, ItemTypeId.DIAMOND, ItemTypeId.COIN)).toEqual([20, coins! + 240 + 12 * 120])
})
