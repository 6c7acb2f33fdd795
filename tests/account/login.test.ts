/*
 * Drives simulated game clients through login, reconnection and log-out against one test server
 * that the whole file shares. A test opens a client with openGame or enterGame, taps and types on
 * its screens, and waits with client.until for a text, a screen or a change in the game's own
 * singletons. Accounts and worlds live on in the server from one test to the next, so a test that
 * depends on the past of an account creates that past itself and takes a number of its own. The
 * singletons belong to one client, which is why modules() has to be called after the client in
 * question was opened and before the next one is.
 */
import { afterAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { BagType } from '../../common/inventory/BagConst'
import { MsgDef } from '../../protocol/messages'
import { findGameServer } from '../../server/gameServers'
import type { Client } from '../support/client'
import { cutConnection, enterGame, knownDevice, logIn, openGame } from '../support/login'
import { TestServer } from '../support/TestServer'

/**
 * Silences the log and records it at once: the first test searches log.mock.calls for the
 * password.
 */
const log = vi.spyOn(console, 'log').mockImplementation(() => {})
const server = await TestServer.start()
afterAll(() => server.close())
// mockClear empties the recorded calls and keeps the silent implementation. It returns the mock,
// which is itself a function, and Vitest would run a function returned from beforeEach as a
// clean-up after the test; void prevents that.
beforeEach(() => void log.mockClear())

/** The classes of the client that was made last. */
async function modules() {
  // Imports run at call time give the classes that are current then, whereas an import at the top
  // of the file would be bound once, before any client exists. What an earlier call returned stays
  // with the earlier client.
  return {
    ...(await import('../../src/account/login/LoginManager')),
    ...(await import('../../src/account/sdk/VexoSDK')),
    ...(await import('../../src/account/UserData')),
    ...(await import('../../src/battle/field/BattleFieldManager')),
    ...(await import('../../src/engine/platform')),
    ...(await import('../../src/framework/features')),
    ...(await import('../../src/inventory/BagData')),
    ...(await import('../../src/net/GameNetWork')),
    ...(await import('../../src/net/HeartBeat')),
    ...(await import('../../src/net/NetManager')),
  }
}

const tip = (client: Client) => client.read('CenterTipsUI')

test('the first minute: notice, terms, account, choice of a server, hall', async () => {
  // An empty map is a device on which the game has never run, so notices and terms come up by
  // themselves. The same map goes to the second openGame below, which makes that one a restart on
  // the same device.
  const storage = new Map<string, string>()
  const client = await openGame(server, { storage })
  await client.until(() => client.find('欢迎来到《三萌成阵》'), 'the notices')
  client.tap('btn_close')
  client.run(1)

  client.tap('btn_start')
  await client.until(() => client.find('一、我们保存什么'), 'the terms')
  client.tap('btn_ok')
  client.run(1)

  client.type('input_account', '20231019')
  client.type('input_password', 'first minute')
  client.tap('btn_start')
  await client.until(() => client.find('星落原'), 'the newest server')
  // The newest server is preselected, so the older 晨光谷 has to be picked by hand; only a choice
  // that differs from the default can show below that it was kept.
  client.tap('btn_server')
  await client.until(() => client.find('晨光谷'), 'the list of servers')
  client.tap('晨光谷')
  client.tap('btn_close')
  client.run(1)
  // The choice outlives a lost connection, after which the login server names the newest one again.
  await cutConnection(client)
  await client.until(() => client.find('正在登录……'), 'the way back')
  await client.until(() => client.find('进入游戏'), 'the choice of a server')
  expect(client.read('server')).toBe('晨光谷')
  client.tap('btn_start')
  await client.until(() => client.screen('HallUI'), 'the hall')

  expect(client.screen('LoginUI')).toBeNull()
  const { UserData, BagData, LoginManager } = await modules()
  expect(UserData.GetInstance().getUserServerName()).toBe('晨光谷')
  expect(BagData.GetInstance().getItemList(BagType.TYPE_CARD)).toHaveLength(7)

  // Whoever finds the device or its log learns neither the password nor a way in.
  const { seed } = LoginManager.GetInstance().selectGSRet!
  // Each log call is turned into JSON because its arguments may be objects, whose content a plain
  // join would hide. The account number is expected in the result as a control: it proves that the
  // search covers text that was really written, so that the two negative checks mean something.
  const written = [...storage.values(), ...log.mock.calls.map((call) => JSON.stringify(call))].join()
  expect(written).toContain('20231019')
  expect(written).not.toContain('first minute')
  expect(written).not.toContain(seed)

  // Next time there is nothing to read, and only the password is missing.
  const again = await openGame(server, { storage })
  again.run(0.5)
  expect(again.screen('NoticeUI')).toBeNull()
  expect(again.texts()).toEqual(expect.arrayContaining(['20231019', '请输入密码']))
})

test('a server that the player has picked is his until he changes the account or comes to the login anew', async () => {
  await openGame(server)
  const { LoginManager } = await modules()
  const manager = LoginManager.GetInstance()
  // Picks server 1 for account 1, applies the change, then delivers a list that names server 2 as
  // the last one and holds nothing else. A result of 1 means that the pick survived the list, 2
  // that it was dropped.
  const selectedAfter = (change: () => void) => {
    // The account is set before the server is chosen, since a change of account drops the choice.
    // The second call leaves account 2 behind, so in the third one the reverse order would lose
    // the pick before the change under test.
    manager.account = '1'
    manager.chooseServer(findGameServer(1)!)
    change()
    manager.onGSListRet({ lastGsID: 2, gsInfos: [findGameServer(2)!] })
    return manager.curSelectGSInfo?.serverID
  }
  // Assigning the number that is already there is no change of account, so the pick stays although
  // the list does not even contain server 1.
  expect(selectedAfter(() => { manager.account = '1' })).toBe(1)
  expect(selectedAfter(() => { manager.account = '2' })).toBe(2)
  expect(selectedAfter(() => manager.init())).toBe(2)
})

test('what is typed wrongly or refused is told, and the next attempt works', async () => {
  // Creates account 70 first. An unknown number would count as a new account, and the wrong
  // password below would then not be refused.
  await enterGame(server, { account: '70' })
  const client = await openGame(server)
  client.type('input_account', 'seven')
  client.tap('btn_start')
  expect(tip(client)).toBe('请输入账号，纯数字')

  // As a Chinese keyboard writes it, with what comes along when it is copied.
  client.type('input_account', '\u202d７\u2006０\u200b\u202c ')
  client.type('input_password', 'guess')
  client.tap('btn_start')
  await client.until(() => client.find('密码不正确，或账号已被他人使用'), 'the reason')
  expect(client.find('首次登录自动创建账号')).not.toBeNull()
  expect(tip(client)).toBe('登录失败，result = 1')
  // When a line breaks, the last password goes out again: this one would be one more guess.
  const { GameNetWork } = await modules()
  // The refused client has to be off the line, without a reconnection that would send the same
  // password again.
  expect(GameNetWork.GetInstance().checkNetWorkOpen(false)).toBe(false)
  await logIn(client, { account: '70' })
})

test('a slip in a new account can be mended, and the device remembers only what is played', async () => {
  // Account 40 exists from here on and 41 does not, so the two numbers differ only in whether the
  // warning about a new account appears.
  await enterGame(server, { account: '40' })
  const storage = knownDevice()
  const client = await openGame(server, { storage })
  // Collects the password as it is displayed, either readable or as dots. Six dots for the six
  // letters of "secret" show that the input was kept while it was hidden.
  const passwords = () => client.texts().filter((text) => /^(secret|•+)$/.test(text))
  client.type('input_account', '41')
  client.type('input_password', 'secret')
  client.tap('btn_read')
  expect(passwords()).toEqual(['secret'])
  client.tap('btn_start')
  await client.until(() => client.find('新账号 41'), 'the warning')
  client.run(0.3)
  // Repeats the last tap 0.3 seconds after the warning came up, as an impatient player does. It
  // must neither confirm the new account nor close the warning, so 更改 can still be tapped
  // afterwards.
  client.tapAgain()
  client.tap('更改')
  expect(client.texts()).toEqual(expect.arrayContaining(['41', '显示', '开始游戏']))
  // The password was readable before the warning and is covered again after it, with its button
  // back to 显示.
  expect(passwords()).toEqual(['••••••'])
  // A number that was only tried must not be stored; account_info is looked at again once the hall
  // is open and then has to hold 40.
  expect(storage.has('account_info')).toBe(false)

  // Only the number is typed anew. The login succeeds with the password that was kept behind the
  // dots.
  client.type('input_account', '40')
  client.tap('btn_start')
  await client.until(() => client.find('进入游戏'), 'the choice of a server')
  expect(client.find('更改')).toBeNull()
  client.tap('btn_start')
  await client.until(() => client.screen('HallUI'), 'the hall')
  expect(storage.get('account_info')).toContain('40')
})

test('without the content server nobody can log in, until it is there', async () => {
  // The port is that of the running server and only the path leads nowhere, so the content is
  // missing while the login server can still be reached.
  const cdnRoot = `http://127.0.0.1:${server.port}/nowhere/`
  const client = await openGame(server, { cdnRoot, storage: new Map() })
  client.tap('btn_notice')
  expect(client.texts()).toContain('暂时没有公告')
  client.tap('btn_close')
  client.run(1)

  // Terms that cannot be read can still be accepted.
  client.tap('btn_start')
  await client.until(() => client.find('加载失败'))
  client.tap('btn_ok')
  client.run(1)
  client.type('input_account', '1')
  client.type('input_password', 'secret')
  client.tap('btn_start')
  await client.until(() => client.find('登录失败(1001)'))
  const { GameVars } = await import('../../src/framework/GameVars')
  // Changed in the running client: the next attempt has to load the content again from the new
  // root, without a restart and without holding on to the earlier failure.
  GameVars.cdnRoot = `http://127.0.0.1:${server.port}/vexo/Android/`
  await logIn(client)
})

test('developers name the login server themselves, and can do without one', async () => {
  // Nothing is expected to answer at port 1, so this start has to get along without any content
  // server. The last argument is the text that openGame waits for, here the developers' connection
  // screen.
  const client = await openGame(server, { isTestEnv: true, cdnRoot: 'http://127.0.0.1:1/' }, '连接服务器')
  client.type('input_address', '127.0.0.1')
  client.type('input_port', String(server.port))
  client.tap('btn_connect')
  await client.until(() => client.find('btn_start'))
  await logIn(client)

  // Takes over the storage of the first client, from which the address and the port are filled in
  // again.
  const again = await openGame(server, { isTestEnv: true, storage: client.storage }, '连接服务器')
  expect(again.texts()).toEqual(expect.arrayContaining(['127.0.0.1', String(server.port)]))
  again.tap('跳过登录')
  await again.until(() => again.screen('HallUI'))
})

test('a lost connection comes back by itself, with the same hall and nothing forgotten', async () => {
  const client = await enterGame(server)
  const hall = client.screen('HallUI')
  const { registerReset, BagData, LoginManager } = await modules()
  const reset = vi.fn()
  registerReset(reset)
  // Empties the bag on the client only. The seven cards awaited below can then come from nowhere
  // but the data that the server sends after the reconnection.
  BagData.GetInstance().clearAll()
  // Kept for a comparison by identity: another object afterwards proves that the client went
  // through the login server again instead of reusing its old reply.
  const ticket = LoginManager.GetInstance().selectGSRet
  await cutConnection(client)

  await client.until(() => BagData.GetInstance().getItemList(BagType.TYPE_CARD).length === 7, 'the bag, once more')
  expect(LoginManager.GetInstance().selectGSRet).not.toBe(ticket)
  // The very same screen object, so the hall was neither closed nor rebuilt. The registered reset
  // stays silent for the same reason: coming back as the same player forgets nothing.
  expect(client.screen('HallUI')).toBe(hall)
  expect(client.screen('LoginUI')).toBeNull()
  expect(reset).not.toHaveBeenCalled()
})

test('who falls asleep on the way back into the game goes on there when he wakes up', async () => {
  const client = await enterGame(server, { account: '30' })
  const { LoginManager, GameNetWork } = await modules()
  const { selectGSRet } = LoginManager.GetInstance()
  await cutConnection(client)
  // Stops at the moment between the two servers: the login server has given a new reply, and the
  // game has not been entered with it yet. The sleep has to fall exactly here.
  await client.until(() => LoginManager.GetInstance().selectGSRet !== selectGSRet, 'the leave to enter')
  // The original has to be taken before the spy replaces it, or the mock would call itself without
  // end. It is bound because performance.now needs its object as this.
  const now = performance.now.bind(performance)
  const clock = vi.spyOn(performance, 'now').mockImplementation(() => now() + 600_000)
  // The client's own clock jumps by the same ten minutes as performance.now, so that both tell the
  // same story.
  client.now += 600_000
  // Waits for either outcome, so that a failure ends here at once and is named by the check of
  // LoginUI instead of by a timeout.
  await client.until(() => GameNetWork.GetInstance().checkInGame(false) || client.screen('LoginUI'), 'the game')
  clock.mockRestore()
  expect(client.screen('LoginUI')).toBeNull()
})

test('the way back leads to the world where the player was, whatever is selected by now', async () => {
  const client = await enterGame(server, { account: '20' })
  const { UserData } = await modules()
  const user = UserData.GetInstance()
  // Every entry into the game replaces the user info object, and its identity is the signal for
  // the return. The old object must still be in place when this is called; after a return that is
  // already complete it would wait for another one.
  const comeBack = async () => {
    const before = user.getUserInfo()
    await client.until(() => user.getUserInfo() !== before, 'the way back')
    return user.getUserServerName()
  }
  await cutConnection(client)
  // Another device looks into another world meanwhile, which the login server then names as the last one.
  const other = await server.logIn({ account: '20', server: 1 })
  // Closed, and awaited, so that this test is about the choice of the world and not about two
  // devices that compete for one account.
  other.socket.close()
  await other.closed
  expect(await comeBack()).toBe('星落原')
  // The second cut shows that the first way back did not replace the remembered world by the one
  // that the login server named.
  await cutConnection(client)
  expect(await comeBack()).toBe('星落原')
})

test('a world that closes says so, on the way back as on the login screen', async () => {
  const client = await enterGame(server, { account: '21' })
  const world = findGameServer(2)!
  // The server runs in this process and shares the world object with the test. The state is put
  // back even if the test fails, because the other tests enter this world too.
  onTestFinished(() => { world.state = 1 })
  world.state = 0
  await cutConnection(client)
  await client.until(() => client.find('维护中'), 'the reason')
  expect([client.screen('HallUI'), client.screen('LoginUI') !== null]).toEqual([null, true])

  world.state = 1
  client.run(2)
  client.type('input_account', '21')
  client.type('input_password', 'secret')
  client.tap('btn_start')
  await client.until(() => client.find('进入游戏'))
  // Closes the world after the login server has answered and before the player enters, so the
  // refusal meets him at the choice of a server. He stays there and is not sent back to the
  // account.
  world.state = 0
  client.tap('btn_start')
  await client.until(() => client.find('维护中'), 'the reason')
  expect([client.find('正在登录……'), client.find('进入游戏') !== null]).toEqual([null, true])

  // The list tells when it is open again.
  world.state = 1
  // The client holds its own copy of the state. Opening the list fetches it again, and the wait
  // makes sure that the new state has arrived before the next start.
  client.tap('btn_server')
  const { SelectServerData } = await import('../../src/account/servers/SelectServerData')
  await client.until(() => SelectServerData.GetInstance().getGSData(2)?.state === 1, 'the list')
  client.tap('btn_close')
  client.run(0.5)
  client.tap('btn_start')
  // Taps the notices while the entry is under way; no NoticeUI may be left in the hall.
  client.tap('btn_notice')
  await client.until(() => client.screen('HallUI'), 'the hall')
  expect(client.screen('NoticeUI')).toBeNull()
})

test('a player who may not come back lands on the login screen and learns why', async () => {
  const client = await enterGame(server, { account: '8' })
  const { LoginManager } = await modules()
  // The way back uses the password held in memory, so replacing it has the same effect as a change
  // made on another device.
  LoginManager.GetInstance().password = 'changed elsewhere'
  await cutConnection(client)
  await client.until(() => client.screen('LoginUI'), 'the login screen')
  await client.until(() => client.find('登录失败，result = 1'))
  expect(client.screen('HallUI')).toBeNull()

  // The same of the game server, in front of the login screen.
  await client.until(() => client.find('btn_start'))
  const manager = LoginManager.GetInstance()
  const selected = vi.spyOn(manager, 'onSelectGameServerSuccess')
  // The inner call meets the spy again, but the one-time implementation is used up by then and the
  // spy passes on to the real method. So the genuine handler runs once, with a seed that the game
  // server refuses.
  selected.mockImplementationOnce((reply) => manager.onSelectGameServerSuccess({ ...reply, seed: 'forged' }))
  client.type('input_account', '8')
  client.type('input_password', 'secret')
  client.tap('btn_start')
  await client.until(() => client.find('进入游戏'))
  client.tap('btn_start')
  await client.until(() => client.find('开始游戏'), 'another chance')
  expect(tip(client)).toBe('登录失败，result = 1')
  // The password was right and only the entry failed, so the hint to type it again must not
  // appear.
  expect(client.find('密码不正确，请重新输入')).toBeNull()
  await logIn(client, { account: '8' })
})

test('who gives up an unreachable server is back on the login screen', async () => {
  const client = await enterGame(server)
  const { NetManager } = await modules()
  // A port at which no server is expected, so that every attempt to reconnect fails until the game
  // asks the player. The later logIn works, so the port does not outlast the next login.
  NetManager.GetInstance().port = '1'
  await cutConnection(client)
  await client.until(() => client.find('连接超时，无网络连接，请检查后重试'), 'the question')
  client.tap('取 消')
  await client.until(() => client.find('btn_start'))
  expect(client.screen('HallUI')).toBeNull()
  await logIn(client)
})

test('a second device takes over, and the first one stays away', async () => {
  const first = await enterGame(server, { account: '10' })
  // Fetched before the second client is made; afterwards modules() would return the heartbeat of
  // that one.
  const { HeartBeat } = await modules()
  const second = await enterGame(server, { account: '10' })
  await first.until(() => first.find('您的账号在别的设备登录，请确认是否为本人登录'), 'the warning')
  // Only the confirmation is offered, for a way to cancel would suggest that this device could
  // stay in the game.
  expect(first.find('取 消')).toBeNull()
  // No watch is left that would bring the first one back.
  await first.until(() => !HeartBeat.GetInstance()._isCheckTimeOut)
  first.tap('确 定')
  await first.until(() => first.find('btn_start'))
  expect(second.screen('HallUI')).not.toBeNull()
})

test('a device that comes back by itself leaves the one in use alone', async () => {
  const unattended = await enterGame(server, { account: '22' })
  await cutConnection(unattended)
  const inUse = await server.logIn({ account: '22' })
  // This device is a bare connection without a game behind it, so it has to answer by itself. A
  // heartbeat in reply to every message shows that somebody is still there.
  inUse.socket.on('message', () => inUse.send(MsgDef.common.cs_heart_beat_pone, { time: server.now }))
  await unattended.until(() => unattended.find('您的账号在别的设备登录，请确认是否为本人登录'), 'the warning')
  // The returning device gets the warning, and the connection of the other one has to stay open.
  expect(inUse.socket.readyState).toBe(inUse.socket.OPEN)
})

test('after a log-out another account finds nothing of the last one, which finds all of its own', async () => {
  const storage = knownDevice()
  const client = await enterGame(server, { account: '11' }, { storage })
  const { BattleFieldManager, UserData, VexoSDK, registerReset } = await modules()
  const seen: string[] = []
  // Registered before the recording reset, so the recording one runs only if an exception does not
  // end the round.
  registerReset(() => { throw new Error('broken') })
  // Notes the name as it is at the time of the reset. The name of the old player proves that the
  // round came before the data of the new one had overwritten it.
  registerReset(() => void seen.push(UserData.GetInstance().getUserName()))
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {})
  const firstName = UserData.GetInstance().getUserName()

  const logOut = async () => {
    VexoSDK.GetInstance().onSDKCallback(JSON.stringify({ callback_type: 3, ret_code: 8, ret_data: '{}' }))
    await client.until(() => client.find('btn_start'), 'the login screen')
    expect(client.screen('HallUI')).toBeNull()
  }
  // A fight that still runs would take the next player's picks.
  const battles = BattleFieldManager.GetInstance()
  const { CardData } = await import('../../src/inventory/CardData')
  const cards = CardData.GetInstance()
  battles.showBattleField({ stageType: 1, stageId: 1, days: 1, heroTypeId: cards.getHeroFightTypeIdList(), roleTypeIdList: cards.getRoleFightTypeIdList() })
  await logOut()
  expect(battles.getCurShowBattleField()).toBeNull()
  // Forgets what was reported up to here, so that the single error expected below belongs to the
  // later change of account.
  errors.mockClear()
  await logIn(client, { account: '11' })
  // The same account came back, so nobody was told to forget. The round depends on who logs in
  // next and not on the log-out.
  expect(seen).toEqual([])
  await logOut()
  await logIn(client, { account: '12' })
  // Everybody forgets before the first data of the new player, also when one of them fails.
  expect(seen).toEqual([firstName])
  expect(errors).toHaveBeenCalledOnce()
  expect(UserData.GetInstance().getUserName()).not.toBe(firstName)
  errors.mockRestore()
})
