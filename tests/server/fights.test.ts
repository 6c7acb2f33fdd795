/*
 * Checks the rules of fights: what a start costs, which ends are believed, what is rewarded and
 * how often. The client only reports, so the server compares a report with the fight that was
 * started, with the formation and with the time that has passed. The clock stands still unless a
 * test advances it, and a listener keeps the last fight as the other features hear of it. Each
 * test has a new account on the shared server.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest'
import { UserPropIds } from '../../common/account/UserConst'
import { BagItemIdx, BagType } from '../../common/inventory/BagConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { FightResult, StageType } from '../../common/stages/StageConst'
import { MsgDef, type MessageDraft } from '../../protocol/messages'
import { unpackValues } from '../../protocol/values'
import type { EndedFight } from '../../server/events'
import type { Feature } from '../../server/Feature'
import { features } from '../../server/features'
import { bagOf, grantItems, payItems } from '../../server/features/bag'
import { getFormation } from '../../server/features/formation'
import { mailsOf } from '../../server/features/mailbox'
import { getValue, setValues } from '../../server/features/playerValues'
import { findStage, reachDay } from '../../server/features/stageProgress'
import type { Player } from '../../server/Player'
import { WEDNESDAY } from '../support/days'
import { passStages } from '../support/stages/passStages'
import { find, TestServer, type Received, type TestClient } from '../support/TestServer'

const { cl2gs } = MsgDef
const { ENERGY, COIN, DIAMOND } = ItemTypeId
const { Main, Boss, Coin, Sunny, Maze, Tower } = StageType
const { WIN, FAIL } = FightResult
const DAY = 86_400
/** Enough for every day of the first stage. */
const FIGHT = 60

let lastFight: EndedFight | undefined
const listener: Feature = { name: 'listener', hears: { fightEnded: (_player, end) => void (lastFight = end) } }

let server: TestServer
let client: TestClient
let account = 0
beforeAll(async () => {
  // A fixed weekday, so that what depends on the calendar is the same in each run.
  server = await TestServer.start({ now: WEDNESDAY, features: [...features, listener] })
})
afterAll(() => server.close())
beforeEach(async () => {
  client = await server.logIn({ account: String(++account) })
})

const change = <Result>(work: (player: Player) => Result) => server.change(client, work)
const amountOf = (typeId: number) => server.amountOf(client.playerId, typeId)
/**
 * Passes the stages before the given one, which is then open but not passed: for 3 these are the
 * first two.
 */
const unlock = (type: number, stage: number) => change((player) => passStages(player, stage - 1, type))

const start = async (stageType: number, stageID: number) => find(await client.ask(cl2gs.cs_start_fight, { stageType, stageID }), cl2gs.sc_start_fight_result)
/**
 * A believable victory on the last day of the first stage. Tests change just the part that they
 * are about.
 */
const endOf = (changes: MessageDraft<typeof cl2gs.cs_end_fight> = {}) => {
  return { stageType: Main, stageID: 1, stageDay: 10, result: WIN, killCount: 300, roleDamage: [], ...changes }
}
const end = async (changes?: MessageDraft<typeof cl2gs.cs_end_fight>) => find(await client.ask(cl2gs.cs_end_fight, endOf(changes)), cl2gs.sc_end_fight_result)

describe('a fight', () => {
  it('is paid when it begins, and opened before it is answered', async () => {
    const answers = await client.ask(cl2gs.cs_start_fight, { stageType: Main, stageID: 1 })
    const { sc_update_role_values, sc_update_bag_item_values, sc_fight_data, sc_start_fight_result } = cl2gs
    // The order matters to the client: the price and the opened stage have to be known before the
    // answer lets the fight begin.
    expect(answers.map(({ id }) => id).slice(0, 4)).toEqual([sc_update_role_values, sc_update_bag_item_values, sc_fight_data, sc_start_fight_result])
    expect(unpackValues(find(answers, sc_update_role_values)!.role!.values)).toMatchObject({ [UserPropIds.stage_type]: Main, [UserPropIds.stage_id]: 1 })
    expect(await amountOf(ENERGY)).toBe(25)
  })

  it('is rewarded once, however often its end is told, and opens the next stage', async () => {
    await start(Main, 1)
    server.advance(FIGHT)
    const [coins, panda] = [await amountOf(COIN), await server.edit(client.playerId, (player) => getFormation(player)[1])]
    // This end and the next are sent without waiting between them, and just one may pay. The
    // damage is more than 32 bits can hold and must still be accepted.
    client.send(cl2gs.cs_end_fight, endOf({ roleDamage: [{ itemID: panda, damage: 5e9 }] }))
    expect(await end()).toMatchObject({ returnCode: 0, stageType: Main, stageID: 1 })
    expect(await amountOf(COIN)).toBe(coins + 500)
    expect((await start(Main, 2))?.returnCode).toBe(0)
    // The last fight was another one now.
    expect((await end())?.returnCode).not.toBe(0)
    expect(await amountOf(COIN)).toBe(coins + 500)
  })

  it('outlives the connection', async () => {
    await start(Main, 1)
    server.advance(FIGHT)
    await client.ask(cl2gs.cs_one_wave_end, { stageType: Main, stageID: 1, wave: 4 })
    // Cuts the connection without a farewell, as a lost network does. The same account number
    // below brings back the same player.
    client.socket.terminate()
    client = await server.logIn({ account: String(account) })
    expect(find(client.inbox, cl2gs.sc_all_fight_data)?.stageData[0]?.stageData).toEqual([{ stageID: 1, stageDay: 4, dayGift: [] }])
    // The reported day 4 was kept, and the fight can still be ended on the new connection. A loss
    // on day 6 pays 100 coins.
    expect(await end({ result: FAIL, stageDay: 6 })).toMatchObject({ returnCode: 0 })
    expect(await amountOf(COIN)).toBe(15_100)
  })

  it('does not begin where the player may not fight', async () => {
    await unlock(Tower, 3)
    // Stages not yet open, numbers that no stage has, and kinds closed to him. The tower's second
    // stage is refused because it is passed already: there only the next one may be fought.
    const refused = [[Main, 2], [Main, 0], [Main, -1], [Boss, 1], [Coin, 1], [Sunny, 2], [Maze, 1], [Tower, 2], [0, 0], [99, 1]] as const
    for (const [type, id] of refused) expect((await start(type, id))?.returnCode, `${type} ${id}`).not.toBe(0)
    expect(await amountOf(ENERGY)).toBe(30)
    expect((await start(Tower, 3))?.returnCode).toBe(0)
    // The tower took no energy: 30 less 26 leaves 4, one short of the 5 that a main stage costs.
    await change((player) => payItems(player, [item(ENERGY, 26)]))
    expect((await start(Main, 1))?.returnCode).not.toBe(0)
  })

  it('does not end as it cannot have ended', async () => {
    await start(Main, 1)
    server.advance(FIGHT)
    const [own, foreign] = [await server.edit(client.playerId, (player) => getFormation(player)[2]), 99_999]
    // Each entry spoils the believable end in one place. A victory belongs to day 10 exactly, and
    // a loss cannot be on that last day.
    const lies = [
      { stageDay: 9 }, { stageDay: 11 }, { result: FAIL }, { result: FAIL, stageDay: -1 }, { result: 0 }, { killCount: -1 }, { stageID: 2 },
      ...[NaN, Infinity, -1].map((damage) => ({ roleDamage: [{ itemID: own, damage }] })), { roleDamage: [{ itemID: foreign, damage: 1 }] },
    ]
    for (const lie of lies) expect((await end(lie))?.returnCode, JSON.stringify(lie)).not.toBe(0)
    // Of a formation that came after its start and has gone again: the page had died before the board stood.
    const spare = await change((player) => bagOf(player).getItemList(BagType.TYPE_CARD).at(-1)![BagItemIdx.id])
    // The coins are read before the end is told, as an array is worked out from left to right. So
    // 15,000 shows that no lie has paid, and the 0 that the fight was still open after them.
    expect([await amountOf(COIN), (await end({ roleDamage: [{ itemID: spare, damage: 1 }] }))?.returnCode]).toEqual([15_000, 0])
  })
})

describe('a fight that was not fought', () => {
  const bestDay = () => server.edit(client.playerId, (player) => findStage(player, Main, 1)?.day)
  const report = (wave: number) => client.ask(cl2gs.cs_one_wave_end, { stageType: Main, stageID: 1, wave })

  it('is not won, and reaches no day that its time had no room for', async () => {
    await start(Main, 1)
    await report(10)
    // No time has passed, so the reported tenth wave counts for nothing.
    expect([(await end())?.returnCode, await bestDay()]).toEqual([1, 0])
    // A third of the time, 20 seconds, leaves room for some days but not for ten.
    server.advance(FIGHT / 3)
    await report(10)
    expect((await end())?.returnCode).toBe(1)
    const day = await bestDay()
    expect(day).toBeGreaterThan(1)
    expect(day).toBeLessThan(6)
    // A loss is settled whatever it tells; a win needs the time, not the reports.
    expect([(await end({ result: FAIL, stageDay: 9 }))?.returnCode, await bestDay()]).toEqual([0, day])
    await start(Main, 1)
    server.advance(FIGHT)
    expect((await end())?.returnCode).toBe(0)
  })

  it('counts no more kills than monsters can have come, with those whom a boss calls', async () => {
    await unlock(Tower, 50)
    const kills: number[] = []
    for (const [stageType, stageID, killCount] of [[Main, 1, 100], [Main, 1, 30], [Main, 1, 1e9], [Tower, 50, 22], [Tower, 50, 200]] as const) {
      await start(stageType, stageID)
      await end({ stageType, stageID, result: FAIL, stageDay: 0, killCount })
      kills.push(lastFight!.kills)
    }
    // A count that is too high is not cut down to the possible but dropped: on the first stage 30
    // stays 30, while 100 becomes 0. The tower's 22 is kept as well.
    expect(kills).toEqual([0, 30, 0, 22, 0])
  })

  it('is believed when nobody knows how long it took', async () => {
    await start(Main, 1)
    // The clock goes back an hour, as when somebody corrects it. The time passed is then negative
    // and proves nothing against the player.
    server.advance(-DAY / 24)
    expect((await end())?.returnCode).toBe(0)
  })
})

describe('a day', () => {
  it('allows so many fights, and has a boss of its own', async () => {
    // Takes the boss from the second kind of stage in the message, so it depends on the order in
    // which the kinds are sent.
    const bossIn = (received: readonly Received[]) => find(received, cl2gs.sc_all_fight_data)!.stageData[1].stageData[0].stageID
    const boss = bossIn(client.inbox)
    await unlock(Main, 5)
    expect([(await start(Boss, boss))?.returnCode, (await start(Boss, boss))?.returnCode]).toEqual([0, 0])
    // Energy in plenty, so that the third fight can fail only because of the day's number.
    await change((player) => grantItems(player, [item(ENERGY, 100)]))
    expect((await start(Boss, boss))?.returnCode).not.toBe(0)

    const next = bossIn(await client.hear(() => server.advance(DAY)))
    expect(next).not.toBe(boss)
    // Yesterday's boss is closed, and the new day counts its fights afresh.
    expect([(await start(Boss, boss))?.returnCode, (await start(Boss, next))?.returnCode]).toEqual([1, 0])
  })
})

describe('what a stage gives besides', () => {
  const idsOf = (answers: readonly Received[]) => answers.map(({ id }) => id)
  /** Nothing but the stages as they are. */
  const refused = [cl2gs.sc_fight_data]

  it('gives each day\'s gift once, to those who have come so far', async () => {
    const take = (day: number, stageID = 1) => client.ask(cl2gs.cs_take_day_gift, { stageID, day })
    await change((player) => reachDay(player, Main, 1, 7))
    // Day 10 is not reached, the second stage has not been played, and day 6 is reached but has no
    // gift. The rest are numbers outside the range.
    for (const [day, stage] of [[10, 1], [5, 2], [6, 1], [0, 1], [5, 0]]) expect(idsOf(await take(day!, stage))).toEqual(refused)
    // Asked twice at once: the gift may be given and noted a single time.
    client.send(cl2gs.cs_take_day_gift, { stageID: 1, day: 5 })
    const answers = await take(5)
    expect(find(answers, cl2gs.sc_send_board_items)?.items).toHaveLength(3)
    expect(find(answers, cl2gs.sc_fight_data)?.stageData).toEqual([{ stageID: 1, stageDay: 7, dayGift: [5] }])
    expect([idsOf(await take(5)), await amountOf(DIAMOND)]).toEqual([refused, 150])

    // A hero comes even when the bag has no room for more cards: he waits in a mail.
    await unlock(Main, 10)
    await change((player) => {
      reachDay(player, Main, 10, 15)
      // Fills the bag to its 300 cards, however many he held before.
      grantItems(player, [item(10000011, 300 - bagOf(player).getItemList(BagType.TYPE_CARD).length, 2)])
    })
    expect(find(await take(15, 10), cl2gs.sc_fight_data)?.stageData[0]?.dayGift).toEqual([15])
    expect(await server.edit(client.playerId, (player) => mailsOf(player).at(-1)?.items)).toEqual([item(30000002, 1, 2)])
  })

  it('sweeps the passed levels of the resource stages, for the price of a fight', async () => {
    const sweep = (stageType: number, stageID: number) => client.ask(cl2gs.cs_quick_pass, { stageType, stageID })
    await unlock(Main, 4)
    await unlock(Sunny, 2)
    // The second stage is open but not yet passed, and a main stage cannot be swept at all.
    for (const [type, id] of [[Sunny, 2], [Coin, 1], [Main, 1], [Sunny, 0]]) expect(idsOf(await sweep(type!, id!))).toEqual(refused)
    expect(find(await sweep(Sunny, 1), cl2gs.sc_fight_data)).toEqual({ stageType: Sunny, fightTimes: 1, stageData: [] })
    await sweep(Sunny, 1)
    // Two sweeps a day are the limit. Each has cost 5 energy, so 20 of 30 are left.
    expect([idsOf(await sweep(Sunny, 1)), await amountOf(ENERGY), await amountOf(ItemTypeId.SUNNY)]).toEqual([refused, 20, 7000])
  })
})

describe('a fallen hero', () => {
  it('lives again once in a fight, for diamonds', async () => {
    const revive = async () => find(await client.ask(cl2gs.cs_revive), cl2gs.sc_revive)
    const diamonds = await amountOf(DIAMOND)
    // Outside a fight there is nobody to revive.
    expect((await revive())?.returnCode).toBe(3)
    await start(Main, 1)
    // The elements are worked out one after the other, so the second request meets a hero who has
    // been revived already. It costs nothing more.
    expect([await revive(), await revive()]).toEqual([{ returnCode: 0, reviveTimes: 1, isAD: false }, { returnCode: 1, reviveTimes: 1, isAD: false }])
    expect(await amountOf(DIAMOND)).toBe(diamonds - 30)
    await start(Main, 1)
    // After the first 30 this leaves exactly 10 diamonds, too few for another revival. The new
    // fight has set the count back to 0, and the refusal leaves it there.
    await change((player) => payItems(player, [item(DIAMOND, diamonds - 40)]))
    expect([(await revive())?.returnCode, await server.edit(client.playerId, (player) => getValue(player, UserPropIds.revive_times))]).toEqual([2, 0])
    // The kind of stage is set directly, without a start, as the answer depends on this value.
    await change((player) => setValues(player, { [UserPropIds.stage_type]: StageType.WorldBoss }))
    expect((await revive())?.returnCode).toBe(3)
  })
})
