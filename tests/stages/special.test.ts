/*
 * Plays the hub's daily stages through a test client against one server whose clock starts on a
 * Wednesday. The tests enter the hub, tap through its screens and compare texts, open screens and
 * item amounts with what the rules allow. Server and clock are shared, so the order counts: the
 * second test moves the clock on by a day, and the sweeps at the end run on that later day.
 */
import { afterAll, expect, test } from 'vitest'
import { DBData } from '../../common/DBData'
import { BagItemIdx } from '../../common/inventory/BagConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { StageType } from '../../common/stages/StageConst'
import { stageCost } from '../../common/stages/StageRules'
import { WEDNESDAY } from '../support/days'
import { endFight, enterHub } from '../support/stages/hub'
import { passStages } from '../support/stages/passStages'
import { TestServer } from '../support/TestServer'

const server = await TestServer.start({ now: WEDNESDAY })
afterAll(() => server.close())

const DAY = 86_400
const { ENERGY, MAZE_TICKET, SUNNY } = ItemTypeId

test('the stage of the day comes first, and a closed one tells when it opens', async () => {
  const { client } = await enterHub(server)
  expect(client.get('modes').children.map(({ name }) => name)).toEqual(['mode_4', 'mode_6', 'mode_7', 'mode_8', 'mode_3', 'mode_5'])
  const isShown = (mode: number, mark: string) => client.get(`mode_${mode}`).child(mark)!.live
  // The first mode has both marks, mode_6 is open without being the one of the day, and mode_3 is
  // closed and has neither.
  expect([4, 6, 3].map((mode) => [isShown(mode, 'go'), isShown(mode, 'now')])).toEqual([[true, true], [true, false], [false, false]])
  expect(client.texts()).toEqual(expect.arrayContaining(['每周三、四、六、日开放', '每周一、二、六、日开放', '挑战次数：2/2', '挑战次数：0/2']))
  client.tap('mode_3')
  expect([client.find('当前资源副本已关闭，无法进行挑战') !== null, client.screen('SpecialStageSelectLevelUI')]).toEqual([true, null])
})

test('a resource stage is lost, won and swept, twice a day and each time rewarded once', async () => {
  const { client, amountOf } = await enterHub(server)
  const start = await amountOf(SUNNY)
  // The totals count from the start, not from the fight before: the loss brings 100 and the win
  // 500 more, which makes 600.
  for (const [isWin, total] of [[false, 100], [true, 600]] as const) {
    client.tap('mode_4')
    client.tap('btn_fight')
    await endFight(client, server, isWin, 'mode_4')
    expect(await amountOf(SUNNY)).toBe(start + total)
  }
  client.tap('mode_4')
  expect(client.find('可挑战次数不足')).not.toBeNull()

  // The next day the second level waits, and the first one can be swept.
  server.advance(DAY)
  await client.until(() => client.texts().includes('挑战次数：2/2'), 'the next day')
  client.run(1.1)
  client.tap('mode_4')
  expect([client.read('level'), client.find('btn_sweep')]).toEqual(['2', null])
  client.tap('btn_previous')
  // In his joy he taps twice.
  for (let taps = 0; taps < 2; taps++) client.tap('btn_sweep')
  await client.until(() => client.screen('RewardUI'), 'the award')
  await client.until(() => client.texts().includes('挑战次数：1/2'), 'the sweep')
  // The sweep pays 500, as the win did: 600 + 500 = 1100. Had the second tap counted too, it would
  // be 1600.
  expect(await amountOf(SUNNY)).toBe(start + 1100)
})

test.each([
  { mode: 'mode_4', type: StageType.Sunny, cost: ENERGY, list: 'SpecialStageSelectLevelUI' },
  { mode: 'mode_6', type: StageType.Maze, cost: MAZE_TICKET, list: 'MazeStageUI' },
] as const)('who closes $list while his sweep is under way, comes back and taps again pays once', async ({ mode, type, cost, list }) => {
  const { client, amountOf } = await enterHub(server, (player) => passStages(player, DBData.getStageConfig(type)!.size, type))
  const { StageData } = await import('../../src/stages/StageData')
  const start = await amountOf(cost)
  // Runs without an await, so no answer from the server can be handled between two calls in a row.
  const sweep = () => {
    client.tap(mode)
    client.run(0.5)
    client.tap('btn_sweep')
    client.screen(list)!.closeSelf(false)
  }
  const price = stageCost(type)[0][BagItemIdx.count]!
  sweep()
  // Three taps make two payments: the one above and the first in here fall into the same sweep,
  // while the one of the second round comes after an answer and counts anew.
  for (const sweeps of [1, 2]) {
    // No answer arrives before this second tap.
    sweep()
    await client.until(() => StageData.GetInstance().getStageFightTimes(type) === sweeps, 'the answer')
    client.screen('RewardUI')!.closeSelf(false)
    expect(await amountOf(cost)).toBe(start - sweeps * price)
  }
})
