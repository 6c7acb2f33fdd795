import { UserPropIds } from '../../common/account/UserConst'
import { readHeader } from '../../protocol/frame'
import { type Client, type ClientOptions, createClient } from './client'
import type { TestServer } from './TestServer'

/** What a device holds whose player has read the notices and agreed to the terms. */
export function knownDevice(): Map<string, string> {
  return new Map([['LAST_NOTICE_TIME', String(4e9)], ['PRIVACY_AGREE', 'true']])
}

/** The game on a device that finds a test server, in front of the login screen; `sign` tells that it is there. */
export async function openGame(server: TestServer, options: ClientOptions = {}, sign = 'btn_start'): Promise<Client> {
  const client = await createClient({
    cdnRoot: `http://127.0.0.1:${server.port}/vexo/Android/`,
    storage: knownDevice(),
    now: server.now * 1000,
    ...options,
  })
  await client.until(() => client.find(sign), sign)
  return client
}

export interface Account {
  account?: string
  password?: string
}

/** From the login screen into the hall, where no offer opens by itself unless it is wanted. */
export async function logIn(client: Client, { account = '1', password = 'secret' }: Account = {}, hasOffer = false): Promise<void> {
  client.type('input_account', account)
  client.type('input_password', password)
  client.tap('btn_start')
  await enterWorld(client, hasOffer)
}

/** The same from where the login server has let him in. */
export async function enterWorld(client: Client, hasOffer = false): Promise<void> {
  const { PopOutManager } = await import('../../src/framework/PopOutManager')
  if (!hasOffer) PopOutManager.GetInstance().offers = []
  await client.until(() => client.find('进入游戏'), 'the choice of a server')
  client.tap('btn_start')
  await client.until(() => client.screen('HallUI'), 'the hall')
}

/** A player in the hall. */
export async function enterGame(server: TestServer, account?: Account, options?: ClientOptions): Promise<Client> {
  const client = await openGame(server, options)
  await logIn(client, account)
  return client
}

/** Cuts the client's connection as a lost signal does; it is done when the client has noticed. */
export async function cutConnection(client: Client): Promise<void> {
  const { GameNetWork } = await import('../../src/net/GameNetWork')
  const network = GameNetWork.GetInstance()
  const raw = Reflect.get(network.ws!, 'raw') as { terminate(): void }
  raw.terminate()
  await client.until(() => !network.checkNetWorkOpen(false))
}

/** Cuts it just before a message arrives: the server has done what the client asked for, and the client does not know. */
export async function cutBefore(client: Client, messageId: number): Promise<void> {
  const { GameNetWork } = await import('../../src/net/GameNetWork')
  const network = GameNetWork.GetInstance()
  const receive = network.onRealWSMessage
  let isLost = false
  network.onRealWSMessage = (bytes) => {
    isLost ||= readHeader(bytes)?.id === messageId
    if (!isLost) receive.call(network, bytes)
  }
  await client.until(() => isLost, `message ${messageId}`)
  await cutConnection(client)
  network.onRealWSMessage = receive
}

/** Who plays on this device. */
export async function findPlayerId(): Promise<number> {
  const { UserData } = await import('../../src/account/UserData')
  return UserData.GetInstance().getUserPropValue(UserPropIds.id)
}
