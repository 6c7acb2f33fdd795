/*
 * Checks what the server concludes from where a request comes from: whether the player sits at
 * this machine, and by which address he is known. The first two tables feed hand-made requests to
 * the functions, and the last test sees the outcome in a running server through the setting for
 * free purchases.
 */
import type { IncomingMessage } from 'node:http'
import { expect, it } from 'vitest'
import { addressOf, isOwnMachine } from '../../server/origin'
import { TestServer } from '../support/TestServer'

const host = 'localhost:8080'

it.each([
  [true, '127.0.0.1', { host }],
  [true, '::ffff:127.0.0.1', { host: '127.0.0.1:8080', origin: 'http://127.0.0.1:8080' }],
  [true, '::1', { host: '[::1]:8080' }],
  [false, '192.168.1.7', { host }],
  [false, '::ffff:10.0.0.1', { host }],
  // A page from elsewhere, a name that was bent to this machine, proxies.
  [false, '127.0.0.1', { host, origin: 'https://evil.example' }],
  [false, '127.0.0.1', { host, origin: 'null' }],
  [false, '127.0.0.1', { host: '127.0.0.1.evil.example' }],
  [false, '127.0.0.1', { host: 'game.example' }],
  [false, '127.0.0.1', { host, 'x-forwarded-for': '1.2.3.4' }],
  [false, '127.0.0.1', { host, forwarded: 'for=1.2.3.4' }],
  [false, '127.0.0.1', {}],
])('tells who plays on this machine: %s for %s %o', (expected, remoteAddress, headers) => {
  // The functions get just headers and a remote address; anything else they read of the request
  // would be undefined.
  expect(isOwnMachine({ headers, socket: { remoteAddress } } as unknown as IncomingMessage)).toBe(expected)
})

// IPv6 addresses shrink to their first four groups, without leading zeros. In 2001:db8::7:1:2:3:4
// the gap stands for a single zero group, hence 2001:db8:0:7.
it.each([
  ['1.2.3.4', '1.2.3.4'],
  ['::ffff:1.2.3.4', '::ffff:1.2.3.4'],
  ['2001:db8:0:7::1', '2001:db8:0:7'],
  ['2001:0DB8:0000:0007:ffff:1:2:3', '2001:db8:0:7'],
  ['2001:db8::7:1:2:3:4', '2001:db8:0:7'],
  ['2001:db8::1', '2001:db8:0:0'],
  ['fe80::1%eth0', 'fe80:0:0:0'],
])('knows %s by %s, directly and behind a proxy', (remoteAddress, expected) => {
  const requests = [{ headers: {}, socket: { remoteAddress } }, { headers: { 'x-forwarded-for': `9.9.9.9, ${remoteAddress}` }, socket: { remoteAddress: '::1' } }]
  expect(requests.map((request) => addressOf(request as unknown as IncomingMessage))).toEqual([expected, expected])
})

it('purchases are free for those whom the setting names', async () => {
  for (const [freePurchases, isFree] of [['ownMachine', true], [false, false]] as const) {
    const server = await TestServer.start({ freePurchases })
    const { playerId } = await server.logIn()
    expect(await server.edit(playerId, (player) => player.buysForFree)).toBe(isFree)
    await server.close()
  }
})
