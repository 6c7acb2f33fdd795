import { readFileSync } from 'node:fs'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { originOf } from './origin'

const root = '/vexo/Android/'
const channels = ['local', 'taptap', 'wq-cn']

/** The texts that an operator changes without a new release; every channel reads the same ones. */
const texts = new Map<string, Buffer>(['notice/notice.dat', 'agreement/PrivacyPolicy.dat', 'agreement/UserAgreement.dat'].flatMap((path) => {
  const text = readFileSync(new URL(`content/${path.split('/')[1]}`, import.meta.url))
  return channels.map((channel) => [`${root}${channel}/${path}`, text])
}))

/** Answers for the content server's own addresses; false when the path is none of them. */
export function serveContent(request: IncomingMessage, response: ServerResponse, path: string): boolean {
  const text = path === `${root}ResourcesVersion.dat` ? versionFile(request) : texts.get(path)
  if (!text) return false
  response.setHeader('Content-Type', 'text/plain; charset=utf-8')
  response.setHeader('Cache-Control', 'no-store')
  // A client that was loaded from elsewhere may read these too.
  response.setHeader('Access-Control-Allow-Origin', '*')
  response.end(text)
  return true
}

/** Sends the client to the login server at the very address that it has just used. */
function versionFile(request: IncomingMessage): string {
  const { secure, host, port } = originOf(request)
  return JSON.stringify({ loginServers: { default: { ws: secure ? 'wss' : 'ws', loginIp: host, loginPort: String(port) } } })
}
