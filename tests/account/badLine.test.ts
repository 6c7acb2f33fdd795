import { type AddressInfo, connect, createServer, type Socket } from 'node:net'
import { afterAll, beforeEach, expect, test, vi } from 'vitest'
import { BagType } from '../../common/inventory/BagConst'
import { enterGame, logIn, openGame } from '../support/login'
import { TestServer } from '../support/TestServer'

vi.spyOn(console, 'log').mockImplementation(() => {})
const server = await TestServer.start()

/** The line between client and server: milliseconds that everything takes on it, and whether it has gone dead without a word. */
let delay = 0
let isDead = false

function carry(from: Socket, to: Socket): void {
  const later = (work: () => void) => setTimeout(() => void (isDead || work()), delay)
  from.on('data', (data) => later(() => to.write(data)))
  from.on('close', () => later(() => to.destroy()))
  from.on('error', () => {})
}

const line = createServer((near) => {
  const far = connect(server.port, '127.0.0.1')
  carry(near, far)
  carry(far, near)
})
await new Promise<void>((resolve) => line.listen(0, '127.0.0.1', resolve))
const { port } = line.address() as AddressInfo
const cdnRoot = `http://127.0.0.1:${port}/vexo/Android/`
afterAll(() => {
  line.close()
  return server.close()
})
beforeEach(() => {
  delay = 0
  isDead = false
})

test('a slow line needs one attempt to bring the player back', async () => {
  const client = await enterGame(server, {}, { cdnRoot })
  const { LoginManager } = await import('../../src/account/login/LoginManager')
  const { BagData } = await import('../../src/inventory/BagData')
  const { GameNetWork } = await import('../../src/net/GameNetWork')
  const attempts = vi.spyOn(LoginManager.GetInstance(), 'reconnenct')
  BagData.GetInstance().clearAll()
  // The client's clock runs many times faster than this: it waits for seconds.
  delay = 20
  const raw = Reflect.get(GameNetWork.GetInstance().ws!, 'raw') as { terminate(): void }
  raw.terminate()
  await client.until(() => BagData.GetInstance().getItemList(BagType.TYPE_CARD).length === 7, 'the bag, once more')
  expect(attempts).toHaveBeenCalledOnce()
})

test('a line that dies while the player chooses a server does not hold him for ever', async () => {
  const client = await openGame(server, { cdnRoot })
  client.type('input_account', '2')
  client.type('input_password', 'secret')
  client.tap('btn_start')
  await client.until(() => client.find('进入游戏'))
  isDead = true
  client.run(100)
  client.tap('btn_start')
  expect(client.find('正在登录……')).not.toBeNull()
  await client.until(() => client.find('连接超时，无网络连接，请检查后重试'), 'the question')
  isDead = false
  client.tap('取 消')
  await client.until(() => client.find('btn_start'))
  await logIn(client, { account: '2' })
})

test('a line that dies before the login does not hold the player for ever either', async () => {
  const client = await openGame(server, { cdnRoot })
  const { LoginManager } = await import('../../src/account/login/LoginManager')
  await client.until(() => LoginManager.GetInstance().versionInfo, 'the address of the login server')
  isDead = true
  client.type('input_account', '3')
  client.type('input_password', 'secret')
  client.tap('btn_start')
  await client.until(() => client.find('连接超时，无网络连接，请检查后重试'), 'the question')
  isDead = false
  client.tap('重 试')
  await client.until(() => client.find('进入游戏'), 'the choice of a server')
})
