import { expect, test, vi } from 'vitest'
import { TaskModule, TaskProperty, TaskState } from '../../common/missions/TaskConst'
import type { TaskRow } from '../../common/missions/taskRow'
import { MsgDef } from '../../protocol/messages'
import { unpackValues } from '../../protocol/values'
import { countDeed } from '../../server/features/missionCounts'
import { find, TestServer } from '../support/TestServer'

const { cl2gs } = MsgDef
const purchases = vi.hoisted((): TaskRow => ({ index: 19999, task_type: 999, condition: [3], award: [] }))

vi.mock('../../common/missions/DailyTaskIDConfig', async (load) => {
  const { DailyTaskIDConfig } = await load<typeof import('../../common/missions/DailyTaskIDConfig')>()
  return { DailyTaskIDConfig: { ...DailyTaskIDConfig, config: [...DailyTaskIDConfig.config, purchases] } }
})

test('a kind of mission that the game has never had is counted up to its target', async () => {
  const server = await TestServer.start()
  const client = await server.logIn()
  const told = []
  for (let times = 0; times < 3; times++) {
    const answers = await client.hear(() => server.edit(client.playerId, (player) => countDeed(player, String(purchases.task_type), 1)))
    const news = find(answers, cl2gs.sc_update_mission_values)!
    expect(news).toMatchObject({ moduleType: TaskModule.DailyTask, missionID: purchases.index })
    told.push(unpackValues(news.values))
  }
  expect(told).toEqual([
    { [TaskProperty.Process]: 1 },
    { [TaskProperty.Process]: 2 },
    { [TaskProperty.Process]: 3, [TaskProperty.TaskStatus]: TaskState.Finish },
  ])
  await server.close()
})
