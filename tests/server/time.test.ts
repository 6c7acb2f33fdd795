/*
 * Checks everything that time alone sets off: pings, energy, idle awards, online time and the new
 * day at each player's own midnight. Most tests move the clock with advance, which also lets the
 * server do what has fallen due, and then read the player's state through edit or the messages
 * sent. The first tests share one server, whose clock runs on from test to test, so they measure
 * from the current time instead of a fixed date. Tests that depend on a certain hour or on extra
 * features start their own server and close it at the end.
 */
import { afterAll, beforeAll, describe, expect, it, vi } from 'vitest'
import { UserPropIds } from '../../common/account/UserConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { StageType } from '../../common/stages/StageConst'
import { MsgDef } from '../../protocol/messages'
import { unpackValues } from '../../protocol/values'
import type { Feature } from '../../server/Feature'
import { features } from '../../server/features'
import { addToBag, bagOf, grantItems, payItems } from '../../server/features/bag'
import { getValue, onlineSeconds } from '../../server/features/playerValues'
import { MIDNIGHT } from '../support/days'
import { patience } from '../support/patience'
import { passStages } from '../support/stages/passStages'
import { find, TestServer, type TestClient } from '../support/TestServer'

const { cl2gs, common } = MsgDef

let server: TestServer
beforeAll(async () => {
  server = await TestServer.start({ now: MIDNIGHT - 3600 })
})
afterAll(() => server.close())

/**
 * Gives the energy and the seconds until the next point. The stored time is 0 when nothing is
 * recovering, and the && keeps that 0 instead of subtracting the present from it.
 */
const energyOf = ({ playerId }: TestClient) => server.edit(playerId, (player) => ({
  energy: bagOf(player).getItemCount(ItemTypeId.ENERGY),
  next: getValue(player, UserPropIds.energy_recover_time) && getValue(player, UserPropIds.energy_recover_time) - player.now,
}))

describe('what happens by itself', () => {
  it('pings every thirty seconds', async () => {
    const client = await server.logIn({ account: '1' })
    await client.next(common.sc_heart_beat_ping)
    // Stops one second short, so that a ping sent too early would carry another time than the one
    // expected below.
    server.advance(29)
    server.advance(1)
    expect((await client.next(common.sc_heart_beat_ping)).time1).toBe(server.now)
    expect(client.inbox.filter(({ id }) => id === common.sc_heart_beat_ping)).toEqual([])
  })

  it('pings at once who asks whether his line still holds, and not who answers a ping', async () => {
    const client = await server.logIn({ account: '9' })
    await client.next(common.sc_heart_beat_ping)
    const pings = async (time?: number) => {
      // A message without a time is a question and gets a ping at once. One with a time is itself
      // the answer to a ping; replying to it would keep both sides answering for ever.
      const answers = await client.ask(common.cs_heart_beat_pone, { time })
      return answers.map(({ message }) => message)
    }
    expect(await pings()).toEqual([{ time1: server.now, time2: server.now }])
    expect(await pings(server.now)).toEqual([])
  })

  it('gives up a client that has not answered for ninety seconds, so that it may come back', async () => {
    const silent = await server.logIn({ account: '8' })
    const start = performance.now()
    // Silence is measured with performance.now, not with the game clock, so advancing by hours
    // elsewhere does not cut anybody off. advance(0) runs the checks without moving the game's
    // time.
    const clock = vi.spyOn(performance, 'now').mockReturnValue(start + 89_000)
    server.advance(0)
    expect(silent.socket.readyState).toBe(silent.socket.OPEN)
    clock.mockReturnValue(start + 91_000)
    server.advance(0)
    clock.mockRestore()
    expect(await silent.closed).toBe(1011)
  })

  it('stores no more energy than its limit', async () => {
    const client = await server.logIn({ account: '9' })
    await server.edit(client.playerId, (player) => addToBag(player, [item(ItemTypeId.ENERGY, 24_000)]))
    expect(await energyOf(client)).toEqual({ energy: 24_030, next: 0 })
    await server.edit(client.playerId, (player) => addToBag(player, [item(ItemTypeId.ENERGY, 24_000)]))
    // The sum would be 48,030, but the store ends at 24,200. Above thirty no point is recovering,
    // hence the 0.
    expect(await energyOf(client)).toEqual({ energy: 24_200, next: 0 })
  })

  it('gives energy back point by point up to thirty, also while the player is away', async () => {
    const client = await server.logIn({ account: '2' })
    expect(await energyOf(client)).toEqual({ energy: 30, next: 0 })
    await server.edit(client.playerId, (player) => payItems(player, [item(ItemTypeId.ENERGY, 10)]))
    server.advance(100)
    await server.edit(client.playerId, (player) => payItems(player, [item(ItemTypeId.ENERGY, 2)]))
    // Paying 10 starts a recovery of 300 seconds. Paying 2 more after 100 seconds must not restart
    // it, so 200 are left.
    expect(await energyOf(client)).toEqual({ energy: 18, next: 200 })

    expect(find(await client.hear(() => server.advance(200)), cl2gs.sc_update_bag_item_values)).toBeDefined()
    expect(await energyOf(client)).toEqual({ energy: 19, next: 300 })

    client.socket.close(1000)
    await client.closed
    server.advance(650)
    const back = await server.logIn({ account: '2' })
    // In 650 seconds away two points came back, at 300 and 600, and 50 seconds of the third have
    // passed: 19 + 2 = 21, with 250 to go.
    expect(await energyOf(back)).toEqual({ energy: 21, next: 250 })
    server.advance(86_400)
    // The nine missing points need 250 + 8 * 300 = 2650 seconds. A whole day is far more, yet it
    // stops at thirty.
    expect(await energyOf(back)).toEqual({ energy: 30, next: 0 })
  })

  it('turns experience into levels and keeps the rest', async () => {
    const { playerId } = await server.logIn({ account: '3' })
    await server.edit(playerId, (player) => grantItems(player, [item(ItemTypeId.EXP, 4)]))
    expect(await server.edit(playerId, (player) => getValue(player, UserPropIds.level))).toBe(1)
    // Together with the 4 from before this makes 97: 5 for level 2, 38 for level 3, and 54 left
    // over. One grant can cross several levels.
    await server.edit(playerId, (player) => grantItems(player, [item(ItemTypeId.EXP, 1 + 38 + 54)]))
    const [level, rest] = await server.edit(playerId, (player) => [getValue(player, UserPropIds.level), bagOf(player).getItemCount(ItemTypeId.EXP)])
    expect([level, rest]).toEqual([3, 54])
  })
})

describe('a clock that was ahead', () => {
  it('takes no time from anybody when it is set right by hours, and tells him', async () => {
    const client = await server.logIn({ account: '40' })
    // Spending all energy starts its recovery, and passing stages starts the idle awards, so both
    // have a running time when the clock jumps back.
    await server.edit(client.playerId, (player) => {
      payItems(player, [item(ItemTypeId.ENERGY, 30)])
      passStages(player, 3)
    })
    server.advance(2 * 3600 + 100)
    // Empties the inbox, so that the messages read below can only come from the jump.
    await client.takeAll()
    server.advance(-8 * 3600)
    const values = async () => unpackValues((await client.next(cl2gs.sc_update_role_values)).role!.values)
    expect((await client.next(common.sc_heart_beat_ping)).time1).toBe(server.now)
    // What he has been online is kept as a sum, and counting starts again from the corrected time.
    expect(await values()).toEqual({ [UserPropIds.online_time]: server.now, [UserPropIds.total_online_time]: 2 * 3600 + 100 })
    // The two full hours of idle time are kept by moving their start to two hours before the new
    // present.
    expect((await client.next(cl2gs.sc_hang_up_data)).hangUpTime).toBe(server.now - 2 * 3600)
    // 7300 seconds hold 24 points and a third of the next. The wait starts again at a full 300
    // seconds, instead of lasting until the old time comes round eight hours later.
    expect(await values()).toEqual({ [UserPropIds.energy_recover_time]: server.now + 300 })
    expect(await server.edit(client.playerId, onlineSeconds)).toBe(2 * 3600 + 100)
    // The third hour of idle awards takes no longer than any other.
    server.advance(3600)
    expect((await client.next(cl2gs.sc_hang_up_data)).items).not.toEqual([])
  })

  /** How many days it brings when it is set right, and at each midnight from then on. */
  it.each([
    ['10 seconds', 10, [0, 1, 1]],
    // He has had tomorrow already.
    ['20 hours', 20 * 3600, [0, 0, 1]],
    ['two days', 2 * 86_400, [1, 1, 1]],
    ['40 days', 40 * 86_400, [1, 1, 1]],
  ])('by %s brings no day twice and lets none stand still', async (_name, lead, wanted) => {
    let days = 0
    const early = await TestServer.start({ now: MIDNIGHT - 12 * 3600 + lead, features: [...features, { name: 'days', newDay: () => void days++ }] })
    await early.logIn({ account: '1', utcOffset: 480 })
    const brought = [-lead, 12 * 3600, 86_400].map((seconds) => {
      // Reset before each step, which also discards the day that the login may have brought.
      days = 0
      early.advance(seconds)
      return days
    })
    expect(brought).toEqual(wanted)
    await early.close()
  })
})

describe('the player\'s own midnight', () => {
  it('fills the tickets up once, at the midnight of his own clock', async () => {
    const early = await TestServer.start({ now: MIDNIGHT - 10 })
    const tickets = ({ playerId }: TestClient) => early.amountOf(playerId, ItemTypeId.MAZE_TICKET)
    const home = await early.logIn({ account: '1', utcOffset: 480 })
    const abroad = await early.logIn({ account: '2', utcOffset: 0 })
    for (const { playerId } of [home, abroad]) await early.edit(playerId, (player) => payItems(player, [item(ItemTypeId.MAZE_TICKET, 2)]))
    early.advance(9)
    // Both have spent their tickets, and a second before midnight nothing has come back yet.
    expect([await tickets(home), await tickets(abroad)]).toEqual([0, 0])
    early.advance(1)
    // MIDNIGHT is midnight at +08:00, so only the first player has his new day. The other's comes
    // eight hours later.
    expect([await tickets(home), await tickets(abroad)]).toEqual([2, 0])

    // A clock that is set back and forth brings no second day.
    for (const utcOffset of [-600, 480]) {
      const again = await early.logIn({ account: '1', utcOffset })
      // Spends one ticket at each of the two logins. Had either brought a new day, the tickets
      // would have been filled up and some would remain at the end.
      await early.edit(again.playerId, (player) => payItems(player, [item(ItemTypeId.MAZE_TICKET, 1)]))
    }
    const last = await early.logIn({ account: '1', utcOffset: 480 })
    expect(await tickets(last)).toBe(0)
    // One that is set forward brings the next day at once, and not again at the midnight of before.
    const ahead = await early.logIn({ account: '2', utcOffset: 480 })
    expect(await tickets(ahead)).toBe(2)
    await early.edit(ahead.playerId, (player) => payItems(player, [item(ItemTypeId.MAZE_TICKET, 2)]))
    early.advance(8 * 3600)
    expect(await tickets(await early.logIn({ account: '2', utcOffset: 0 }))).toBe(0)
    await early.close()
  })

  it('shows whoever sets his clock back the stages of yesterday again, and not their fights', async () => {
    const sunday = await TestServer.start({ now: Date.parse('2026-11-15T12:00+08:00') / 1000 })
    const fight = async (utcOffset: number) => {
      const client = await sunday.logIn({ utcOffset })
      await sunday.change(client, (player) => passStages(player, 4))
      const codes: (number | undefined)[] = []
      for (let times = 0; times < 3; times++) {
        const answers = await client.ask(cl2gs.cs_start_fight, { stageType: StageType.Sunny, stageID: 1 })
        codes.push(find(answers, cl2gs.sc_start_fight_result)?.returnCode)
      }
      return codes
    }
    // The stage allows two fights on Sunday, and the third is refused with 1.
    expect(await fight(480)).toEqual([0, 0, 1])
    sunday.advance(20 * 3600)
    // It is now Monday 08:00 at +08:00, but still Sunday 13:00 at -11:00. Going back there must
    // not give him two more fights.
    expect([await fight(480), await fight(-660)]).toEqual([[1, 1, 1], [1, 1, 1]])
    await sunday.close()
  })

  it.each([
    // Central Europe puts its clocks forward on 29 March 2026, and back on 25 October.
    ['2026-03-28T00:30+01:00', 60, '2026-03-30T00:30+02:00', 120, '2026-03-30T00:00+02:00'],
    ['2026-10-24T23:30+02:00', 120, '2026-10-25T23:30+01:00', 60, '2026-10-25T00:00+01:00'],
    // At these hours it is always another day where he comes from: he has moved west, and east.
    ['2026-11-10T20:00+08:00', 480, '2026-11-12T20:00+01:00', 60, '2026-11-12T00:00+01:00'],
    ['2026-11-10T20:00+01:00', 60, '2026-11-12T06:00+08:00', 480, '2026-11-12T00:00+08:00'],
  ])('follows his clock, at whatever hour he plays: %s', async (first, before, next, after, midnight) => {
    const seconds = (time: string) => Date.parse(time) / 1000
    const home = await TestServer.start({ now: seconds(first) })
    const client = await home.logIn({ utcOffset: before })
    client.socket.close(1000)
    await client.closed
    // Jumps straight to the second login while he is away, so the day has to be worked out from
    // the new offset alone and not by adding 24 hours to the old midnight.
    home.advance(seconds(next) - home.now)
    const { playerId } = await home.logIn({ utcOffset: after })
    expect(await home.edit(playerId, (player) => player.midnight)).toBe(seconds(midnight))
    await home.close()
  })

  it('lets others in while everybody gets his new day, and gives it once', async () => {
    let now = MIDNIGHT - 10
    const days: number[] = []
    const slow: Feature = {
      name: 'slow',
      newDay(player) {
        days.push(player.id)
        const start = performance.now()
        // Blocks the thread for 25 milliseconds, so that four new days in one go would be seen as
        // a single long pause.
        while (performance.now() < start + 25);
      },
    }
    const busy = await TestServer.start({ clock: () => now, features: [...features, slow] })
    const ids: number[] = []
    for (const account of ['1', '2', '3', '4']) ids.push((await busy.logIn({ account, utcOffset: 480 })).playerId)
    // Logging in can bring a day as well, and only those from midnight on are to be counted.
    days.length = 0
    // Nothing calls advance here: the server has to notice by itself that its clock has passed
    // midnight.
    now = MIDNIGHT
    await vi.waitFor(() => expect(days.length).toBeGreaterThan(0), { timeout: patience(), interval: 1 })
    // Polling every millisecond gets a turn between two players only if the server lets go of the
    // thread after each. All four at once would fail here.
    expect(days.length).toBeLessThan(4)
    // Who wants something before his turn has his day first.
    expect(await busy.edit(ids[3], () => days.includes(ids[3]))).toBe(true)
    await vi.waitFor(() => expect(days).toHaveLength(4), { timeout: patience() })
    // Runs the checks once more, which would show a day that is given a second time.
    busy.advance(0)
    expect(days.toSorted()).toEqual(ids)
    await busy.close()
  })

  it('counts the time online since then', async () => {
    const start = MIDNIGHT - 600
    const early = await TestServer.start({ now: start })
    const client = await early.logIn({ account: '1', utcOffset: 480 })
    // The client adds the time since then to what the server has counted.
    const { role } = find(await client.hear(() => early.advance(600 + 120)), cl2gs.sc_update_role_values)!
    // Ten minutes before midnight and two after it have passed. Those before belong to yesterday,
    // so the sum is 0 and counting starts at midnight.
    expect(unpackValues(role!.values)).toEqual({ [UserPropIds.online_time]: MIDNIGHT, [UserPropIds.total_online_time]: 0 })
    client.socket.close(1000)
    await client.closed
    const { playerId } = await early.logIn({ account: '1', utcOffset: 480 })
    // Leaving adds the two minutes since midnight to the sum, and the next login finds them there.
    expect(await early.edit(playerId, (player) => getValue(player, UserPropIds.total_online_time))).toBe(120)
    await early.close()
  })

  it('adds the time online up every five minutes, so that a server that is killed forgets little', async () => {
    const player = await server.logIn({ account: '30' })
    const total = () => server.edit(player.playerId, (state) => getValue(state, UserPropIds.total_online_time))
    server.advance(299)
    // Reads the stored sum, which does not move until the five minutes are full. onlineSeconds,
    // used at the end, also counts the time since the last sum.
    expect(await total()).toBe(0)
    server.advance(1)
    expect(await total()).toBe(300)
    server.advance(700)
    player.socket.close(1000)
    await player.closed
    // While he is away nothing is counted.
    server.advance(3600)
    // 300 + 700 up to the moment he left. The hour after that adds nothing.
    expect(await total()).toBe(1000)
    const { playerId } = await server.logIn({ account: '30' })
    expect(await server.edit(playerId, onlineSeconds)).toBe(1000)
  })
})
