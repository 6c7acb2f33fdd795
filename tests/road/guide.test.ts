/*
 * Plays the guide for beginners against a test server, and checks which lessons come, in what
 * order, and how it copes with refusals, late answers, reloads, lost connections and players who
 * stray. A Beginner does what the guide shows and notes each step in `steps` as phase and number,
 * such as "3.8"; `play` goes on until its condition holds or there is nothing left to follow. All
 * tests but the first share one server, which keeps the progress of each account, so each test
 * takes accounts of its own.
 */
import { afterAll, expect, test } from 'vitest'
import { BagItemIdx, BagSubType, BagType } from '../../common/inventory/BagConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { MsgDef } from '../../protocol/messages'
import type { Feature } from '../../server/Feature'
import { features } from '../../server/features'
import { bagOf, payItems, removeItem } from '../../server/features/bag'
import { answerEnd, answerStart } from '../../server/features/fights'
import { getFormation } from '../../server/features/formation'
import type { Player } from '../../server/Player'
import { placeAt } from '../../src/board/model/places'
import type { Client } from '../support/client'
import { Beginner } from '../support/guide'
import { cutConnection, enterGame, findPlayerId, knownDevice, logIn, openGame } from '../support/login'
import { passStages } from '../support/stages/passStages'
import { TestServer } from '../support/TestServer'

const { cl2gs } = MsgDef

type Handle = (player: Player, message: never) => void

/** The server's features, on a bad day: each request fails at its first try, with an answer where it has one for that. */
function refuseOnce(): Feature[] {
  // Only these two requests are answered when they are refused. Any other is dropped without a
  // word, so the game has to ask again by itself.
  const refusals: Readonly<Record<number, Handle>> = {
    [cl2gs.cs_start_fight]: (player) => answerStart(player, 1, 1, false),
    [cl2gs.cs_end_fight]: (player) => answerEnd(player, 1, 1),
  }
  // Shared by all features and players: a request is refused once for the whole server, not once
  // for each player.
  const tried = new Set<string>()
  return features.map((feature) => {
    const requests = Object.entries(feature.requests ?? {}).map(([id, handle]) => [id, (player: Player, message: never) => {
      const isSecond = tried.has(id)
      tried.add(id)
      const act: Handle | undefined = isSecond ? handle : refusals[Number(id)]
      act?.(player, message)
    }])
    return { ...feature, requests: Object.fromEntries(requests) as Feature['requests'] }
  })
}

/**
 * Takes the first character, so "3.10" belongs to phase 3. This holds as long as phases have one
 * digit.
 */
const phasesOf = (steps: readonly string[]) => steps.map((step) => step[0])

test('a beginner gets on when the server refuses everything once', async () => {
  const server = await TestServer.start({ features: refuseOnce() })
  const player = await Beginner.create(await enterGame(server, {}, { isGuide: true }), server)
  await player.play()
  await server.close()
  // Only the last steps of the phases are asked for here, as refusals may well have some steps
  // done twice.
  expect(player.steps).toEqual(expect.arrayContaining(['1.7', '3.8', '4.4']))
})

const server = await TestServer.start()
afterAll(() => server.close())

test.each([
  ['taps again', '8', false],
  ['waits', '9', true],
])('who %s when every answer comes 5 s late learns everything', async (_what, account, isPatient) => {
  const client = await openGame(server, { isGuide: true })
  const { platform, usePlatform } = await import('../../src/engine/platform')
  const { GameVars } = await import('../../src/framework/GameVars')
  // Taken before `usePlatform` puts another in its place, or the new one would call itself without
  // end.
  const { createSocket } = platform
  usePlatform({
    createSocket(url) {
      const socket = createSocket(url)
      const listen = socket.addEventListener.bind(socket) as (type: string, listener: (event: never) => void) => void
      socket.addEventListener = (type: string, listener: (event: never) => void) => {
        // Only messages are late; opening, closing and errors come through at once. The delay runs
        // on the clock of the game, so it passes as fast as the client is run.
        listen(type, type === 'message' ? (event) => GameVars.timer.scheduleOnce(() => listener(event), 5) : listener)
      }
      return socket
    },
  })
  await logIn(client, { account })
  const player = await Beginner.create(client, server)
  player.isPatient = isPatient
  await player.play()
  const lessons = ['1.1', '1.2', '1.3', '1.4', '1.5', '1.6', '1.7', '3.1', '3.2', '3.3', '3.4', '3.5', '3.6', '3.7', '3.8', '3.9', '3.10', '4.1', '4.2', '4.3', '4.4']
  // A set keeps the order in which its entries first came, so this checks the order of the lessons
  // as well as that none is missing.
  expect([...new Set(player.steps)]).toEqual(lessons)
  // No lesson comes back: neither the tab that is open already, nor the cards that are chosen.
  const growth = player.steps.filter((step) => step.startsWith('3.')).map((step) => lessons.indexOf(step))
  // A step may be repeated on the spot, but none may follow a later one. Places in `lessons` are
  // compared because as text "3.10" would come before "3.2".
  expect(growth).toEqual(growth.toSorted((a, b) => a - b))
  // The finger points at a pick that can be taken already; the move before it has the same number.
  expect(player.steps.filter((step) => step === '1.6')).toHaveLength(2)
  // What is paid for is asked for once.
  const paid = ['3.3', '3.8', '4.2']
  expect(player.steps.filter((step) => paid.includes(step))).toEqual(paid)
})

test('he gets on when he reloads the page after every step, and no phase comes back', async () => {
  // The same storage goes to each new client, as if one device loaded the page again.
  const storage = knownDevice()
  const done: string[] = []
  for (let isFinished = false; !isFinished;) {
    const client = await enterGame(server, { account: '2' }, { isGuide: true, storage })
    const player = await Beginner.create(client, server)
    const isNew = () => player.steps.some((step) => !done.includes(step))
    await player.play(isNew)
    client.run(1)
    // Has to be settled before the steps join `done`, after which none would count as new. A round
    // that brings no new step ends the loop.
    isFinished = !isNew()
    done.push(...player.steps)
  }
  expect(phasesOf(done)).toEqual(phasesOf(done).toSorted())
  // Against a run without reloads, 3.9, 3.10, 4.3 and 4.4 are not among the steps: after a reload
  // nothing is left that needs them.
  expect(new Set(done)).toEqual(new Set(['1.1', '1.2', '1.3', '1.4', '1.5', '1.6', '1.7', '3.1', '3.2', '3.3', '3.4', '3.5', '3.6', '3.7', '3.8', '4.1', '4.2']))
})

test('who cannot follow is let go after 10 s, and his first fight ends the lesson', async () => {
  const client = await enterGame(server, { account: '3' }, { isGuide: true })
  const player = await Beginner.create(client, server)
  await player.play(() => player.steps.includes('1.2'))
  const { BoardPlayer } = await import('../support/board/battle')
  const { GameVars } = await import('../../src/framework/GameVars')
  const hand = await BoardPlayer.create(client)
  hand.join()
  hand.until(() => GameVars.guideMgr.current !== null)
  const move = () => {
    hand.until()
    hand.drag(placeAt(4, 0), 80)
  }
  const { steps } = hand
  // Makes one wrong move a second until the guide lets go.
  for (let seconds = 0; !GameVars.guideMgr.checkLetGo(hand.ui.battleGuideCtrl); seconds++) {
    move()
    // While the guide holds on, the drag must cost no step. The second number sets the limit: at
    // 11 it would be compared with 10 and fail.
    expect([hand.steps, seconds]).toEqual([steps, Math.min(seconds, 10)])
    client.run(1)
  }
  move()
  // The same drag as before now counts, and takes one step from those that are left.
  expect(hand.steps).toBe(steps - 1)
  hand.winDay()
  // The day was won without the remaining lessons, and yet the first phase counts as finished.
  expect(GameVars.guideMgr.getCurFinishedGuidePhase()).toBe(1)
})

test('each account on a device learns for itself, and veterans need no guide', async () => {
  const storage = knownDevice()
  const client = await enterGame(server, { account: '4' }, { isGuide: true, storage })
  const { VexoSDK } = await import('../../src/account/sdk/VexoSDK')
  const { GameVars } = await import('../../src/framework/GameVars')
  const { guideMgr } = GameVars
  const changeTo = async (account: string) => {
    // Puts the running game back to its login screen, so the next account starts without a new
    // page and would meet whatever the last one left in memory.
    VexoSDK.GetInstance().onSDKCallback(JSON.stringify({ callback_type: 3, ret_code: 8, ret_data: '{}' }))
    await client.until(() => client.find('btn_start'), 'the login screen')
    await logIn(client, { account })
    await client.until(() => guideMgr.isReady, 'the progress')
    client.run(1)
    return guideMgr.current?.step
  }
  // Account 4 becomes a veteran on the server only; its guide learns of that at the next login.
  await server.edit(await findPlayerId(), (player) => passStages(player, 1))
  expect(await changeTo('5')).toBe(1)
  expect(await changeTo('4')).toBeUndefined()
  expect(guideMgr.checkGuideFinished()).toBe(true)
  // What was found finished for account 4 must not carry over to account 5, which has learned
  // nothing yet.
  expect(await changeTo('5')).toBe(1)
})

test('lessons that an account cannot pay any more are passed over', async () => {
  const client = await enterGame(server, { account: '6' }, { isGuide: true })
  await server.edit(await findPlayerId(), (player) => {
    // Cards in the formation stay. Without the others and the ten keys, phase 3 and the rest of
    // phase 4 cannot be paid for.
    const spareCards = bagOf(player).getItemList(BagType.TYPE_CARD).map((card) => card[BagItemIdx.id]).filter((id) => !getFormation(player).includes(id))
    for (const id of spareCards) removeItem(player, id)
    payItems(player, [item(ItemTypeId.KEY_04, 10)])
  })
  const player = await Beginner.create(client, server)
  await player.play()
  // Step 1.6 is done twice in a full run, so it may follow 1.7 here. Then comes 4.1 with nothing
  // of phase 3 in between.
  expect(player.steps.slice(player.steps.indexOf('1.7'))).toEqual(['1.7', '1.6', '4.1'])
})

test('who loses the connection over a card goes on with what he has chosen, and does not leave it', async () => {
  const client = await enterGame(server, { account: '7' }, { isGuide: true })
  const player = await Beginner.create(client, server)
  await player.play(() => player.steps.includes('3.7'))
  await cutConnection(client)
  await player.play(() => player.steps.includes('3.9'))
  expect(player.steps.slice(player.steps.indexOf('3.7'))).not.toContain('3.10')
})

test('a beginner sees what has become of his first card before he is taught more, and nothing leads away meanwhile', async () => {
  const client = await enterGame(server, { account: '10' }, { isGuide: true })
  const { GameVars } = await import('../../src/framework/GameVars')
  const player = await Beginner.create(client, server)
  const step = () => GameVars.guideMgr.current?.step
  // Each row gives a lesson that is paid for, the screen that celebrates it, how many seconds that
  // keeps the guide waiting, and the step that follows.
  for (const [lesson, celebration, seconds, next] of [['3.3', 'CardLevelUpSuccessUI', 0.9, 4], ['3.8', 'CardQualityUpSuccessUI', 1.2, 9]] as const) {
    await player.play(() => player.steps.includes(lesson))
    await client.until(() => client.screen(celebration), lesson)
    client.run(seconds - 0.1)
    // A tenth of a second too early, this tap must neither lead away nor bring on the next lesson.
    // The 0.2 s that follow go just past the limit.
    client.tap('btn_close')
    expect(step()).toBeUndefined()
    client.run(0.2)
    expect(step()).toBe(next)
  }
})

test('who is gone before he hears that his card has grown does not pay for that again', async () => {
  const storage = knownDevice()
  // The second round begins with 3.1 and 3.2 and passes over 3.3, which was paid for in the first;
  // the third goes straight to 4.1, as 3.8 is paid for, too. The first round has nothing to
  // compare.
  for (const [last, steps] of [['3.3', []], ['3.8', ['3.1', '3.2', '3.4']], ['4.1', ['4.1']]] as const) {
    const client = await enterGame(server, { account: '11' }, { isGuide: true, storage })
    const player = await Beginner.create(client, server)
    await player.play(() => player.steps.includes(last))
    expect(player.steps.slice(0, steps.length)).toEqual(steps)
    // The answer comes to a page that is there no more.
    const { GameNetWork } = await import('../../src/net/GameNetWork')
    // Takes the listeners off the socket itself as soon as the request is out: the server does its
    // work, but the page never hears of it.
    const raw = Reflect.get(GameNetWork.GetInstance().ws!, 'raw') as { removeAllListeners(event: string): void }
    raw.removeAllListeners('message')
  }
})

/** Stands before a step of a phase and does nothing. */
async function waitFor(client: Client, step: number): Promise<void> {
  const { GameVars } = await import('../../src/framework/GameVars')
  await client.until(() => GameVars.guideMgr.current?.step === step, `step ${step}`)
}

/** Taps on the words so many times, one a second, and is let go if he does so for long; then he thinks until 11 s are over. */
async function tapWords(client: Client, times: number): Promise<void> {
  const { touchStart, touchEnd } = await import('../../src/engine/touch')
  // Lasts 11 s however often he taps, so both kinds of player come out of it at the same time and
  // differ only in whether they were let go.
  for (let second = 0; second < 11; second++) {
    if (second < times) {
      touchStart(420, 118)
      touchEnd(420, 118)
    }
    client.run(1)
  }
}

test.each([
  ['once', 1],
  ['until he is let go', 10],
])('who taps on the words of a lesson %s, and then does what it shows, learns all others', async (_often, times) => {
  const client = await enterGame(server, { account: `12${times}` }, { isGuide: true })
  const player = await Beginner.create(client, server)
  await player.play(() => player.steps.includes('1.1'))
  await waitFor(client, 2)
  await tapWords(client, times)
  await player.play(() => player.steps.includes('3.1'))
  // Whether he was let go or not, no lesson of the first phase may be left out. Steps done twice
  // do not matter here.
  expect([...new Set(player.steps)]).toEqual(['1.1', '1.2', '1.3', '1.4', '1.5', '1.6', '1.7', '3.1'])
})

test('who closes a card before it has grown is taught that with the next one, and is not led in a circle by one that cannot advance', async () => {
  const client = await enterGame(server, { account: '13' }, { isGuide: true })
  const { BagData } = await import('../../src/inventory/BagData')
  const { Card } = await import('../../src/inventory/Card')
  const player = await Beginner.create(client, server)
  for (const [last, next] of [['3.2', 3], ['3.3', 4]] as const) {
    await player.play(() => player.steps.includes(last))
    await waitFor(client, next)
    // Ten taps get him let go; only then can he close the card against the will of the guide.
    await tapWords(client, 10)
    client.tap('btn_close')
    client.run(1)
  }
  expect(player.steps.slice(-2)).toEqual(['3.2', '3.3'])
  const cards = BagData.GetInstance().getItemList(BagType.TYPE_CARD)
  // Picks a card of the kind that the lesson is about, but one that has no sign that it can
  // advance.
  client.open('CardInfoUI', cards.find((card) => card[BagItemIdx.sub_type] === BagSubType.ROLE_CARD && !Card.CheckShowCardQualityUpRedPoint(card)))
  const { length } = player.steps
  await player.play(() => player.steps.includes('3.8'))
  // The guide first leads out of that card with 3.10 and then opens another. Step 3.3 is missing
  // because it was done before, and 3.10 comes ahead of all others, so he is not sent round again.
  expect([...new Set(player.steps.slice(length))]).toEqual(['3.10', '3.2', '3.4', '3.5', '3.6', '3.7', '3.8'])
})

test('who was let go in the shop and has rolled its goods is led back to the box', async () => {
  const client = await enterGame(server, { account: '15' }, { isGuide: true })
  const player = await Beginner.create(client, server)
  await player.play(() => player.steps.includes('4.1'))
  await waitFor(client, 2)
  await tapWords(client, 10)
  // Rolls the goods, so that what the lesson points at is no longer where it was; then he leaves
  // the shop altogether.
  client.drag('btn_ten', 0, 700)
  client.run(2)
  client.tap('农场')
  await player.play(() => player.steps.includes('4.4'))
  // The phase ends with its steps in order. Whether 4.1 was done a second time on the way back is
  // left open.
  expect(player.steps.slice(-4)).toEqual(['4.1', '4.2', '4.3', '4.4'])
})

test('the second of two quick taps does not do the next step, which waits for a finger that follows', async () => {
  const client = await enterGame(server, { account: '14' }, { isGuide: true })
  const player = await Beginner.create(client, server)
  await player.play(() => player.steps.filter((step) => step === '3.6').length === 2)
  await waitFor(client, 7)
  client.hurriedTap('btn_sure')
  // Short enough for the second tap to count as hurried, and long enough for the game to have
  // moved on meanwhile.
  client.run(0.4)
  client.tapAgain()
  await waitFor(client, 8)
  await player.play(() => player.steps.includes('3.9'))
  // Step 3.8 is still there for the player to do himself, which it would not be if the second tap
  // had done it.
  expect(player.steps.slice(-2)).toEqual(['3.8', '3.9'])
})
