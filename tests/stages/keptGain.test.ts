/*
 * Follows a gain from a won first stage into the second: the player wins with five, one of them is
 * kept in StageData, and the battle of the next main stage must begin with it once. In between the
 * game is closed at different moments, or answers of the server come twice or late. A closed game
 * is played by entering again with the storage of the former client, so what is not in that
 * storage or on the server is lost.
 */
import { afterAll, expect, test, vi } from 'vitest'
import type { OfferItem } from '../../common/battle/picks/offers'
import { StageType } from '../../common/stages/StageConst'
import { readHeader } from '../../protocol/frame'
import { MsgDef } from '../../protocol/messages'
import { startRecord } from '../support/battle/stages'
import { prop } from '../support/board/offers'
import type { Client } from '../support/client'
import { cutConnection, enterGame } from '../support/login'
import { loseMessage, modules, startStage1 } from '../support/stages/stage1'
import { TestServer } from '../support/TestServer'

const { cl2gs } = MsgDef

const server = await TestServer.start()
afterAll(() => server.close())

/**
 * Raised before each new fight, so that every player starts with an empty account. `reload` reads
 * the same counter and therefore returns to the player who began last.
 */
let account = 0
const gains = [1005, 1020, 1021, 1022, 1026].map((id) => prop(id, startRecord().roleTypeIdList[0]))

/** A player in the first stage, with five gains of which he may keep one. */
async function fightWithGains() {
  const fight = await startStage1(server, String(++account))
  // Goes straight to the controller without an offer on the screen, so that the five gains are the
  // same in each run.
  for (const gain of gains) fight.field.getBattleGlobal().getPropController().onSelectPropItem(gain)
  return fight
}

async function winWithGains() {
  const fight = await fightWithGains()
  fight.win()
  return fight
}

/** He opens the game anew on the same device. */
const reload = ({ storage }: Client) => enterGame(server, { account: String(account) }, { storage })

/** The gains with which the open battle has begun. */
async function gainsOfBattle(): Promise<OfferItem[]> {
  const { BattleFieldManager } = await modules()
  const { selectPropMapData } = BattleFieldManager.GetInstance().getCurShowBattleField()!.getBattleGlobal().getPropController().getLocalTempData()
  // The map holds lists of gains. Flattened, a gain that was added twice counts as two, which a
  // look at the keys would not show.
  return Object.values(selectPropMapData).flat()
}

/**
 * Does not wait for the battle, so that a caller can disturb the answer to this request.
 */
async function askForNext(): Promise<void> {
  const { StageManager } = await modules()
  StageManager.GetInstance().startFight(StageType.Main, 2)
}

/** As soon as the server has said what became of the last one. */
async function beginNext(client: Client): Promise<void> {
  const { StageManager } = await modules()
  await client.until(() => !StageManager.GetInstance().isEndDue, 'its word')
  await askForNext()
  await client.until(() => client.screen('BattleUI'), 'the board')
}

const showResult = (client: Client) => client.until(() => client.screen('BattleSettlementWinUI'), 'the result')
async function leaveResult(client: Client): Promise<void> {
  await showResult(client)
  client.run(1)
  client.hurriedTap('btn_ok')
}

test.each<[point: string, play: (client: Client) => unknown]>([
  ['before he sees the result', (client) => loseMessage(client, cl2gs.sc_end_fight_result)],
  ['at the result', showResult],
  ['as he leaves it', leaveResult],
  ['while the wheel turns', async (client) => {
    // The moments differ in time alone: two seconds after leaving the result the wheel is still
    // turning, after five it stands and `btn_sure` can be tapped.
    await leaveResult(client)
    client.run(2)
  }],
  ['when it has stopped', async (client) => {
    await leaveResult(client)
    client.run(5)
    client.tap('btn_sure')
  }],
])('who closes the game %s begins the next main stage with one gain, once', async (_point, play) => {
  const { client: first } = await winWithGains()
  await play(first)
  const client = await reload(first)
  await beginNext(client)
  expect(await gainsOfBattle()).toHaveLength(1)
  // Neither that battle nor the next one has it again.
  await reload(client)
  // This is asked after another reload, with the battle already begun: the kept gain must be gone
  // from what the player comes back to, not just from the memory of the client before.
  const { StageData } = await modules()
  expect(StageData.GetInstance().getKeepSkillData()).toBeNull()
})

test.each([false, true])('who closes the game as soon as nobody is left on the last day has won, and begins the next main stage with one gain; a pick is open: %s', async (isPicking) => {
  const { client: first, field } = await fightWithGains()
  const global = field.getBattleGlobal()
  global.setCurDay(global.getMaxDay())
  server.advance(60)
  global.setIsSelectingProp(isPicking)
  // Ends the fight without waiting for a result screen; the reload follows at once. The win has to
  // be found again from what was stored by then.
  field.onClear()
  await beginNext(await reload(first))
  expect(await gainsOfBattle()).toHaveLength(1)
})

test('who closes the game while the next battle opens still has the gain when he goes on with it, once', async () => {
  const { client: first } = await winWithGains()
  await showResult(first)
  let client = await reload(first)
  const { BattleFieldManager } = await modules()
  let atThatMoment = new Map<string, string>()
  vi.spyOn(BattleFieldManager.GetInstance(), 'showBattleField').mockImplementationOnce(() => {
    // A copy, so that later writes of this client cannot change the state of the moment. The error
    // then stops the battle from opening, as if the game had been closed right here.
    atThatMoment = new Map(client.storage)
    throw new Error('The game is closed')
  })
  // Swallows one report, the one expected for the error thrown above.
  vi.spyOn(console, 'error').mockImplementationOnce(() => {})
  await askForNext()
  await client.until(() => atThatMoment.size > 0, 'the battle')

  // The same map serves both times: going on with the battle a second time must again show one
  // gain, not two.
  for (const storage of [atThatMoment, atThatMoment]) {
    client = await enterGame(server, { account: String(account) }, { storage })
    await client.until(() => client.find('继 续'), 'the question')
    client.tap('继 续')
    await client.until(() => client.screen('BattleUI'), 'the board')
    expect(await gainsOfBattle()).toHaveLength(1)
    const { StageData } = await modules()
    expect(StageData.GetInstance().getKeepSkillData()).toBeNull()
  }
})

/** The next message with this id comes twice. */
async function hearTwice(client: Client, id: number): Promise<void> {
  const { GameNetWork } = await modules()
  const network = GameNetWork.GetInstance()
  const receive = network.onRealWSMessage
  network.onRealWSMessage = (bytes) => {
    receive.call(network, bytes)
    // A message with another id, or without a readable header, has been passed on once and leaves
    // the trap in place.
    if (readHeader(bytes)?.id !== id) return
    // The handler is put back before the second delivery. This ends the doubling after one
    // message, and it is also the sign that the wait below looks for.
    network.onRealWSMessage = receive
    receive.call(network, bytes)
  }
  await client.until(() => network.onRealWSMessage === receive, `message ${id}`)
}

test.each<[how: string, disturb: (client: Client, id: number) => Promise<void>]>([
  ['twice', hearTwice],
  ['with the next connection only', async (client, id) => {
    await loseMessage(client, id)
    await cutConnection(client)
  }],
])('the next main stage has the drawn gain once when answers come %s', async (_how, disturb) => {
  const { client, StageData } = await winWithGains()
  await disturb(client, cl2gs.sc_end_fight_result)
  await leaveResult(client)
  client.run(5)
  client.tap('btn_sure')
  // Read before the next stage is asked for, since the kept gain is null once that battle is open.
  const drawn = StageData.GetInstance().getKeepSkillData()!
  await askForNext()
  // The same disturbance strikes a second time: first the answer that ends the old fight, now the
  // one that starts the new.
  await disturb(client, cl2gs.sc_start_fight_result)
  await client.until(() => client.screen('BattleUI'), 'the board')
  expect(await gainsOfBattle()).toEqual([drawn])
  expect(StageData.GetInstance().getKeepSkillData()).toBeNull()
})
