/*
 * Does deeds to a player on the server and checks which missions move, what their awards bring and
 * when each set begins anew. Most tests share one server and log in with a new account each, so
 * that no mission carries over; those that move the clock by days, or change settings, start a
 * server of their own and close it. A deed goes in through change, which gives back the messages
 * it caused; newsIn and listIn then turn these into plain objects to compare. Claims go through
 * take, takeAgain and openBox.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest'
import { UserPropIds } from '../../common/account/UserConst'
import type { Item } from '../../common/inventory/Bag'
import { BagItemIdx, BagType } from '../../common/inventory/BagConst'
import { elementOf } from '../../common/inventory/CardRules'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { DailyTaskIDConfig } from '../../common/missions/DailyTaskIDConfig'
import { TaskModule, TaskProperty, TaskState } from '../../common/missions/TaskConst'
import { range } from '../../common/range'
import { FightResult, StageType } from '../../common/stages/StageConst'
import { MsgDef } from '../../protocol/messages'
import { unpackValues } from '../../protocol/values'
import { addToBag, bagOf, changeItem, payItems, removeItem } from '../../server/features/bag'
import { openFight } from '../../server/features/fights'
import { getFormation } from '../../server/features/formation'
import { mailsOf } from '../../server/features/mailbox'
import { setValues } from '../../server/features/playerValues'
import { todaysBoss } from '../../server/features/stageProgress'
import type { Player } from '../../server/Player'
import { doDailyMissions } from '../support/dailyMissions'
import { MIDNIGHT } from '../support/days'
import { passStages } from '../support/stages/passStages'
import { findAll, TestServer, type Received, type TestClient } from '../support/TestServer'

const { cl2gs } = MsgDef
const { SevenTask, AchieveTask, DailyTask, WeekActivity, MonthActivity, BossStageTask } = TaskModule
const { InProgress, Finish, Gated } = TaskState
const { COIN, DIAMOND, ENERGY, SUNNY, KEY_03, KEY_04, FRUIT_MACHINE_COIN } = ItemTypeId
const DAY = 86_400
const HOUR = 3600

let server: TestServer
let client: TestClient
/**
 * Raised by logIn before use, so the first account is '1'. Afterwards it names the current player,
 * which lets a test log the same one in again.
 */
let account = 0
beforeAll(async () => {
  // An hour past midnight leaves 23 hours of the day, so the one minute that the boss test
  // advances cannot renew anything for the tests after it.
  server = await TestServer.start({ now: MIDNIGHT + HOUR })
})
afterAll(() => server.close())
/**
 * The default is worked out anew at each call and so makes a new account; whoever passes a number
 * returns to an old one. The offset is in minutes: 480 is eight hours ahead of UTC.
 */
const logIn = (name = ++account) => server.logIn({ account: String(name), utcOffset: 480 })
beforeEach(async () => {
  client = await logIn()
})

/** Does something to the player and gives all that he is told. */
const change = (work: (player: Player) => void) => client.hear(() => server.edit(client.playerId, work))
const amountOf = (typeId: number) => server.amountOf(client.playerId, typeId)

/**
 * The optional fields are there only if the message carried them: a mission that moves without
 * changing its state has no state here.
 */
interface News { module: number; mission: number; process?: number; state?: number; takes?: number }

/** What the client is told of single missions. */
function newsIn(received: readonly Received[]): News[] {
  return findAll(received, cl2gs.sc_update_mission_values).map(({ moduleType, missionID, values }) => {
    const { [TaskProperty.Process]: process, [TaskProperty.TaskStatus]: state, [TaskProperty.TakeTimes]: takes } = unpackValues(values)
    const told = { process, state, takes }
    // Drops only what is undefined. A process or takes of 0 is news too and must stay.
    return { module: moduleType, mission: missionID, ...Object.fromEntries(Object.entries(told).filter(([, value]) => value !== undefined)) }
  })
}

/** The last whole list of a module: state by mission. */
function listIn(received: readonly Received[], module: number): Record<number, number> | undefined {
  // The last list counts, since a later one replaces what the client had before.
  const last = findAll(received, cl2gs.sc_send_module_missions).findLast(({ moduleType }) => moduleType === module)
  // Undefined if no list was sent, but an empty object if an empty list was. The tests of time
  // need the difference: a set that ends is told as an empty list.
  return last && Object.fromEntries(last.missions.map(({ values }) => {
    const mission = unpackValues(values)
    return [mission[TaskProperty.TaskID], mission[TaskProperty.TaskStatus]]
  }))
}

const take = (moduleType: number, missionID: number) => client.askAll(cl2gs.cs_finish_mission, { moduleType, missionID })
const takeAgain = (moduleType: number, missionID: number) => client.askAll(cl2gs.cs_finish_loop_mission, { moduleType, missionID })
const openBox = (moduleType: number, giftIndex: number) => client.askAll(cl2gs.cs_take_active_gift, { moduleType, giftIndex })

describe('a deed', () => {
  const fight = { stageType: StageType.Main, stageID: 1, isWin: false, kills: 30, formation: [], damage: new Map() }
  // Each row is a deed and the news it must cause, in the order of arrival. Two stacks of 40 and 2
  // coins give one message per mission with 42, not two. Progress stops at the target: ten boxes
  // finish mission 10003 with process 1, while 80002 to 80005 show 10 and no state, as they are
  // not finished by it.
  it.each<[string, (player: Player) => void, News[]]>([
    ['coins got', (player) => addToBag(player, [item(COIN, 40), item(COIN, 2)]), [
      { module: SevenTask, mission: 70001, process: 42 }, { module: AchieveTask, mission: 20001, process: 42 }, { module: DailyTask, mission: 10001, process: 42 },
    ]],
    ['energy spent', (player) => void payItems(player, [item(ENERGY, 5)]), [
      { module: SevenTask, mission: 70006, process: 5 }, { module: AchieveTask, mission: 20021, process: 5 }, { module: DailyTask, mission: 10006, process: 5 },
    ]],
    ['a limited box opened ten times', (player) => player.tell('boxesOpened', { boxLevel: 4, count: 10 }), [
      { module: SevenTask, mission: 70008, process: 10, state: Finish },
      { module: AchieveTask, mission: 20030, process: 10, state: Finish },
      { module: AchieveTask, mission: 20055, process: 10, state: Finish },
      { module: DailyTask, mission: 10003, process: 1, state: Finish },
      { module: WeekActivity, mission: 80001, process: 10, state: Finish },
      ...[80002, 80003, 80004, 80005].map((mission) => ({ module: WeekActivity, mission, process: 10 })),
    ]],
    ['a lost fight with kills', (player) => player.tell('fightEnded', fight), [
      { module: SevenTask, mission: 70004, process: 30 }, { module: AchieveTask, mission: 20076, process: 30 }, { module: DailyTask, mission: 10004, process: 30 },
    ]],
    ['a win', (player) => player.tell('stageWon', { stageType: StageType.Coin, stageID: 1 }), [
      { module: SevenTask, mission: 70003, process: 1, state: Finish }, { module: DailyTask, mission: 10008, process: 1, state: Finish },
    ]],
    ['an advert', (player) => player.tell('advertWatched', { scene: 5 }), [
      { module: SevenTask, mission: 70010, process: 1 }, { module: DailyTask, mission: 10007, process: 1, state: Finish },
    ]],
  ])('moves every mission that asks for it, once: %s', async (_name, work, expected) => {
    const news = newsIn(await change(work))
    // The other days of the first week count along.
    expect(news.filter(({ module, mission }) => module !== SevenTask || mission <= 70010)).toEqual(expected)
  })

  it('of a card counts at exactly its quality, and again when it rises', async () => {
    const raise = (player: Player) => {
      // A card just added stands last in the list.
      const card = bagOf(player).getItemList(BagType.TYPE_CARD).at(-1)!
      changeItem(player, card[BagItemIdx.id], { [BagItemIdx.quality]: 5 })
      // The card is read from the bag again after the change, so that the deed carries the new
      // quality 5 and not the 4 it came with.
      player.tell('cardGot', { card: bagOf(player).getItem(card[BagItemIdx.id])! })
    }
    const got = newsIn(await change((player) => addToBag(player, [item(10000022, 1, 4)])))
    expect(got.filter(({ module }) => module !== SevenTask)).toEqual([{ module: AchieveTask, mission: 20060, process: 1 }])
    // The rise is looked at in the month's missions alone; what else it moves is left open.
    expect(newsIn(await change(raise)).filter(({ module }) => module === MonthActivity)).toEqual([
      { module: MonthActivity, mission: 90002, process: 1, state: Finish },
    ])
  })
})

it('lights the red point for what was finished while the player was away', async () => {
  client.socket.close(1000)
  // The deed must fall into the time away, so the test waits until the connection is really
  // closed.
  await client.closed
  await server.edit(client.playerId, (player) => player.tell('advertWatched', { scene: 5 }))
  client = await logIn(account)
  // The login list still shows the state from before, and the finish follows as a message of its
  // own; that way the client sees a change.
  expect(listIn(client.inbox, DailyTask)![10007]).toBe(InProgress)
  expect(newsIn(client.inbox)).toContainEqual({ module: DailyTask, mission: 10007, process: 1, state: Finish })
})

it('reads level, stages and cards as they stand, and keeps what was reached once', async () => {
  // Both changes happen in one edit, so their news arrives in one batch.
  const risen = newsIn(await change((player) => {
    passStages(player, 2)
    addToBag(player, [item(10000011, 20)])
  }))
  expect(risen).toContainEqual({ module: SevenTask, mission: 70007, process: 2, state: Finish })
  expect(risen).toContainEqual({ module: AchieveTask, mission: 20091, process: 2 })
  // Twenty cards came, but the process stops at the target of 10.
  expect(risen).toContainEqual({ module: SevenTask, mission: 70009, process: 10, state: Finish })
  // Takes away the twenty cards just added, which stand at the end of the list.
  const fallen = newsIn(await change((player) => {
    for (const card of bagOf(player).getItemList(BagType.TYPE_CARD).slice(-20)) removeItem(player, card[BagItemIdx.id])
  }))
  // The mission has nothing to tell: losing the cards does not undo the finish, and the award can
  // still be taken.
  expect(fallen.some(({ mission }) => mission === 70009)).toBe(false)
  expect(newsIn(await take(SevenTask, 70009))).toEqual([{ module: SevenTask, mission: 70009, state: Gated }])
})

describe('an award', () => {
  it('is given once, counts itself, and opens the next mission of its chain', async () => {
    await change((player) => addToBag(player, [item(DIAMOND, 1600)]))
    const bottles = await amountOf(SUNNY)
    // Sent without waiting, so that two claims for the same award are on their way together.
    client.send(cl2gs.cs_finish_mission, { moduleType: AchieveTask, missionID: 20011 })
    const news = newsIn(await take(AchieveTask, 20011))
    // The first claim closes 20011 and opens 20012, which is finished at once because the 1600
    // diamonds count for it too, up to its target of 1500. The last line answers the second claim
    // with the state as it is.
    expect(news).toEqual([
      { module: AchieveTask, mission: 20011, state: Gated },
      { module: AchieveTask, mission: 20012, process: 1500, state: Finish },
      { module: AchieveTask, mission: 20011, process: 500, state: Gated },
    ])
    expect(await amountOf(SUNNY)).toBe(bottles + 500)
  })

  it('of a mission that repeats is there as often as it was earned, up to its limit', async () => {
    // Tells of a card without putting one into the bag, so that the cards counted at the end can
    // only be awards. The mission asks for the quality alone, hence the cast.
    const rise = (times: number) => change((player) => {
      for (let i = 0; i < times; i++) player.tell('cardGot', { card: { [BagItemIdx.quality]: 8 } as Item })
    })
    // Other modules are left out, because the award is itself a card and keys, and may move
    // missions there.
    const news = () => takeAgain(MonthActivity, 90005).then((answers) => newsIn(answers).filter(({ module }) => module === MonthActivity))
    // Each claim uses up one of the three: 3 - 1 leaves 2, then 2 - 1 leaves 1. That last one
    // can't be claimed, since two takes are the limit and close the mission.
    await rise(3)
    expect(await news()).toEqual([{ module: MonthActivity, mission: 90005, process: 2, takes: 1 }])
    expect(await news()).toEqual([{ module: MonthActivity, mission: 90005, process: 1, state: Gated, takes: 2 }])
    expect(await amountOf(KEY_04)).toBe(10 + 10)
    // Once closed, the mission does not count further rises.
    expect(newsIn(await rise(1)).filter(({ module }) => module === MonthActivity)).toEqual([])
    expect(await amountOf(10000030)).toBe(2)
  })

  it('fills the daily box, which opens once', async () => {
    await change(doDailyMissions)
    for (const mission of [10001, 10002, 10003, 10004, 10005]) await take(DailyTask, mission)
    // Compares the contents of the one message expected and leaves its other fields open.
    const active = (points: number, activeGifts: number[]) => [expect.objectContaining({ message: { moduleType: DailyTask, activePoint: points, activeGifts } })]
    // With 80 points the box stays shut, and the answer says so by an empty list of opened gifts.
    expect(await openBox(DailyTask, 1)).toEqual(active(80, []))
    const points = await take(DailyTask, 10006)
    expect(points.find(({ id }) => id === cl2gs.sc_send_active_point)?.message).toEqual({ moduleType: DailyTask, activePoint: 100 })
    const keys = await amountOf(KEY_04)
    // Again two requests at once. Only the last answer is compared, and the single key below shows
    // that the box paid once.
    client.send(cl2gs.cs_take_active_gift, { moduleType: DailyTask, giftIndex: 1 })
    expect((await openBox(DailyTask, 1)).slice(-1)).toEqual(active(100, [1]))
    expect(await amountOf(KEY_04)).toBe(keys + 1)
  })

  it('is refused to liars, who hear the truth', async () => {
    // Fills the bag up to 300 cards, counting those the player has already.
    const full = (player: Player) => addToBag(player, [item(10000011, 300 - bagOf(player).getItemList(BagType.TYPE_CARD).length)])
    // Eleven wins and one card of quality 8 finish some missions, so that the refusals below are
    // not all for want of progress. The bag is filled last.
    await change((player) => {
      player.tell('stageWon', { stageType: 1, stageID: 1 })
      player.tell('cardGot', { card: { [BagItemIdx.quality]: 8 } as Item })
      for (let i = 0; i < 10; i++) player.tell('stageWon', { stageType: 1, stageID: 1 })
      full(player)
    })
    // Taken as text before and after, so that any prop given by mistake would show, whatever its
    // type.
    const bag = () => server.edit(client.playerId, (player) => JSON.stringify(bagOf(player).getItemList(BagType.TYPE_PROP)))
    const before = await bag()
    const truth = (module: number, mission: number, values: object) => [{ module, mission, ...values }]
    expect(newsIn(await take(DailyTask, 10001))).toEqual(truth(DailyTask, 10001, { process: 0, state: InProgress }))
    // Tomorrow's, although it is finished.
    expect(newsIn(await take(SevenTask, 70013))).toEqual(truth(SevenTask, 70013, { process: 5 }))
    // This award has been earned, but a mission that repeats is not paid through the plain claim.
    expect(newsIn(await take(MonthActivity, 90005))).toEqual(truth(MonthActivity, 90005, { process: 1, takes: 0 }))
    // Its card finds no room.
    expect(newsIn(await takeAgain(MonthActivity, 90005))).toEqual(truth(MonthActivity, 90005, { process: 1, takes: 0 }))
    // The other way round: a mission that is done once is not paid through the claim for repeating
    // ones, though it is finished.
    expect(newsIn(await takeAgain(DailyTask, 10008))).toEqual(truth(DailyTask, 10008, { process: 1 }))
    // Of the fruit machine's week.
    expect(listIn(await take(WeekActivity, 80008), WeekActivity)).toHaveProperty('80001')
    // Indexes outside the range and boxes without enough points are answered alike, with the
    // module's true state.
    for (const box of [0, -1, 1, 2]) expect((await openBox(DailyTask, box)).map(({ id }) => id)).toEqual([cl2gs.sc_send_active_data])
    // Modules that don't exist or have no boxes get no answer.
    for (const module of [0, 9, WeekActivity]) expect(await openBox(module, 1)).toEqual([])
    expect(await take(0, 10008)).toEqual([])
    expect(await bag()).toBe(before)
  })
})

describe('the boss of the day', () => {
  it('has three tasks, which look at the roles that stood there at the start', async () => {
    let own: readonly Item[] = []
    let boss = 0
    await change((player) => {
      setValues(player, { [UserPropIds.level]: 30 })
      boss = todaysBoss(player)
      openFight(player, StageType.Boss, boss)
      // The formation is read when the fight opens, as the tasks look at those who stood there
      // then.
      own = getFormation(player).map((itemId) => bagOf(player).getItem(itemId)!)
    })
    server.advance(60)
    // The first place is skipped. From here on, slot n of the formation has its element at n - 1.
    const [, ...roles] = own
    const elements = roles.map((card) => elementOf(card[BagItemIdx.type_id])!)
    // Bosses above 6 start again at the first element: boss 8 gives (7 % 6) + 1 = 2, and boss 6
    // stays 6.
    const wanted = ((boss - 1) % 6) + 1
    // The roles that share the element of the first role do 100 damage, the rest 10, so that
    // element leads. Slot 0 looks at elements[-1], which is undefined, and so gets 10.
    const roleDamage = own.map((card, slot) => ({ itemID: card[BagItemIdx.id], damage: elements[slot - 1] === elements[0] ? 100 : 10 }))
    const answers = await client.askAll(cl2gs.cs_end_fight, {
      stageType: StageType.Boss, stageID: boss, stageDay: 10, result: FightResult.WIN, killCount: 1, roleDamage,
    })
    const done = newsIn(answers).filter(({ module }) => module === BossStageTask).map(({ mission }) => mission)
    // Boss 3, for example, has the tasks 50001, 50004 and 50014.
    const set = [50001, 50001 + boss, 50011 + boss]
    // Up to boss 6 the second task wants a role of the element; above that it wants none. Boss 8
    // has it done only if element 2 is missing from the formation. The third task needs the
    // element to be the one that did most damage.
    const isWithout = boss > 6
    const element = isWithout ? boss - 6 : wanted
    expect(done).toEqual([
      set[0],
      ...(elements.includes(element) !== isWithout ? [set[1]] : []),
      ...(element === elements[0] ? [set[2]] : []),
    ])
  })
})

describe('time', () => {
  it('begins each set anew on its day, in the player\'s own time, also after a week away', async () => {
    const early = await TestServer.start({ now: MIDNIGHT + HOUR })
    client = await early.logIn({ account: '1', utcOffset: 480 })
    const modules = [SevenTask, AchieveTask, DailyTask, WeekActivity, MonthActivity, BossStageTask]
    // Collects for each module the days on which it got a new list.
    const renewals: Record<number, number[]> = Object.fromEntries(modules.map((module) => [module, []]))
    const week: string[] = []
    for (let day = 1; day <= 35; day++) {
      await early.edit(client.playerId, (player) => player.tell('advertWatched', { scene: 1 }))
      // A second before midnight nothing begins.
      const before = await client.hear(() => early.advance(MIDNIGHT + day * DAY - 1 - early.now))
      expect(findAll(before, cl2gs.sc_send_module_missions)).toEqual([])
      const after = await client.hear(() => early.advance(1))
      // An empty list counts as well, since an empty object is truthy. That is how the end of the
      // first seven days shows up.
      for (const module of modules) if (listIn(after, module)) renewals[module].push(day)
      const { index, resetTimes, refreshTime } = findAll(after, cl2gs.sc_send_time_round_data).find(({ moduleType }) => moduleType === 1)!
      // The round is told every day, but it is noted only when it began at this very second.
      if (refreshTime === early.now) week.push(`${day}: ${index}, ${resetTimes}`)
    }
    const everyDay = range(1, 35)
    expect(renewals).toEqual({
      [SevenTask]: [7], [AchieveTask]: [], [DailyTask]: everyDay, [WeekActivity]: [7, 14, 21, 28, 35], [MonthActivity]: [30], [BossStageTask]: everyDay,
    })
    // Each line reads "day: index, resetTimes". Round 1 lasts three weeks and round 2 one, so the
    // count starts again on day 21 and on day 28.
    expect(week).toEqual(['7: 1, 2', '14: 1, 3', '21: 2, 1', '28: 1, 1', '35: 1, 2'])

    client.socket.close(1000)
    await client.closed
    // Eight days cross at least one start of a week, and the player is not there to see it.
    early.advance(8 * DAY)
    client = await early.logIn({ account: '1', utcOffset: 480 })
    expect(listIn(client.inbox, SevenTask)).toEqual({})
    // Every daily mission is back at its start, and none is missing.
    expect(Object.values(listIn(client.inbox, DailyTask)!)).toEqual(DailyTaskIDConfig.config.map(() => InProgress))
    await early.close()
  })

  it('takes no award away that was earned in a week, a month or the first seven days', async () => {
    const early = await TestServer.start({ now: MIDNIGHT + HOUR })
    client = await early.logIn({ account: '1', utcOffset: 480 })
    const tell = (work: (player: Player) => void) => early.edit(client.playerId, work)
    // The names serve as keys in the expected results; the amounts are read in the same order.
    const types = { COIN, DIAMOND, SUNNY, KEY_03, KEY_04, FRUIT_MACHINE_COIN, card: 10000030 }
    /** What some days bring, but for nothing. */
    const gains = async (days: number) => {
      const amounts = () => Promise.all(Object.values(types).map((type) => early.amountOf(client.playerId, type)))
      const before = await amounts()
      early.advance(days * DAY)
      const after = await amounts()
      // Names and amounts are matched by their place, which holds because both come from the same
      // object.
      const changes = Object.keys(types).map((name, place) => [name, after[place] - before[place]] as const)
      // What did not change is left out, so an expected result lists everything that came and
      // rules out the other types.
      return Object.fromEntries(changes.filter(([, change]) => change !== 0))
    }
    const win = (player: Player) => {
      for (let times = 0; times < 5; times++) player.tell('stageWon', { stageType: StageType.Coin, stageID: 1 })
    }
    // Gives back a function, so that it can be passed to tell as it is.
    const getCards = (quality: number, count: number) => (player: Player) => {
      for (let times = 0; times < count; times++) player.tell('cardGot', { card: { [BagItemIdx.quality]: quality } as Item })
    }

    // Ten missions of 25 points fill the first box. The day's own mission is lost.
    await tell((player) => player.tell('boxesOpened', { boxLevel: 1, count: 200 }))
    await tell(getCards(4, 10))
    expect(await gains(7)).toEqual({ KEY_03: 10, KEY_04: 1, DIAMOND: 100 })

    // The wins would count in the fruit machine's week.
    await tell((player) => player.tell('boxesOpened', { boxLevel: 4, count: 10 }))
    await tell(win)
    // Five wins in an ordinary week bring nothing of the fruit machine.
    expect(await gains(7)).toEqual({ KEY_04: 5, SUNNY: 200 })
    // The third week starts with nothing earned. Neither the awards of the week before nor its
    // wins are paid again.
    expect(await gains(7)).toEqual({})
    await tell(win)
    // The fourth week is the fruit machine's, and now the same five wins pay.
    expect(await gains(7)).toEqual({ FRUIT_MACHINE_COIN: 5 })

    // One of them can be done twice, of which once is taken; the other one fifty times.
    await tell(getCards(8, 5))
    await tell(getCards(3, 3))
    // Claimed before gains takes its first look, so this award is not part of the result below.
    await client.ask(cl2gs.cs_finish_loop_mission, { moduleType: MonthActivity, missionID: 90005 })
    // Days 28 to 30 end the month. Five cards of quality 8 earn two awards at most; one was
    // claimed, so one is left to come by itself, beside the three of the other mission.
    expect(await gains(2)).toEqual({ KEY_04: 5, card: 1, COIN: 6000, KEY_03: 3 })
    await early.close()
  })

  it('begins anew for whoever was given the days of a clock that was weeks ahead', async () => {
    const early = await TestServer.start({ now: MIDNIGHT + HOUR })
    client = await early.logIn({ account: '1', utcOffset: 480 })
    early.advance(40 * DAY)
    // The renewals made 40 days ahead would otherwise hold the missions back until the clock
    // catches up.
    const news = await client.hear(() => early.advance(-40 * DAY))
    // A list that never came is treated like an empty one, and both fail.
    for (const module of [SevenTask, DailyTask, WeekActivity, MonthActivity]) expect(Object.keys(listIn(news, module) ?? {})).not.toEqual([])
    await early.close()
  })

  it('brings the seventh day back to nobody, whatever a clock says', async () => {
    // One hour before midnight the account's first day is nearly over, so an offset one hour
    // further east already counts the next day.
    const early = await TestServer.start({ now: MIDNIGHT - HOUR })
    const visit = async (utcOffset: number) => {
      client = await early.logIn({ account: '1', utcOffset })
      return Object.keys(listIn(client.inbox, SevenTask)!).length
    }
    const onFirstDay = await visit(480)
    // Only six and a half days pass, but they end on the player's eighth calendar day, counting
    // the one he began on. Seen from the offset 540 it is still the seventh.
    early.advance(7 * DAY - 12 * HOUR)
    // There the account was made a day later.
    expect([onFirstDay > 0, await visit(480), await visit(540)]).toEqual([true, 0, 0])
    // Now it is the seventh day at the old offset too, and the missions stay away all the same.
    early.advance(-DAY)
    expect(await visit(480)).toBe(0)
    await early.close()
  })

  it('brings the fruit machine every week when the server is told so', async () => {
    const fruity = await TestServer.start({ weekRound: 2 })
    client = await fruity.logIn()
    expect(listIn(client.inbox, WeekActivity)).toHaveProperty('80015')
    await fruity.close()
  })

  // Runs twice: the empty text is falsy and leaves the stored state alone, the other one also
  // removes a field from it.
  it.each(['', ' in a former release'])('gives what was earned%s in a week that the server turns into one of the fruit machine, which begins at zero', async (old) => {
    const fruity = await TestServer.start()
    client = await fruity.logIn()
    await fruity.edit(client.playerId, (player) => {
      player.tell('boxesOpened', { boxLevel: 4, count: 30 })
      for (let times = 0; times < 5; times++) player.tell('stageWon', { stageType: StageType.Main, stageID: 1 })
    })
    // Read before the week changes, so that the difference is what the change pays out.
    const keys = await fruity.amountOf(client.playerId, KEY_04)
    if (old) {
      await fruity.edit(client.playerId, ({ id, store }) => {
        // Removes the note of which activity the week's missions belong to, as if the state had
        // been stored without one. The earned award must be found even so.
        store.sql("UPDATE parts SET state = json_remove(state, ?) WHERE player = ? AND name = 'missions'").run(`$."${WeekActivity}".activity`, id)
      })
    }
    // Changed while the server runs; the next login is what applies it to the player.
    fruity.settings.weekRound = 2
    client = await fruity.logIn()
    expect(await fruity.amountOf(client.playerId, KEY_04)).toBe(keys + 15)
    // The five wins from before the change do not count for the new week.
    expect(listIn(client.inbox, WeekActivity)).toMatchObject({ 80008: InProgress })
    // The keys come with one mail, not one for each mission.
    expect((await fruity.edit(client.playerId, mailsOf)).length).toBe(1)
    await fruity.close()
  })
})
