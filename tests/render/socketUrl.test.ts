/*
 * Checks that a socket address stays as it is, except that a page over https, where browsers block
 * plain `ws:`, is led to its own host over `wss:`.
 */
import { expect, it } from 'vitest'
import { socketUrl } from '../../src/render/socketUrl'

it.each([
  ['ws://inside:8080', 'http:', 'ws://inside:8080'],
  ['ws://inside:8080', 'https:', 'wss://game.example:8443'],
  ['wss://other.example:1', 'https:', 'wss://other.example:1'],
])('leads %s from a page over %s to %s', (url, protocol, expected) => {
  expect(socketUrl(url, { protocol, host: 'game.example:8443' })).toBe(expected)
})
