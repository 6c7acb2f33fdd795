/*
 * Checks that players keep what is theirs when the server restarts with changed mission tables.
 * The setup plays accounts 1 and 2 into a second month on one server, closes it, replaces rows of
 * three tables through module mocks and starts another server on the same store file at the same
 * moment. Each test then logs in and compares the missions the client was told and the amounts the
 * server holds. The tests share that second server and its clock, so the one that moves the clock
 * by 60 days has to come last.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { UserPropIds } from '../../common/account/UserConst'
import type { Item } from '../../common/inventory/Bag'
import { BagItemIdx } from '../../common/inventory/BagConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { TaskModule, TaskProperty, TaskState, TaskType } from '../../common/missions/TaskConst'
import { MsgDef } from '../../protocol/messages'
import { unpackValues } from '../../protocol/values'
import type { Player } from '../../server/Player'
import { MIDNIGHT } from '../support/days'
import { findAll, type TestClient } from '../support/TestClient'
import type { TestServer } from '../support/TestServer'

const { cl2gs } = MsgDef
const { LevelPassport, MonthActivity } = TaskModule
const { KEY_01, KEY_03, FRUIT_MACHINE_SCORE } = ItemTypeId
const { InProgress, Finish, Gated } = TaskState
const DAY = 86_400

const folder = mkdtempSync(join(tmpdir(), 'update-'))
let server: TestServer
afterAll(async () => {
  await server.close()
  rmSync(folder, { recursive: true })
})

/** Starts the server with the tables as they are now. */
async function start(now: number): Promise<void> {
  // Modules stay cached after their first import, so without this reset the second start would run
  // on the old rows and the mocks would have no effect. The import below has to stay dynamic for
  // the same reason.
  vi.resetModules()
  const { TestServer } = await import('../support/TestServer')
  server = await TestServer.start({ now, storeFile: join(folder, 'game.db') })
}
const logIn = (account: string) => server.logIn({ account, utcOffset: 480 })

/** In the next release a table has other rows. */
function change(path: string, name: string, work: (rows: readonly object[]) => readonly object[]): void {
  // doMock is not hoisted and touches only imports that follow it, so a change takes hold at the
  // next start. The real module is loaded and just the config of one export is swapped; its other
  // exports stay as they are.
  vi.doMock(path, async (load) => {
    const module = await load<Record<string, { config: readonly object[] }>>()
    return { ...module, [name]: { ...module[name], config: work(module[name].config) } }
  })
}

const kill = (kills: number) => (player: Player) => player.tell('fightEnded', { stageType: 1, stageID: 1, isWin: false, kills, formation: [], damage: new Map() })

/** The state and progress of the missions that the client was told last. */
function missionsOf({ inbox }: TestClient, module: number): Record<number, [state: number, process: number]> {
  // An inbox can hold several of these messages for one module, and the last is the current one.
  // If there is none, the destructuring throws and the test fails.
  const { missions } = findAll(inbox, cl2gs.sc_send_module_missions).findLast(({ moduleType }) => moduleType === module)!
  // Keys that are whole numbers come out in ascending order, so Object.values yields the entries
  // by rising mission ID, whatever their order in the message.
  return Object.fromEntries(missions.map(({ values }) => {
    const mission = unpackValues(values)
    return [mission[TaskProperty.TaskID], [mission[TaskProperty.TaskStatus], mission[TaskProperty.Process]]]
  }))
}

beforeAll(async () => {
  await start(MIDNIGHT + 3600)
  for (const account of ['1', '2']) await logIn(account)
  // Into the second month and season.
  server.advance(31 * DAY)
  for (const account of ['1', '2']) {
    const client = await logIn(account)
    await server.edit(client.playerId, (player) => {
      kill(5000)(player)
      player.tell('cardGot', { card: { [BagItemIdx.quality]: 3 } as Item })
    })
    // Imported after the start, so that it belongs to the same set of modules as the running
    // server. A static import would be bound to the modules from before the reset.
    const { setValues } = await import('../../server/features/playerValues')
    await server.edit(client.playerId, (player) => setValues(player, { [UserPropIds.level]: 8 }))
    await client.ask(cl2gs.cs_diamond_store_buy_item, { itemIndex: 10007 })
    await client.ask(cl2gs.cs_finish_mission, { moduleType: LevelPassport, missionID: 30002 })
  }
  // The clock is read before closing and handed to the next start, so no game time passes during
  // the update.
  const { now } = server
  await server.close()

  const hunt = { task_type: TaskType.KillMonster, condition: [100], loop_times: 20, award: [item(FRUIT_MACHINE_SCORE, 1)] }
  change('../../common/missions/MonthTaskIDConfig', 'MonthTaskIDConfig', (rows) => [...rows, { ...hunt, index: 90007 }, { ...hunt, index: 90008 }])
  // The running month keeps 90001 and gains 90007. The month with index 2 holds 90008 alone, which
  // is what account 2 meets after 60 more days.
  change('../../common/missions/MonthActivityConfig', 'MonthActivityConfig', ([month]) => [
    { ...month, task_list: [90001, 90007] }, { ...month, index: 2, task_list: [90008] },
  ])
  change('../../common/missions/LevelPassConfig', 'LevelPassBaseConfig', ([pass]) => [{ ...pass, duration: 45 }])
  await start(now)
})

test('after an update a running month goes on as it was, and a new mission counts from then on', async () => {
  const client = await logIn('1')
  // The 5000 kills from before the update do not count for 90007. It starts at 0 and stands at 30
  // after the 30 kills below, still short of the 100 in its condition.
  expect(missionsOf(client, MonthActivity)).toEqual({ 90001: [Finish, 1], 90007: [InProgress, 0] })
  await server.edit(client.playerId, kill(30))
  expect(missionsOf(await logIn('1'), MonthActivity)).toEqual({ 90001: [Finish, 1], 90007: [InProgress, 30] })
})

test('seasons of another length begin anew: what was earned is handed over, and what was paid for brings everything once', async () => {
  const client = await logIn('1')
  const keys = () => Promise.all([KEY_01, KEY_03].map((key) => server.amountOf(client.playerId, key)))
  const [copper, golden] = await keys()
  expect([copper, golden]).toEqual([1, 5])
  const states = Object.values(missionsOf(client, LevelPassport)).map(([state]) => state)
  // At level 8 the first eight entries are finished or gated in turn, while the ninth and tenth
  // are still in progress.
  expect(states.slice(0, 10)).toEqual([Finish, Gated, Finish, Gated, Finish, Gated, Finish, Gated, InProgress, InProgress])
  for (const missionID of [30005, 30008]) await client.ask(cl2gs.cs_finish_mission, { moduleType: LevelPassport, missionID })
  expect(await keys()).toEqual([copper + 1, golden])
})

test('who comes back long after it gets no award of a mission that he has not seen, and pays anew for a new season', async () => {
  // Account 2 has not logged in since before the update, so this login meets the changed tables
  // and the passing of 60 days at once.
  server.advance(60 * DAY)
  const client = await logIn('2')
  expect(missionsOf(client, MonthActivity)).toEqual({ 90008: [InProgress, 0] })
  expect(await server.amountOf(client.playerId, FRUIT_MACHINE_SCORE)).toBe(0)
  expect(await server.amountOf(client.playerId, KEY_03)).toBe(5 + 1)
  expect(findAll(client.inbox, cl2gs.sc_send_passport_data)).toContainEqual(expect.objectContaining({ moduleType: LevelPassport, isBuy: false }))
})
