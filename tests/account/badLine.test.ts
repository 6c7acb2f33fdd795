/*
 * Plays the login and the way back into the game over connections that are slow, dead or changing.
 * Most tests send the client through one shared line whose delay and death they switch; others
 * hold back or drop messages by replacing the network's receive method. The client's clock is
 * advanced by the waiting helpers, so that timeouts of half a minute pass quickly. What is checked
 * is how many attempts are made and that the player gets in at the end.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest'
import { BagType } from '../../common/inventory/BagConst'
import { readHeader } from '../../protocol/frame'
import { MsgDef } from '../../protocol/messages'
import { BadLine } from '../support/BadLine'
import { cutConnection, enterGame, logIn, openGame } from '../support/login'
import { playOn } from '../support/playOn'
import { TestServer } from '../support/TestServer'

const server = await TestServer.start()

const line = await BadLine.to(server)
const { cdnRoot } = line
afterAll(() => {
  line.close()
  return server.close()
})
// The line is shared, so a test that stops while it is dead or slow must not pass that on to the
// next one.
beforeEach(() => Object.assign(line, { delay: 0, isDead: false }))

test('a slow line needs one attempt to bring the player back', async () => {
  const client = await enterGame(server, {}, { cdnRoot })
  const { LoginManager } = await import('../../src/account/login/LoginManager')
  const { BagData } = await import('../../src/inventory/BagData')
  const attempts = vi.spyOn(LoginManager.GetInstance(), 'reconnenct')
  // Emptied first, so that the seven cards below can only come from data sent anew.
  BagData.GetInstance().clearAll()
  // The client's clock runs many times faster than this: it waits for seconds.
  line.delay = 20
  await cutConnection(client)
  await client.until(() => BagData.GetInstance().getItemList(BagType.TYPE_CARD).length === 7, 'the bag, once more')
  expect(attempts).toHaveBeenCalledOnce()
})

test('a line that dies while the player\'s data comes back is given up after half a minute, and he gets in by another one', async () => {
  const client = await enterGame(server, { account: '5' }, { cdnRoot })
  const { GameNetWork } = await import('../../src/net/GameNetWork')
  const network = GameNetWork.GetInstance()
  await cutConnection(client)
  const receive = network.onRealWSMessage
  let isLost = false
  network.onRealWSMessage = (bytes) => {
    // Stays true once the first bag message is seen: that message and all after it are dropped, as
    // if the line had died in the middle of the data.
    isLost ||= readHeader(bytes)?.id === MsgDef.cl2gs.sc_send_bag_items
    if (!isLost) receive.call(network, bytes)
  }
  await client.until(() => isLost, 'the bag')
  // Only what is opened from now on gets through.
  line.changeNetwork()
  // Put back before the next attempt, whose messages would be dropped as well otherwise.
  network.onRealWSMessage = receive
  const start = client.now
  await client.until(() => !network.isInGameServer, 'another attempt')
  // In milliseconds of the client's clock: half a minute and a second to spare.
  expect(client.now - start).toBeLessThan(31_000)
  // Nearly in real time: the server takes its own to find out that the old connection is dead.
  await expect.poll(() => {
    client.frame()
    return network.checkInGame(false)
  }, { interval: 15 }).toBe(true)
})

test('a line that needs longer than that for his data lets him in with the next attempt', async () => {
  const client = await enterGame(server, { account: '6' })
  const { GameNetWork } = await import('../../src/net/GameNetWork')
  const { GameVars } = await import('../../src/framework/GameVars')
  const network = GameNetWork.GetInstance()
  await cutConnection(client)
  const receive = network.onRealWSMessage
  // Holds the sockets on which the bag has begun to arrive, so its size counts the attempts that
  // came that far.
  const attempts = new Set<typeof network.ws>()
  network.onRealWSMessage = (bytes) => {
    const { ws } = network
    if (readHeader(bytes)?.id === MsgDef.cl2gs.sc_send_bag_items) attempts.add(ws)
    // What comes before the bag goes through at once, such as the answers that let the client in.
    if (!attempts.has(ws)) return receive.call(network, bytes)
    // From the bag on, each message comes 60 seconds late, and is dropped if its socket has been
    // replaced by then. The second attempt is delayed just like the first.
    GameVars.timer.scheduleOnce(() => void (ws === network.ws && receive.call(network, bytes)), 60)
  }
  // A third attempt ends the waiting too, so that a client that keeps trying fails on the count
  // below.
  await client.until(() => network.checkInGame(false) || attempts.size > 2, 'the game')
  expect(attempts.size).toBe(2)
})

test('a line that dies while the player chooses a server does not hold him for ever', async () => {
  const client = await openGame(server, { cdnRoot })
  client.type('input_account', '2')
  client.type('input_password', 'secret')
  client.tap('btn_start')
  await client.until(() => client.find('进入游戏'))
  line.isDead = true
  // Long enough for the client to have lost the line before the player goes on.
  client.run(100)
  client.tap('btn_start')
  expect(client.find('正在登录……')).not.toBeNull()
  await client.until(() => client.find('连接超时，无网络连接，请检查后重试'), 'the question')
  line.isDead = false
  // Cancelling leads back to the login screen, from where the whole login has to work again.
  client.tap('取 消')
  await client.until(() => client.find('btn_start'))
  await logIn(client, { account: '2' })
})

test('a line that dies before the login does not hold the player for ever either', async () => {
  const client = await openGame(server, { cdnRoot })
  const { LoginManager } = await import('../../src/account/login/LoginManager')
  // The line dies after this address is known, so it is the login itself that gets no answer.
  await client.until(() => LoginManager.GetInstance().versionInfo, 'the address of the login server')
  line.isDead = true
  client.type('input_account', '3')
  client.type('input_password', 'secret')
  client.tap('btn_start')
  await client.until(() => client.find('连接超时，无网络连接，请检查后重试'), 'the question')
  line.isDead = false
  // Trying again goes on to the choice of a server without the name and password being typed once
  // more.
  client.tap('重 试')
  await client.until(() => client.find('进入游戏'), 'the choice of a server')
})

test('a device that goes on telling of its network disturbs neither the way into the game nor a good line', async () => {
  const client = await openGame(server, { cdnRoot })
  const { GameNetWork } = await import('../../src/net/GameNetWork')
  const { platform } = await import('../../src/engine/platform')
  const connect = vi.spyOn(GameNetWork.GetInstance(), 'connect')
  const frame = client.frame.bind(client)
  // Tells the client before every single frame that it is online, which must not make it connect
  // again.
  client.frame = (dt) => {
    platform.onOnline()
    frame(dt)
  }
  await logIn(client, { account: '4' })
  await playOn(client, 5)
  // To the login server, and to the game server.
  expect(connect).toHaveBeenCalledTimes(2)
})
