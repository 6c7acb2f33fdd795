/*
 * Logs a player in at the start of each week in which European clocks change, moves on to its last
 * day, and lets the real client data classes work out when week and month end. These ends are
 * compared with local midnights, and the server's own round counter must turn at the same second.
 * Every step advances the one shared server clock by the distance to its target, so the rows stand
 * in order of time.
 */
import { afterAll, expect, test } from 'vitest'
import { UserPropIds } from '../../common/account/UserConst'
import { setValues } from '../../server/features/playerValues'
import { weekRound } from '../../server/features/rounds'
import { enterGame } from '../support/login'
import { TestServer } from '../support/TestServer'

const seconds = (time: string) => Date.parse(time) / 1000
/** Central Europe puts its clocks forward on Sunday, 29 March 2026, and back on 25 October. */
const utcOffset = (time: number) => (time / 1000 < seconds('2026-03-29T01:00Z') || time / 1000 >= seconds('2026-10-25T01:00Z') ? 60 : 120)

const server = await TestServer.start()
afterAll(() => server.close())

// Times are first login, last day, end of week and end of the thirty days. Midnight to midnight,
// the first week has 167 hours and the second 169.
test.each([
  ['1', '2026-03-23T09:00+01:00', '2026-03-29T12:00+02:00', '2026-03-30T00:00+02:00', '2026-04-22T00:00+02:00'],
  ['2', '2026-10-19T09:00+02:00', '2026-10-25T12:00+01:00', '2026-10-26T00:00+01:00', '2026-11-18T00:00+01:00'],
])('a week in which the clocks change ends with its last day, for the client as for the server: player %s', async (account, first, last, weekEnd, monthEnd) => {
  server.advance(seconds(first) - server.now)
  const { playerId } = await server.logIn({ account, utcOffset: utcOffset(server.now * 1000) })
  await server.edit(playerId, (player) => setValues(player, { [UserPropIds.level]: 2 }))
  server.advance(seconds(last) - server.now)
  const client = await enterGame(server, { account }, { utcOffset })
  const { WeekTaskData } = await import('../../src/missions/WeekTaskData')
  const { CycleGfitData } = await import('../../src/shop/CycleGfitData')
  const [week, month] = [WeekTaskData.GetInstance(), CycleGfitData.GetInstance()]
  await client.until(() => week.getEndTime() && month.getEndTime(), 'the week and the month')
  expect([week.getEndTime(), month.getEndTime()]).toEqual([seconds(weekEnd), seconds(monthEnd)])
  expect([week.checkIsOpen(), week.getLoopTimeStr()]).toEqual([true, '1/3'])
  // One second before the end the server still counts round 1; the next second brings round 2.
  server.advance(seconds(weekEnd) - 1 - server.now)
  expect(await server.edit(playerId, (player) => weekRound(player).times)).toBe(1)
  server.advance(1)
  await client.until(() => week.getLoopTimeStr() === '2/3', 'the next week')
})
