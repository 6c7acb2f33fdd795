import { afterAll, expect, test } from 'vitest'
import { enterGame } from '../support/login'
import { TestServer } from '../support/TestServer'

// The rest of the login follows half a second after the hall, as on a real server.
const server = await TestServer.start({ hallDelay: 500 })
afterAll(() => server.close())

test('the goods of the shop, which come a moment after the hall, take no tap from the start button', async () => {
  const client = await enterGame(server)
  const { MallData } = await import('../../src/shop/MallData')
  const { goods } = MallData.GetInstance()
  client.run(0.7)
  await client.until(() => MallData.GetInstance().goods !== goods, 'the goods')
  client.run(0.1)
  client.hurriedTap('btn_fight')
  await client.until(() => client.screen('BattleUI'), 'the board')
  expect(client.screen('BattleUI')).not.toBeNull()
})
