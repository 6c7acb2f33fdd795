import type { IncomingMessage } from 'node:http'

/** Where a client finds this machine: what it typed or was told, which only its own request knows. */
export interface Origin {
  readonly secure: boolean
  readonly host: string
  readonly port: number
}

/** Where the client itself is. A proxy on this machine adds the address to the end of its list. */
export function addressOf({ headers, socket }: IncomingMessage): string {
  const forwarded = isLoopback(socket.remoteAddress) && headers['x-forwarded-for']?.toString().split(',').at(-1)?.trim()
  return forwarded || (socket.remoteAddress ?? '')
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
