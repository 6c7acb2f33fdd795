import { afterAll, expect, test } from 'vitest'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { MIDNIGHT } from '../support/days'
import { enterGame, findPlayerId } from '../support/login'
import { TestServer } from '../support/TestServer'

const DAY = 86_400
const server = await TestServer.start({ now: MIDNIGHT - 60 })
afterAll(() => server.close())

test('the first seven days begin at the first login and end at a midnight', async () => {
  const client = await enterGame(server, { account: '1' }, { utcOffset: 480 })
  const { SevenTaskData } = await import('../../src/missions/SevenTaskData')
  const { HeartBeat } = await import('../../src/net/HeartBeat')
  const seven = SevenTaskData.GetInstance()
  const at = (time: number) => {
    HeartBeat.GetInstance().serverTime = time
    return [seven.getCurDay(), seven.checkIsOpen()]
  }
  const end = MIDNIGHT + 6 * DAY
  expect([at(MIDNIGHT - 1), at(MIDNIGHT), at(end - 1), at(end), at(end + 1)]).toEqual([[1, true], [2, true], [7, true], [8, true], [8, false]])
  expect(client.screen('HallUI')).not.toBeNull()
})

test('each day\'s missions bring points, also late; those of the days to come wait', async () => {
  const client = await enterGame(server, { account: '2' }, { utcOffset: 480 })
  const playerId = await findPlayerId()
  await server.edit(playerId, (player) => player.tell('boxesOpened', { boxLevel: 1, count: 20 }))
  await client.until(() => client.find('btnSevenTask'))
  client.tap('btnSevenTask')
  await client.until(() => client.find('领取'))
  client.run(0.5)
  client.tap('第2天')
  expect(client.find('第2天开启')).not.toBeNull()
  const keys = () => server.amountOf(playerId, ItemTypeId.KEY_03)
  client.tap('领取')
  await client.until(() => client.screen('RewardUI'))
  // Its points are counted when they arrive.
  expect([client.read('total'), await keys()]).toEqual(['0', 1])
  client.run(0.5)
  client.tap('btn_close')
  client.run(2)
  expect(client.read('total')).toBe('25')

  // Midnight passes while he looks.
  server.advance(120)
  await client.until(() => (client.tap('第2天'), client.find('领取')))
  client.run(0.5)
  client.tap('领取')
  await client.until(() => client.screen('RewardUI'))
  expect(await keys()).toBe(2)
})
