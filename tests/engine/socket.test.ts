/*
 * Runs ClientSocket against a real WebSocketServer on the loopback interface, which echoes what it
 * receives. The server is started once for all tests and its address goes into url, the default
 * address of connect. A test has its own log, to which the handlers set by connect write short
 * strings, so the order of events can be compared directly. As events arrive later, the tests poll
 * the log, and they empty it in place because the handlers hold that same array.
 */
import { once } from 'node:events'
import type { AddressInfo } from 'node:net'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { WebSocket, WebSocketServer } from 'ws'
import { ClientSocket } from '../../src/engine/ClientSocket'
import { type RawSocket, usePlatform } from '../../src/engine/platform'

let server: WebSocketServer
let url = ''

beforeAll(async () => {
  usePlatform({ createSocket: (address) => new WebSocket(address) as unknown as RawSocket })
  // Port 0 lets the system pick a free port, so the address can be read only after 'listening'.
  server = new WebSocketServer({ port: 0, host: '127.0.0.1' })
  server.on('connection', (socket) => socket.on('message', (data) => socket.send(data)))
  await once(server, 'listening')
  url = `ws://127.0.0.1:${(server.address() as AddressInfo).port}`
})
afterAll(() => server.close())

function connect(name: string, log: string[], address = url): ClientSocket {
  const socket = new ClientSocket(address)
  socket.onOpen = () => log.push(`${name} open`)
  socket.onMessage = (bytes) => log.push(`${name} got ${bytes.join(' ')}`)
  socket.onClose = ({ code }) => log.push(`${name} closed ${code}`)
  socket.onError = () => log.push(`${name} failed`)
  return socket
}

test('an own close is told once, later, and before anything of the next connection', async () => {
  const log: string[] = []
  const first = connect('first', log)
  // Sent before the connection is open. No echo of 9 shows up before "first got 1 2", so such
  // bytes are dropped and not kept for later.
  first.send(new Uint8Array([9]))
  await expect.poll(() => log).toEqual(['first open'])
  first.send(new Uint8Array([1, 2]))
  await expect.poll(() => log).toEqual(['first open', 'first got 1 2'])
  log.length = 0

  first.close()
  first.close()
  // One that is closed while it still connects ends in the same way.
  connect('second', log).close()
  connect('mute', log).dispose()
  // No handler may run within close or dispose. The second close of first adds no entry later on,
  // and mute, being disposed, reports nothing at all.
  expect(log).toEqual([])
  const third = connect('third', log)
  await expect.poll(() => log.at(-1)).toBe('third open')
  expect(log).toEqual(['first closed 1000', 'second closed 1000', 'third open'])
  third.dispose()
})

test('a server that ends a connection on which it has said nothing has not done so on purpose', async () => {
  const log: string[] = []
  const [silent, used] = [connect('silent', log), connect('used', log)]
  await expect.poll(() => log.length).toBe(2)
  used.send(new Uint8Array([1]))
  await expect.poll(() => log.at(-1)).toBe('used got 1')
  log.length = 0
  // Both connections get code 1000 from the server. The one that had an echo reports 1000, the one
  // that never received a message reports 1006. The log is sorted because the order between two
  // connections is not fixed.
  for (const client of server.clients) client.close(1000)
  await expect.poll(() => [...log].sort()).toEqual(['silent closed 1006', 'used closed 1000'])
  silent.dispose()
  used.dispose()
})

test('a connection that cannot be made fails and closes', async () => {
  const log: string[] = []
  connect('none', log, 'nowhere')
  // Even an address that is no URL must not throw out of connect or report at once, since the
  // handlers are set after the constructor returns.
  expect(log).toEqual([])
  await expect.poll(() => log).toEqual(['none failed', 'none closed 1006'])
})
