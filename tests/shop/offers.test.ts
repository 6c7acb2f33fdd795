import { afterAll, expect, test } from 'vitest'
import { TestServer } from '../support/TestServer'
import { logIn, openGame } from '../support/login'

const server = await TestServer.start({ hallDelay: 50 })
afterAll(() => server.close())

test('one offer opens after the login, pays what is bought there, and none comes again', async () => {
  const client = await openGame(server)
  await logIn(client, {}, true)
  await client.until(() => client.screen('FirstRechargeUI'), 'the offer')
  client.run(1)
  client.tap('btn_buy')
  await client.until(() => client.find('btn_take'), 'the first day')
  client.run(1)
  client.tap('btn_take')
  await client.until(() => client.screen('RewardUI'), 'its award')
  client.screen('RewardUI')!.closeSelf(false)
  client.screen('FirstRechargeUI')!.closeSelf(false)

  const { PopOutManager } = await import('../../src/framework/PopOutManager')
  PopOutManager.GetInstance().checkPopOut()
  client.run(1)
  expect(client.screen('FirstRechargeUI')).toBeFalsy()
})
