/*
 * Plays the daily boss through the client's screens, while the server's clock starts on a fixed
 * day and is moved by whole days. The tests share one server and enter the hub through enterBoss;
 * what the screen shows is compared with what the server holds. Two of them cross midnight, one
 * within a fight and one on the open screen.
 */
import { afterAll, expect, test } from 'vitest'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { todaysBoss } from '../../server/features/stageProgress'
import type { Client } from '../support/client'
import { WEDNESDAY } from '../support/days'
import { endFight, enterHub } from '../support/stages/hub'
import { TestServer } from '../support/TestServer'

const server = await TestServer.start({ now: WEDNESDAY })
afterAll(() => server.close())

const { COIN } = ItemTypeId
const DAY = 86_400
const enterBoss = () => enterHub(server, undefined, 'way_领主')

/** Which tasks wait to be claimed, and which were. */
function tasks(client: Client): string[] {
  // The keys are child nodes of a task. Only the words of live ones are joined, so a task with
  // neither gives an empty string and the result keeps one entry for each slot.
  const marks = { redDot: 'ready', gated: 'taken' }
  return [0, 1, 2].map((slot) => Object.entries(marks).filter(([name]) => client.get(`task${slot}`).child(name)!.live).map(([, mark]) => mark).join())
}

test('the boss is beaten twice a day, and his tasks are paid once', async () => {
  const { client, amountOf } = await enterBoss()
  const coins = await amountOf(COIN)
  client.tap('task0')
  expect(client.read('taskDesc')).toBe('通关领主挑战关卡。')
  client.tap('tipsMask')
  client.tap('btn_fight')
  await endFight(client, server, false, 'task0')
  expect([await amountOf(COIN), tasks(client)[0], client.read('times')]).toEqual([coins + 100, '', '今日可挑战次数：1/2'])
  client.tap('btn_fight')
  await endFight(client, server, true, 'task0')
  expect([await amountOf(COIN), tasks(client)[0], client.read('record')]).toEqual([coins + 200, 'ready', '最高记录10'])
  client.tap('task0')
  // Tapped again before the answer to the first tap has come: the award of 1000 is added once, 200
  // + 1000 = 1200.
  client.tap('task0')
  await client.until(() => client.screen('RewardUI'), 'the award')
  client.screen('RewardUI')!.closeSelf(false)
  await client.until(() => tasks(client)[0] === 'taken')
  expect(await amountOf(COIN)).toBe(coins + 1200)
  client.tap('btn_fight')
  expect(client.find('可挑战次数不足')).not.toBeNull()
})

test('at midnight another boss comes, and the last one no longer counts', async () => {
  const { client, edit } = await enterBoss()
  const boss = await edit(todaysBoss)
  client.tap('btn_fight')
  await client.until(() => client.screen('BattleUI'), 'the board')
  server.advance(DAY)
  await endFight(client, server, true, 'task0')
  // The bosses go round in a ring of ten: 3 is followed by 4, and 10 by 10 % 10 + 1 = 1.
  expect(await edit(todaysBoss)).toBe((boss % 10) + 1)
  expect([tasks(client), client.read('record'), client.read('times')]).toEqual([['', '', ''], '最高记录0', '今日可挑战次数：2/2'])
  // The screen has followed: the fight begins.
  client.tap('btn_fight')
  await client.until(() => client.screen('BattleUI'), 'the board')
})

test('the screen that stays open over midnight fights the new boss', async () => {
  const { client } = await enterBoss()
  const { StageData } = await import('../../src/stages/StageData')
  // Read before the clock moves, since the wait below ends when the number differs from this one.
  const boss = StageData.GetInstance().getBossStageId()
  server.advance(DAY)
  await client.until(() => StageData.GetInstance().getBossStageId() !== boss, 'the next boss')
  client.tap('btn_fight')
  await client.until(() => client.screen('BattleUI'), 'the board')
})
