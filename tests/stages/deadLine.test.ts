/*
 * Ends fights and buys lives while the line between client and server is dead, and checks that
 * what was won or paid is settled once. A test spoils the line or drops an answer, then lets the
 * client find a new connection by news of a network, by waiting on, by going back to the hall or
 * by a new page. client.run plays the client's seconds at once, while until lets real time pass as
 * well, which sockets need. Coins are read from the server: 15,000 before a fight and 15,500 after
 * a win.
 */
import { setTimeout as wait } from 'node:timers/promises'
import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest'
import { UserPropIds } from '../../common/account/UserConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { StageType } from '../../common/stages/StageConst'
import { MsgDef } from '../../protocol/messages'
import { features } from '../../server/features'
import { closeFight, isFighting } from '../../server/features/fights'
import type { BattleUI } from '../../src/board/grid/BattleUI'
import { BadLine } from '../support/BadLine'
import type { Client } from '../support/client'
import { cutConnection, enterGame, findPlayerId } from '../support/login'
import { patience } from '../support/patience'
import { loseMessage, modules, startStage1 } from '../support/stages/stage1'
import { TestServer } from '../support/TestServer'

const { cl2gs } = MsgDef

const server = await TestServer.start()
afterAll(() => server.close())

/** Each test has its own: what was opened on a dead one would be used again by the next login. */
let line: BadLine
beforeEach(async () => {
  line = await BadLine.to(server)
})
afterEach(() => line.close())

/**
 * Counted up by startFight, so each fight has a new player. String(account) without the step is
 * the player of the latest fight, which is how a test logs him in again.
 */
let account = 0
const startFight = () => startStage1(server, String(++account), { cdnRoot: line.cdnRoot })

/** Plays on in real time, since the server takes its own to find out that the old connection is dead. */
async function until(client: Client, isSo: () => unknown): Promise<void> {
  const start = performance.now()
  while (!isSo()) {
    // The limit grows with patience(), and the texts on the screen tell where the client was
    // stuck.
    if (performance.now() - start > 4 * patience()) throw new Error(`In vain. On the screen: ${client.texts().join(' | ')}`)
    // client.frame() is not awaited, so without this pause the loop would never give the event
    // loop a turn, and no message could come in.
    await wait(15)
    client.frame()
  }
}

/** The player walks out of his network, and wins there. */
async function winInVain() {
  const fight = await startFight()
  await wait(50)
  // The network goes first and the win second, so the result is sent on a line that no longer
  // carries it.
  line.changeNetwork()
  fight.win()
  return fight
}

test('a result that went out on a dead line is there soon after the device has found another network', async () => {
  const { client, coins } = await winInVain()
  // Three seconds are too few for the question whether to wait on, which comes after ten. The new
  // connection is therefore owed to onOnline.
  client.run(3)
  const { now } = client
  const { platform } = await import('../../src/engine/platform')
  platform.onOnline()
  await until(client, () => client.screen('BattleSettlementWinUI'))
  expect(client.now - now).toBeLessThan(20_000)
  expect(await coins()).toBe(15_500)
})

test('who chooses to wait on for the second time gets a new connection, and his result with it', async () => {
  const { client, coins } = await winInVain()
  // Eleven seconds bring up the question in each round. Nobody tells the client of another network
  // here, so the new connection has to come from the second choice.
  for (let choice = 1; choice <= 2; choice++) {
    client.run(11)
    client.tap('继续等待')
  }
  const { now } = client
  await until(client, () => client.screen('BattleSettlementWinUI'))
  expect(client.now - now).toBeLessThan(20_000)
  expect([await coins(), client.find('继续等待')]).toEqual([15_500, null])
})

test.for(['the result', 'its confirmation'])('who goes back to the hall while %s is lost is told there what he has won, once, and is offered no fight', async (lost) => {
  // In the first case the server has not heard of the win. In the second it has paid already and
  // only the answer is dropped, so a result that is sent again may not be paid again.
  const fight = lost === 'the result' ? await winInVain() : await startFight()
  const { client, coins, unlocked, LocalStorageHelper } = fight
  if (lost === 'its confirmation') {
    fight.win()
    await loseMessage(client, cl2gs.sc_end_fight_result)
    // Changed only after the confirmation has been dropped: any earlier, the result itself could
    // have been lost, which is the other case.
    line.changeNetwork()
  }
  client.run(11)
  client.tap('返回大厅')
  // Gathers the texts before each frame, since a message that comes and goes would be missed by
  // one look at the end.
  const told = new Set<string>()
  await until(client, () => {
    for (const text of client.texts()) told.add(text)
    return client.screen('RewardUI')
  })
  expect(told).toContain('战斗已结算')
  expect(told).not.toContain('有未完成的战斗，是否继续？')
  expect([await coins(), await unlocked(), LocalStorageHelper.GetItem('BATTLE_DATA')]).toEqual([15_500, 2, null])
  expect(client.texts()).toContain('X500')
  // Three times the wait that brings up the question, so a timer that still ran for the settled
  // result would show it.
  client.run(30)
  expect(client.texts()).not.toContain('服务器还没有确认战斗结果，是否继续等待？')
  client.tap('恭喜获得')
  client.run(1)
  client.tap('btn_fight')
  await until(client, () => client.screen('BattleUI'))
  // Stage 2 was opened by the win, so the client has taken over the progress and not only the
  // coins.
  expect(fight.BattleFieldManager.GetInstance().getCurShowBattleField()!.getBattleGlobal().getCurStageId()).toBe(2)
})

test.for(['the result', 'its confirmation'])('who loads the page anew while %s is lost is told in the hall what he has won, once, and is offered no fight', async (lost) => {
  const { client: first, coins, unlocked, win } = lost === 'the result' ? await winInVain() : await startFight()
  if (lost === 'its confirmation') {
    win()
    await loseMessage(first, cl2gs.sc_end_fight_result)
  }
  const { storage } = first
  // Both rounds load the page with the same storage. The first has to tell of the win; the second
  // finds it told and shows neither the message nor the award.
  for (const isFirst of [true, false]) {
    const client = await enterGame(server, { account: String(account) }, { storage })
    const told = new Set<string>()
    const watch = () => void client.texts().forEach((text) => told.add(text))
    // Only the first round has an award to wait for. The comma calls watch before each frame and
    // leaves the screen as the condition.
    if (isFirst) await until(client, () => (watch(), client.screen('RewardUI')))
    for (let second = 0; second < 3; second++, watch()) client.run(1)
    expect([told.has('战斗已结算'), told.has('X500'), told.has('继 续')]).toEqual([isFirst, isFirst, false])
    expect([await coins(), await unlocked()]).toEqual([15_500, 2])
  }
})

test('a result that never arrived ends no fight that was begun on another device since', async () => {
  const { client: first, coins } = await winInVain()
  await enterGame(server, { account: String(account) })
  const { StageManager, UserData } = await modules()
  StageManager.GetInstance().startFight(StageType.Main, 1)
  // The second fight has to be counted before the first device comes back, or its old result would
  // meet no newer fight.
  await until(first, () => UserData.GetInstance().getUserPropValue(UserPropIds.fight_number) === 2)
  server.advance(60)
  const client = await enterGame(server, { account: String(account) }, { storage: first.storage })
  await until(client, () => client.find('战斗已结算'))
  client.run(3)
  const isOpen = await server.edit(await findPlayerId(), isFighting)
  // Being told that the fight is settled is no proof of a win here: the coins are unchanged, no
  // award is shown, and the newer fight is still open on the server.
  expect([isOpen, await coins(), client.screen('RewardUI')]).toEqual([true, 15_000, null])
})

test.for(['is dead without a word', 'is away for long'])('who has paid for the life of his hero has it, and pays once, when the line %s', async (state) => {
  const { client, field, BagData, fall } = await startFight()
  await fall()
  client.tap('btn_diamond')
  // By now the server has taken the diamonds and given the life, while the client knows of
  // neither.
  await loseMessage(client, cl2gs.sc_revive)
  line.changeNetwork()
  if (state === 'is away for long') {
    line.isDead = true
    client.run(25)
    line.isDead = false
  }
  await until(client, () => !client.screen('BattleReviveUI'))
  client.run(3)
  // Of 50 diamonds 20 are left, since a life costs 30.
  expect([field.checkIsOver(), BagData.GetInstance().getItemCount(ItemTypeId.DIAMOND)]).toEqual([false, 20])
})

test('who asks for the life of his hero while the line is away has it when that is back', async () => {
  const { client, field, BagData } = await startFight()
  client.screen<BattleUI>('BattleUI')!.startEnterFight()
  await client.until(() => field.checkInFighting())
  const { platform, usePlatform } = await import('../../src/engine/platform')
  // Held in a constant, both for the replacement to call with another address and to be put back
  // after the tap.
  const { createSocket } = platform
  usePlatform({ createSocket: () => createSocket('ws://127.0.0.1:9') })
  await cutConnection(client)
  field.onHeroDead()
  client.settle()
  client.tap('btn_diamond')
  // Put back only after the tap, so that the wish for a life arises without a connection and has
  // to be kept until there is one.
  usePlatform({ createSocket })
  await until(client, () => !client.screen('BattleReviveUI'))
  expect([field.checkIsOver(), BagData.GetInstance().getItemCount(ItemTypeId.DIAMOND)]).toEqual([false, 20])
})

test('who has gone back to the hall hears there that his result was refused, and is not offered the fight again', async () => {
  const { client, field, coins, LocalStorageHelper } = await startFight()
  line.changeNetwork()
  // Nobody wins on the first day.
  field.gameOver(true)
  client.run(11)
  client.tap('返回大厅')
  await until(client, () => client.find('战斗结果未被服务器接受，本次没有奖励。'))
  // Without a reward the save goes all the same, because a save that stayed would offer the fight
  // again.
  expect([client.screen('HallUI') !== null, client.find('返回大厅'), await coins(), LocalStorageHelper.GetItem('BATTLE_DATA')]).toEqual([true, null, 15_000, null])
})

describe('where the server fails', () => {
  const fail = (): never => { throw new Error('A fault in a fight') }
  const broken = features.map((feature) => {
    // Only the feature called 'fights' is copied, with two of its handlers replaced. The spreads
    // leave the shared objects untouched, so the other server goes on answering.
    return feature.name === 'fights' ? { ...feature, requests: { ...feature.requests, [cl2gs.cs_end_fight]: fail, [cl2gs.cs_revive]: fail } } : feature
  })
  let failing: TestServer
  beforeAll(async () => {
    // The faults are meant, so what is logged about them is kept out of the output until afterAll
    // restores the console.
    vi.spyOn(console, 'error').mockImplementation(() => {})
    failing = await TestServer.start({ features: broken })
  })
  afterAll(async () => {
    await failing.close()
    vi.mocked(console.error).mockRestore()
  })

  /** Lets each connection be silent for as long as the player waits for an answer. */
  async function waitInVain(client: Client, isWaiting: () => boolean): Promise<void> {
    const { GameNetWork } = await modules()
    // Each round waits until the client is in the game and then lets eleven seconds pass without
    // an answer. Ten rounds are the bound; if they do not suffice, the loop just ends and the
    // caller's next expectation has to notice.
    for (let silence = 0; silence < 10 && isWaiting(); silence++) {
      await until(client, () => GameNetWork.GetInstance().checkInGame(false))
      client.run(11)
    }
  }

  test('at a result, it keeps nobody out of the next fight', async () => {
    const fight = await startStage1(failing, '1')
    fight.win()
    // He reloads the page, since nothing comes.
    const client = await enterGame(failing, { account: '1' }, { storage: fight.client.storage })
    const { StageManager } = await modules()
    // While isEndDue holds, a result is still to be settled. The next fight is asked for only when
    // the client has given that up.
    await waitInVain(client, () => StageManager.GetInstance().isEndDue)
    StageManager.GetInstance().startFight(StageType.Main, 1)
    await until(client, () => client.screen('BattleUI'))
  })

  test('at a life for the hero, it lets the player end the fight', async () => {
    const { client, fall } = await startStage1(failing, '2')
    await fall()
    client.tap('btn_diamond')
    await waitInVain(client, () => client.screen('BattleReviveUI') !== null)
    expect(client.screen('BattleReviveUI')).toBeNull()
  })
})

test('who is back in the hall and in a hurry hears what became of his fight before the next one begins', async () => {
  const { client, coins, StageManager } = await winInVain()
  client.run(11)
  client.tap('返回大厅')
  const manager = StageManager.GetInstance()
  // Bound before the spy takes its place. The replacement runs it once and asks for a fight in the
  // same breath, before an answer about the last one can have come.
  const onBackInGame = manager.onBackInGame.bind(manager)
  vi.spyOn(manager, 'onBackInGame').mockImplementationOnce(() => {
    onBackInGame()
    manager.startFight(StageType.Main, 1)
  })
  // Ends with whichever screen comes first; the expectation below demands that it was the award
  // and not the board.
  await until(client, () => client.screen('RewardUI') ?? client.screen('BattleUI'))
  expect([client.screen('BattleUI'), await coins()]).toEqual([null, 15_500])
  client.run(1)
  manager.startFight(StageType.Main, 1)
  await until(client, () => client.screen('BattleUI'))
})

test.for(['继 续', '放 弃'])('%s tells that a fight is settled which was so while the player thought about it', async (answer) => {
  const { client: first } = await startFight()
  const client = await enterGame(server, { account: String(account) }, { cdnRoot: line.cdnRoot, storage: first.storage })
  const { LocalStorageHelper, BattleFieldManager } = await modules()
  await client.until(() => client.find(answer), 'the question')
  // The fight is closed on the server while the client is cut off, so the question on the screen
  // is out of date. The answer is tapped only after the client is back in the game.
  await cutConnection(client)
  await server.edit(await findPlayerId(), closeFight)
  const { GameNetWork } = await modules()
  await client.until(() => GameNetWork.GetInstance().checkInGame(false), 'the game')
  client.tap(answer)
  expect(client.find('战斗已结算')).not.toBeNull()
  expect([BattleFieldManager.GetInstance().getCurShowBattleField(), LocalStorageHelper.GetItem('BATTLE_DATA')]).toEqual([null, null])
})

test('a battle that opens while the player is asked about the last one ends the question', async () => {
  const { client: first } = await startFight()
  const client = await enterGame(server, { account: String(account) }, { cdnRoot: line.cdnRoot, storage: first.storage })
  await client.until(() => client.find('继 续'), 'the question')
  const { StageManager } = await modules()
  // His tap on the stage was on its way.
  StageManager.GetInstance().startFight(StageType.Main, 1)
  await client.until(() => client.screen('BattleUI'), 'the board')
  // A question that stayed would offer the last fight on top of the running one.
  expect(client.find('继 续')).toBeNull()
})
