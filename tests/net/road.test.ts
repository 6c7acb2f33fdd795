/*
 * Takes the client's real network layer through a complete login against a running test server. It
 * authenticates at the login server, picks the first game server offered, connects there with the
 * account and seed received, and waits for the role's values. The listeners drive this chain, each
 * sending the next step, so they are all registered before the first connect.
 */
import { afterAll, expect, it, vi } from 'vitest'
import { WebSocket } from 'ws'
import { MsgDef } from '../../protocol/messages'
import { Node } from '../../src/engine/Node'
import { usePlatform, type RawSocket } from '../../src/engine/platform'
import { CONNECTION_OPENED, GameNetWork } from '../../src/net/GameNetWork'
import { MsgRegisterController } from '../../src/net/MsgRegisterController'
import { netServices } from '../../src/net/netServices'
import { run, stage } from '../support/stage'
import { TestServer } from '../support/TestServer'

const { cl2gs, cl2ls } = MsgDef

vi.spyOn(console, 'log').mockImplementation(() => {})
const server = await TestServer.start()
afterAll(() => server.close())

it('leads the game\'s own connection through the login server into the game', async () => {
  const commonNode = new Node()
  stage(commonNode)
  usePlatform({ createSocket: (url) => new WebSocket(url) as unknown as RawSocket })
  netServices.commonNode = () => commonNode
  const network = GameNetWork.GetInstance()
  MsgRegisterController.RegisterAllMsgType()

  // The login server first; its socket is replaced by the one to the game server.
  let greet = (): void => network.sendMessage(cl2ls.cs_login_authenticate, { accountName: '1', accountPWD: 'secret' })
  // The arrow looks greet up whenever a connection opens. Passing greet itself would repeat the
  // login server's greeting to the game server.
  network.addSocketCallback(CONNECTION_OPENED, null, () => greet())
  network.addSocketCallback(cl2ls.sc_send_gs_list, null, ({ gsInfos }) => {
    network.sendMessage(cl2ls.cs_select_gs, { serverID: gsInfos[0].serverID })
  })
  network.addSocketCallback(cl2ls.sc_select_gs_ret, null, ({ accountID, seed, publicIP, listenPort }) => {
    // Replaced before connecting, so that the new socket opens with the right greeting.
    greet = () => network.sendMessage(cl2gs.cs_login_authenticate, { accountID, seed })
    network.connect(`ws://${publicIP}:${listenPort}`)
  })
  const name = new Promise((resolve) => {
    network.addSocketCallback(cl2gs.sc_update_role_values, null, ({ role }) => resolve(role?.name))
  })
  network.connect(`ws://127.0.0.1:${server.port}`)
  // Nothing else moves the stage here, so a timer supplies the frames that the message queues
  // need.
  const frames = setInterval(() => run(1 / 60), 5)
  expect(await name).toMatch(/^玩家/)
  clearInterval(frames)
  network.close()
})
