/*
 * Covers the missions of the first seven days: when they begin and end, how their awards and
 * points are taken, and how the days are counted for players who change their UTC offset. The
 * server and its clock are shared and the clock moves forward, so the tests depend on their order,
 * while each player has an account of his own. Some tests set only the client's idea of the time,
 * others advance the server.
 */
import { afterAll, expect, test } from 'vitest'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { doDailyMissions } from '../support/dailyMissions'
import { MIDNIGHT } from '../support/days'
import { enterGame, findPlayerId } from '../support/login'
import { playOn } from '../support/playOn'
import { TestServer } from '../support/TestServer'

const DAY = 86_400
const server = await TestServer.start({ now: MIDNIGHT - 60 })
afterAll(() => server.close())

test('the first seven days begin at the first login and end at a midnight', async () => {
  const client = await enterGame(server, { account: '1' }, { utcOffset: 480 })
  const { SevenTaskData } = await import('../../src/missions/SevenTaskData')
  const { HeartBeat } = await import('../../src/net/HeartBeat')
  const seven = SevenTaskData.GetInstance()
  // Sets the time on the client alone; the server stays in the minute before midnight.
  const at = (time: number) => {
    HeartBeat.GetInstance().serverTime = time
    return [seven.getCurDay(), seven.checkIsOpen()]
  }
  // The minute before midnight already counts as day 1, so six more days complete the seven. At
  // the last moment itself the day reads 8 and the missions are still open; one second later they
  // are closed.
  const end = MIDNIGHT + 6 * DAY
  expect([at(MIDNIGHT - 1), at(MIDNIGHT), at(end - 1), at(end), at(end + 1)]).toEqual([[1, true], [2, true], [7, true], [8, true], [8, false]])
  expect(client.screen('HallUI')).not.toBeNull()
})

test('each day\'s missions bring points, also late; those of the days to come wait', async () => {
  const client = await enterGame(server, { account: '2' }, { utcOffset: 480 })
  const playerId = await findPlayerId()
  await server.edit(playerId, (player) => player.tell('boxesOpened', { boxLevel: 1, count: 20 }))
  await client.until(() => client.find('btnSevenTask'))
  client.tap('btnSevenTask')
  await client.until(() => client.find('领取'))
  client.run(0.5)
  client.tap('第2天')
  // A day to come shows when it opens, and the missions of day 1 stay in view for the claim below.
  expect(client.find('第2天开启')).not.toBeNull()
  const keys = () => server.amountOf(playerId, ItemTypeId.KEY_03)
  client.tap('领取')
  await client.until(() => client.screen('RewardUI'))
  // Its points are counted when they arrive.
  expect([client.read('total'), await keys()]).toEqual(['0', 1])
  client.run(0.5)
  client.tap('btn_close')
  client.run(2)
  expect(client.read('total')).toBe('25')

  // Midnight passes while he looks.
  server.advance(120)
  // The tab is tapped again on each try, because it does not open before the client has heard of
  // the new day.
  await client.until(() => (client.tap('第2天'), client.find('领取')))
  client.run(0.5)
  client.tap('领取')
  await client.until(() => client.screen('RewardUI'))
  expect(await keys()).toBe(2)
})

test('quick taps take one award after the other, and one too many leads nowhere', async () => {
  const client = await enterGame(server, { account: '3' }, { utcOffset: 480 })
  await server.edit(await findPlayerId(), doDailyMissions)
  await playOn(client, 1)
  client.tap('btnSevenTask')
  await playOn(client, 1)
  const awards = () => client.texts().filter((text) => text === '领取').length
  // With 4 awards there are 9 taps up to the check: the odd ones up to the seventh take an award,
  // the even ones close its reward, and the ninth finds nothing left. The tenth, after a pause,
  // closes the screen.
  const before = awards()
  client.hurriedTap([...client.get('SevenTaskUI').walk()].find(({ name }) => name === 'btn_ok')!)
  // Every second tap closes what celebrates an award.
  for (let taps = 2 * before; taps > 0; taps--) {
    await playOn(client, 0.5)
    client.tapAgain()
  }
  await playOn(client, 1)
  expect([before, awards(), client.screen('SevenTaskUI') !== null]).toEqual([4, 0, true])
  client.tapAgain()
  await playOn(client, 1)
  expect(client.screen('SevenTaskUI')).toBeNull()
})

const seconds = (time: string) => Date.parse(time) / 1000
const shanghai = () => 480
/** The clocks go back on 25 October 2026. */
const berlin = (time: number) => (time / 1000 < seconds('2026-10-25T01:00Z') ? 120 : 60)

test.each([
  ['for whoever began in the hour after midnight, before the clocks went back', '4', berlin, '2026-10-19T00:30+02:00', berlin, '2026-10-25T12:00+01:00'],
  ['for whoever has moved west', '5', shanghai, '2026-11-10T01:00+08:00', berlin, '2026-11-16T12:00+01:00'],
  ['for whoever has moved east', '6', berlin, '2026-12-10T20:00+01:00', shanghai, '2026-12-16T12:00+08:00'],
])('the seventh day has its missions and is the last one, also %s', async (_who, account, home, first, abroad, last) => {
  // Each row begins after the one before has ended, so the shared clock moves forward from row to
  // row.
  server.advance(seconds(first) - server.now)
  // This login fixes the first day by the offset at home. The offset functions expect
  // milliseconds, the server counts seconds.
  await server.logIn({ account, utcOffset: home(server.now * 1000) })
  server.advance(seconds(last) - server.now)
  const client = await enterGame(server, { account }, { utcOffset: abroad })
  const { SevenTaskData } = await import('../../src/missions/SevenTaskData')
  const seven = SevenTaskData.GetInstance()
  await playOn(client, 1)
  // Each row ends at noon by the new offset, so half a day is left. The date at home counts as the
  // first: 01:00 on 10 November in Shanghai is still 9 November in Berlin, yet 16 November is day
  // 7 there.
  expect([seven.getCurDay(), seven.getDataList(7).length, seven.getEndTime() - server.now]).toEqual([7, 10, DAY / 2])
})
