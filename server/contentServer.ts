import type { IncomingMessage, ServerResponse } from 'node:http'
import { fileURLToPath } from 'node:url'
import { SelectServerConfig } from '../common/account/SelectServerConfig'
import { EditedText } from './EditedText'
import { originOf } from './origin'
import { readNotices } from './readNotices'
import { readText } from './readText'

const root = '/vexo/Android/'
const channels = SelectServerConfig.config.map(({ main_channel }) => main_channel)

const edited = (name: string, read = readText) => new EditedText(fileURLToPath(new URL(`content/${name}`, import.meta.url)), read)
const texts = {
  'notice/notice.dat': edited('notice.dat', readNotices),
  'agreement/PrivacyPolicy.dat': edited('PrivacyPolicy.dat'),
  'agreement/UserAgreement.dat': edited('UserAgreement.dat'),
}
/** Every channel reads the same ones. */
const files = new Map(Object.entries(texts).flatMap(([path, text]) => channels.map((channel) => [`${root}${channel}/${path}`, text])))

/** Tells at the start, too, what is wrong with the texts, and has their sound state when one is spoilt later. */
export function readContent(): void {
  for (const text of Object.values(texts)) void text.get()
}

/** Answers for the content server's own addresses; false when the path is none of them. */
export function serveContent(request: IncomingMessage, response: ServerResponse, path: string): boolean {
  const file = files.get(path)
  if (file) void file.get().then((text) => text ? send(response, text) : response.writeHead(404).end())
  else if (path === `${root}ResourcesVersion.dat`) send(response, versionFile(request))
  else return false
  return true
}

function send(response: ServerResponse, text: string): void {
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
