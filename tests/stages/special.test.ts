import { afterAll, expect, test, vi } from 'vitest'
import { bagOf } from '../../server/features/bag'
import { sendStages, unlockNext } from '../../server/features/stageProgress'
import { TestServer } from '../../server/testing'
import { UserPropIds } from '../../src/account/UserConst'
import { ItemTypeId } from '../../src/inventory/ItemConst'
import { StageType } from '../../src/stages/StageConst'
import type { Client } from '../support/client'
import { enterGame } from '../support/login'

vi.spyOn(console, 'log').mockImplementation(() => {})
// A Wednesday, for everybody who lives by UTC: the day of the sun.
const server = await TestServer.start({ now: 1_700_049_600 })
afterAll(() => server.close())

const { Main } = StageType
const DAY = 86_400
let account = 500

/** A player who has come as far as the special stages, before their hub. */
async function enterHub() {
  const client = await enterGame(server, { account: String(++account) }, { utcOffset: 0 })
  const { UserData } = await import('../../src/account/UserData')
  const { StageData } = await import('../../src/stages/StageData')
  const playerId = UserData.GetInstance().getUserPropValue(UserPropIds.id)
  const edit = <Result>(work: Parameters<typeof server.edit<Result>>[1]) => server.edit(playerId, work)
  await edit((player) => {
    for (let id = 1; id < 5; id++) unlockNext(player, Main, id)
    sendStages(player, Main, 1, 2, 3, 4, 5)
  })
  await client.until(() => StageData.GetInstance().checkStageUnlocked(Main, 5))
  client.tap('way_资源')
  client.run(0.5)
  return { client, edit, sunny: () => edit((player) => bagOf(player).getItemCount(ItemTypeId.SUNNY)) }
}

/** Ends the open fight as if it had been fought. */
async function endFight(client: Client, days: number, isWin: boolean): Promise<void> {
  const { BattleFieldManager } = await import('../../src/battle/field/BattleFieldManager')
  await client.until(() => client.screen('BattleUI'), 'the board')
  const field = BattleFieldManager.GetInstance().getCurShowBattleField()!
  server.advance(1000)
  field.getBattleGlobal().setCurDay(days)
  field.gameOver(isWin)
  await client.until(() => client.find('btn_ok'), 'the result')
  client.tap('btn_ok')
  await client.until(() => client.find('mode_4'), 'the hub')
  client.run(1.1)
}

/** From the hub into the highest level. */
function startFight(client: Client): void {
  client.tap('mode_4')
  client.tap('btn_fight')
}

test('the stage of the day comes first, and a closed one tells when it opens', async () => {
  const { client } = await enterHub()
  const modes = client.get('modes').children
  expect(modes.map(({ name }) => name)).toEqual(['mode_4', 'mode_6', 'mode_7', 'mode_8', 'mode_3', 'mode_5'])
  const read = (mode: number, label: string) => client.get(`mode_${mode}`).child(label)!.live && client.get(`mode_${mode}`).child(label)!
  expect(['go', 'now'].map((mark) => [4, 6, 3].map((mode) => Boolean(read(mode, mark))))).toEqual([[true, true, false], [true, false, false]])
  expect(client.texts()).toEqual(expect.arrayContaining(['每周三、四、六、日开放', '每周一、二、六、日开放', '挑战次数：2/2', '挑战次数：0/2']))
  client.tap('mode_3')
  expect([client.find('当前资源副本已关闭，无法进行挑战') !== null, client.screen('SpecialStageSelectLevelUI')]).toEqual([true, null])
})

test('a resource stage is lost, won and swept, twice a day and each time rewarded once', async () => {
  const { client, sunny } = await enterHub()
  const start = await sunny()
  startFight(client)
  await endFight(client, 2, false)
  expect(await sunny()).toBe(start + 100)
  startFight(client)
  await endFight(client, 5, true)
  expect(await sunny()).toBe(start + 600)
  client.tap('mode_4')
  expect(client.find('可挑战次数不足')).not.toBeNull()

  // The next day the second level waits, and the first one can be swept.
  server.advance(DAY)
  await client.until(() => client.texts().includes('挑战次数：2/2'), 'the next day')
  client.run(1.1)
  client.tap('mode_4')
  expect([client.read('level'), client.find('btn_sweep')]).toEqual(['2', null])
  client.tap('btn_previous')
  client.tap('btn_sweep')
  await client.until(() => client.screen('RewardUI'), 'the award')
  expect([await sunny(), client.read('times')]).toEqual([start + 1100, '挑战次数：1/2'])
})
