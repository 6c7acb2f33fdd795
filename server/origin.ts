import type { IncomingMessage } from 'node:http'
import { isIPv6 } from 'node:net'

/** Where a client finds this machine: what it typed or was told, which only its own request knows. */
export interface Origin {
  readonly secure: boolean
  readonly host: string
  readonly port: number
}

/** Whose the client is: its address, as far as nobody can choose it. A proxy on this machine adds it to the end of its list. */
export function addressOf({ headers, socket }: IncomingMessage): string {
  const forwarded = isLoopback(socket.remoteAddress) && headers['x-forwarded-for']?.toString().split(',').at(-1)?.trim()
  return networkOf(forwarded || (socket.remoteAddress ?? ''))
}

/** Whoever rents one IPv6 network can have tens of thousands, which are alike in their first three groups. Other addresses stand for themselves. */
export function regionOf(address: string): string {
  return address.replace(/^(\w+:\w+:\w+):\w+$/, '$1')
}

/** Each household and each rented server has a whole network of IPv6 addresses, which the first four groups name. */
function networkOf(address: string): string {
  const [plain = ''] = address.split('%')
  if (!isIPv6(plain)) return address
  const short = new URL(`http://[${plain}]`).hostname.slice(1, -1)
  // An IPv4 address in the form of the new ones.
  if (short.startsWith('::ffff:')) return address
  const [start = [], end = []] = short.split('::').map((groups) => groups.split(':').filter(Boolean))
  return [...start, ...Array<string>(8 - start.length - end.length).fill('0'), ...end].slice(0, 4).join(':')
}

export function originOf({ headers, socket }: IncomingMessage): Origin {
  const secure = firstOf(headers['x-forwarded-proto']) === 'https' || 'encrypted' in socket
  const named = firstOf(headers['x-forwarded-host']) ?? headers.host ?? ''
  if (!URL.canParse(`http://${named}`)) return { secure, host: socket.localAddress ?? '', port: socket.localPort ?? 0 }
  const { hostname, port } = new URL(`http://${named}`)
  return { secure, host: hostname, port: Number(port) || (secure ? 443 : 80) }
}

/**
 * Whether the client runs on this very machine, as far as its request tells: a page from elsewhere names its origin, a
 * proxy mostly names itself.
 */
export function isOwnMachine({ headers, socket }: IncomingMessage): boolean {
  const { host = '', origin } = headers
  const isForwarded = Object.keys(headers).some((name) => /^(x-)?forwarded|^x-real-ip$|^via$/.test(name))
  const names = [`http://${host}`, ...(origin === undefined ? [] : [origin])]
  return !isForwarded && isLoopback(socket.remoteAddress) && names.every((name) => URL.canParse(name) && isLoopback(new URL(name).hostname))
}

function isLoopback(address = ''): boolean {
  return /^(localhost|\[?::1\]?|(::ffff:)?127\.\d+\.\d+\.\d+)$/.test(address)
}

function firstOf(header: string | string[] | undefined): string | undefined {
  return header?.toString().split(',')[0].trim()
}
