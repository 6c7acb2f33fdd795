import { afterAll, expect, test, vi } from 'vitest'
import { createClient } from '../support/client'
import { knownDevice } from '../support/login'
import { TestServer } from '../support/TestServer'

vi.spyOn(console, 'log').mockImplementation(() => {})
const server = await TestServer.start()
afterAll(() => server.close())

const INIT = 0
const LOGIN = 1

/** The game on a phone with a publisher's SDK, which answers when the test wants it. */
async function openOnPhone() {
  const client = await createClient({ isUseSDK: true, cdnRoot: `http://127.0.0.1:${server.port}/vexo/Android/`, storage: knownDevice() })
  const { LoginManager } = await import('../../src/account/login/LoginManager')
  const { VexoSDK } = await import('../../src/account/sdk/VexoSDK')
  const sdk = VexoSDK.GetInstance()
  const login = vi.spyOn(sdk, 'login')
  const answer = (callback_type: number, ret_code: number, data: object = {}) => {
    sdk.onSDKCallback(JSON.stringify({ callback_type, ret_code, ret_data: JSON.stringify(data) }))
  }
  return { client, login, answer, manager: LoginManager.GetInstance() }
}

const player = { user_name: '77', password: 'token', main_channel: 'somewhere', sub_channel: '1' }

test('the SDK logs the player in as soon as it has started', async () => {
  const { client, login, answer, manager } = await openOnPhone()
  await client.until(() => manager.isLoginAfterSDKInit)
  client.run(1.5)
  expect(client.find('input_account')).toBeNull()
  expect(client.find('btn_start')).toBeNull()
  expect(login).not.toHaveBeenCalled()
  answer(INIT, 1)
  expect(login).toHaveBeenCalledOnce()
  await client.until(() => manager.versionInfo)
  answer(LOGIN, 4, player)
  await client.until(() => client.find('进入游戏'), 'the choice of a server')
})

test('without an answer the player can start by himself, and hears of a failure', async () => {
  const { client, answer } = await openOnPhone()
  answer(INIT, 1)
  await client.until(() => client.find('btn_start'), 'the start button after a while')
  client.tap('btn_start')
  client.run(0.5)
  answer(LOGIN, 5, { code: 42 })
  client.settle()
  expect(client.read('CenterTipsUI')).toBe('登录失败(42)')
  expect(client.find('btn_start')).not.toBeNull()
  answer(LOGIN, 4, player)
  await client.until(() => client.find('进入游戏'), 'the choice of a server')
})
