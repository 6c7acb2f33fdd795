import { readFile } from 'node:fs/promises'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { originOf } from './origin'

const root = '/vexo/Android/'
const channels = ['local', 'taptap', 'wq-cn']
const paths = ['notice/notice.dat', 'agreement/PrivacyPolicy.dat', 'agreement/UserAgreement.dat']

/** The texts that an operator changes while the game runs; every channel reads the same ones. */
const files = new Map(paths.flatMap((path) => {
  const file = new URL(`content/${path.split('/')[1]}`, import.meta.url)
  return channels.map((channel) => [`${root}${channel}/${path}`, file])
}))

/** Answers for the content server's own addresses; false when the path is none of them. */
export function serveContent(request: IncomingMessage, response: ServerResponse, path: string): boolean {
  const file = files.get(path)
  if (file) readFile(file).then((text) => send(response, text), () => response.writeHead(404).end())
  else if (path === `${root}ResourcesVersion.dat`) send(response, versionFile(request))
  else return false
  return true
}

function send(response: ServerResponse, text: string | Buffer): void {
  response.setHeader('Content-Type', 'text/plain; charset=utf-8')
  response.setHeader('Cache-Control', 'no-store')
  // A client that was loaded from elsewhere may read these too.
  response.setHeader('Access-Control-Allow-Origin', '*')
  response.end(text)
}

/** Sends the client to the login server at the very address that it has just used. */
function versionFile(request: IncomingMessage): string {
  const { secure, host, port } = originOf(request)
  return JSON.stringify({ loginServers: { default: { ws: secure ? 'wss' : 'ws', loginIp: host, loginPort: String(port) } } })
}
