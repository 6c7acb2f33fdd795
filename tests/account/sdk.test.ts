/*
 * Plays the publisher's SDK and the player at the same time, with the real login manager and one
 * shared server in between. ScriptedSDK notes what the game asks for, to be read with sdk.asked,
 * and answers only when a test calls start, letIn or answer. This lets a test decide whether an
 * answer comes late, twice, unasked or not at all. Most scenarios start the SDK and then wait for
 * the version info before they let the player in.
 */
import { afterAll, expect, test, vi } from 'vitest'
import { SDKCallbackType, SDKResultCode } from '../../src/account/sdk/SDKConst'
import { cutConnection, enterWorld, openGame } from '../support/login'
import { ScriptedSDK, sdkPlayer } from '../support/ScriptedSDK'
import { TestServer } from '../support/TestServer'

const server = await TestServer.start()
afterAll(() => server.close())

/** The game on a phone with a publisher's SDK. */
async function openOnPhone(sdk = new ScriptedSDK()) {
  const client = await openGame(server, { isUseSDK: true, native: sdk }, 'LoginUI')
  // Imported after openGame, so that the manager and the SDK wrapper are those of the client just
  // made.
  const { LoginManager } = await import('../../src/account/login/LoginManager')
  const { VexoSDK } = await import('../../src/account/sdk/VexoSDK')
  return { client, sdk, manager: LoginManager.GetInstance(), game: VexoSDK.GetInstance() }
}

test('the SDK logs the player in as soon as it has started, and hears who plays', async () => {
  const { client, sdk, manager } = await openOnPhone()
  // The game wants to log in before the SDK is ready. The wish has to be kept and not sent, so
  // LOGIN is still empty here and follows as soon as start is called.
  await client.until(() => manager.isLoginAfterSDKInit)
  client.run(1.5)
  expect(client.find('input_account')).toBeNull()
  expect(client.find('btn_start')).toBeNull()
  expect(sdk.asked('LOGIN')).toEqual([])
  sdk.start()
  expect(sdk.asked('LOGIN')).toEqual([''])
  // The version info names the login servers, so it has to be there before the SDK's answer can
  // lead to a login.
  await client.until(() => manager.versionInfo)
  sdk.letIn()
  await enterWorld(client)
  const [report] = sdk.asked('SUBMIT_EXTEND_DATA').map((text) => JSON.parse(text) as object)
  // The level is sent as text, and the creation time begins with 13 digits, the length of a
  // present-day time in milliseconds.
  expect(report).toMatchObject({ data_type: 3, role_level: '1', role_create_time: expect.stringMatching(/^\d{13}/) as string })
  expect(Object.keys(report!)).toHaveLength(31)
})

test('a second answer to the login does not throw the player out', async () => {
  const { client, sdk, manager } = await openOnPhone()
  sdk.start()
  await client.until(() => manager.versionInfo)
  sdk.letIn()
  // Two answers in a row before the world is entered, and a third one after it: none of them may
  // start a second login that replaces the first.
  sdk.letIn()
  await enterWorld(client)
  sdk.letIn()
  await client.until(() => manager.isConnectGS)
  expect(client.screen('HallUI')).not.toBeNull()
})

test('who changes his account in the SDK comes in by the login screen, also when the goodbye is lost', async () => {
  const { client, sdk, manager } = await openOnPhone()
  const { UserData } = await import('../../src/account/UserData')
  const enterAs = async (user_name: string) => {
    // Waits for both: the screen alone could be there before the version info, and an answer that
    // comes too early would find no login server.
    await client.until(() => manager.versionInfo && client.screen('LoginUI'), 'the login screen')
    sdk.letIn({ ...sdkPlayer, user_name })
    await enterWorld(client)
    return UserData.GetInstance().getUserName()
  }
  const leave = () => sdk.answer(SDKCallbackType.LOGOUT, SDKResultCode.LOGOUT_SUCCESS)
  sdk.start()
  const first = await enterAs('78')
  // Another user arrives without any log-out before him. That alone has to bring the game back to
  // the login screen, where enterAs lets him in.
  sdk.letIn({ ...sdkPlayer, user_name: '79' })
  expect(await enterAs('79')).not.toBe(first)
  leave()
  // Comes directly after the log-out, before the login screen can be up; enterAs then waits for
  // that screen and repeats the answer.
  sdk.letIn({ ...sdkPlayer, user_name: '78' })
  expect(await enterAs('78')).toBe(first)
  // The connection breaks right after the log-out. The game must end at the login screen and not
  // reconnect the player who has just left.
  leave()
  await cutConnection(client)
  await client.until(() => client.screen('LoginUI'), 'the login screen')
})

test('without an answer the player can start by himself, and hears of a failure', async () => {
  const { client, sdk } = await openOnPhone()
  sdk.start()
  await client.until(() => client.find('btn_start'), 'the start button after a while')
  // The reason displayed is the code inside the data when there is one, 42, and otherwise the
  // result code of the callback itself, 5.
  for (const [data, reason] of [[{ code: 42 }, 42], [null, 5]] as const) {
    client.tap('btn_start')
    client.run(0.5)
    sdk.answer(1, 5, data)
    client.settle()
    expect(client.texts()).toContain(`登录失败(${reason})`)
    expect(client.find('btn_start')).not.toBeNull()
  }
  // Too soon for the SDK, which hears nothing of this attempt.
  client.tap('btn_start')
  await client.until(() => client.find('btn_start'), 'the start button after a while')
  // An answer counts even if the SDK was not asked by this attempt.
  sdk.letIn()
  await client.until(() => client.find('进入游戏'), 'the choice of a server')
})

test('who finds no login server in the version file gets in as soon as it is mended', async () => {
  const { client, sdk, manager } = await openOnPhone()
  sdk.start()
  await client.until(() => manager.versionInfo)
  // Overwrites the loaded info with one that lacks any login server. The next tap on start gets
  // through, so the info has to be fetched anew and not reused.
  manager.versionInfo = { loginServers: {} }
  sdk.letIn()
  await client.until(() => client.find('登录失败(1003)'))
  await client.until(() => client.find('btn_start'))
  client.tap('btn_start')
  await client.until(() => client.find('进入游戏'), 'the choice of a server')
})

test('two logins within two seconds are one', async () => {
  const { client, sdk, game } = await openOnPhone()
  client.run(1)
  // The calls come at 0, 1.9 and 2.0 seconds. The second falls within two seconds of the first and
  // is dropped; the third is sent, which also shows that a dropped call does not prolong the wait.
  for (const pause of [1.9, 0.1, 0]) {
    game.login()
    client.run(pause)
  }
  expect(sdk.asked('LOGIN')).toHaveLength(2)
})

test('the SDK gets what it knows, in its order, with its usual values', async () => {
  const { client, sdk, game } = await openOnPhone()
  // The unknown key has to vanish and the missing ones get their usual values. The result is
  // compared as text and not as an object, because the order of the keys matters too.
  game.pay({ product_id: 10023, product_idea: 'unknown' })
  expect(sdk.asked('DEAL')).toEqual([
    `{"buy_num":1,"coin_num":10,"order_id":${client.now},"pay_notify_url":"","price":1000000,"product_desc":"","product_id":10023,` +
    '"product_name":"","ratio":1,"role_id":"","role_level":1,"role_name":"","server_id":1,"server_name":"","vip_level":"0","coin":"0",' +
    '"more_pay":0,"user_id":0}',
  ])
  // A report of type 0 must not reach the SDK: only the one of type 3 is found below.
  game.submitExtendData(0, {})
  // The number 12 becomes text, and the nested parameters become a JSON text of their own inside
  // the report.
  game.submitExtendData(3, { role_level: 12, extras_params: { a: 1 }, unknown: 1 })
  expect(sdk.asked('SUBMIT_EXTEND_DATA').map((text) => JSON.parse(text) as object)).toEqual([
    expect.objectContaining({ data_type: 3, role_level: '12', extras_params: '{"a":1}', age: '0' }),
  ])
  game.copyText('123')
  game.logout(false)
  game.quit()
  // Quitting ends the process directly and does not go through EXIT, whose list stays empty.
  expect([sdk.asked('COPY_TEXT_TO_CLIPBOARD'), sdk.asked('LOGOUT'), sdk.asked('KILL_APP_PROCESS'), sdk.asked('EXIT')]).toEqual([['123'], [''], [''], []])
})

// The values are the channel, the app id, the small tips and whether the SDK is in use, in this
// order. An empty or unreadable configuration must not stop the start: it yields the defaults,
// with the SDK in use, whereas sdk_type 0 turns it off.
test.each([
  ['{"main_channel":"taptap","app_id":"9","small_tip":1,"sdk_type":0}', ['taptap', '9', true, false]],
  ['', ['', '0', false, true]],
  ['no JSON', ['', '0', false, true]],
])('a configuration of %s is read as far as it goes', async (config, values) => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const { game } = await openOnPhone(new ScriptedSDK(config))
  expect([game.getMainChannel(), game.getAppId(), game.getSmallTips(), game.isUseSDK()]).toEqual(values)
})
