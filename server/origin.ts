import type { IncomingMessage } from 'node:http'

/** Where a client finds this machine: what it typed or was told, which only its own request knows. */
export interface Origin {
  readonly secure: boolean
  readonly host: string
  readonly port: number
}

export function originOf({ headers, socket }: IncomingMessage): Origin {
  const secure = firstOf(headers['x-forwarded-proto']) === 'https' || 'encrypted' in socket
  const named = firstOf(headers['x-forwarded-host']) ?? headers.host ?? ''
  if (!URL.canParse(`http://${named}`)) return { secure, host: socket.localAddress ?? '', port: socket.localPort ?? 0 }
  const { hostname, port } = new URL(`http://${named}`)
  return { secure, host: hostname, port: Number(port) || (secure ? 443 : 80) }
}

function firstOf(header: string | string[] | undefined): string | undefined {
  return header?.toString().split(',')[0].trim()
}
