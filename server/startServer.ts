import { createServer, type RequestListener, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { WebSocketServer } from 'ws'
import { MsgDef } from '../protocol/messages'
import { Connection, type Listener } from './Connection'
import { readContent, serveContent } from './contentServer'
import type { Feature } from './Feature'
import { features as allFeatures } from './features'
import { GameServer } from './GameServer'
import { LoginServer } from './LoginServer'
import type { GameSettings } from './settings'
import { StartError } from './StartError'
import { Store } from './Store'
import { Tickets } from './Tickets'

/** Phones vanish without a word: after a minute of silence the system asks whether the other end is still there. */
const watchful = { keepAlive: true, keepAliveInitialDelay: 60_000 }
/** After so many requests for files a client opens its next connection. */
const MAX_REQUESTS = 100
/** The largest request names a few hundred cards. */
const MAX_FRAME = 64 * 1024
/** A message of that size comes in fewer pieces on any line. Each that waits for the next takes a hundred times its size. */
const MAX_PIECES = 128

export interface ServerOptions {
  port: number
  host: string
  /** The file that keeps everything, or ':memory:'. */
  storeFile: string
  game: GameSettings
  /** Serves the client itself. */
  client: RequestListener
  /** The listener of the port, when others use it too. */
  http?: Server
  features?: readonly Feature[]
}

export interface RunningServer {
  readonly port: number
  readonly game: GameServer
  close(): Promise<void>
}

/** Content server, login server and game server, all on one port. */
export async function startServer(options: ServerOptions): Promise<RunningServer> {
  const { game: settings, features = allFeatures, http = createServer(watchful) } = options
  const store = new Store(options.storeFile)
  const tickets = new Tickets()
  const login = new LoginServer(store, tickets)
  const game = new GameServer(store, settings, features, tickets)

  // Nobody reads hundreds of answers at once: whoever asks for them on and on keeps everybody else waiting.
  http.maxRequestsPerSocket = MAX_REQUESTS
  http.on('dropRequest', (_request, socket) => socket.destroy())
  http.on('request', (request, response) => {
    const path = request.url?.split('?')[0] ?? '/'
    if (request.method !== 'GET' && request.method !== 'HEAD') response.writeHead(405).end()
    else if (!serveContent(request, response, path)) options.client(request, response)
  })

  // The addresses of the two servers differ in nothing: the first message tells which one is wanted.
  const sockets = acceptClients(http, (id, connection) => {
    if (id === MsgDef.cl2ls.cs_login_authenticate) return login.connect(connection)
    return id === MsgDef.cl2gs.cs_login_authenticate ? game.connect(connection) : undefined
  })

  await openPort(http, options).catch((error: unknown) => {
    store.close()
    throw error
  })
  readContent()
  const clock = setInterval(() => void game.tick(), 1000)

  return {
    port: (http.address() as AddressInfo).port,
    game,
    async close() {
      clearInterval(clock)
      game.close()
      // No farewell: who plays, or is on his way back into the game, comes again by himself when the server does.
      for (const client of sockets.clients) client.close(1011)
      const patience = setTimeout(() => {
        for (const client of sockets.clients) client.terminate()
        http.closeAllConnections()
      }, 1000)
      await new Promise((resolve) => http.close(resolve))
      clearTimeout(patience)
      store.close()
    },
  }
}

/** Takes the game's own connections; `listen` finds the server that the first message of each is for. */
function acceptClients(http: Server, listen: (id: number, connection: Connection) => Listener | undefined): WebSocketServer {
  const sockets = new WebSocketServer({
    noServer: true,
    maxPayload: MAX_FRAME,
    maxFragments: MAX_PIECES,
    maxBufferedChunks: MAX_PIECES,
    perMessageDeflate: false,
    // One message of a client at a time: whoever sends thousands at once waits for them, not everybody else.
    allowSynchronousEvents: false,
  })
  http.on('upgrade', (request, socket, head) => {
    // The game's connections name no protocol; others belong to whoever shares the port.
    if (request.headers['sec-websocket-protocol']) {
      if (http.listenerCount('upgrade') === 1) socket.destroy()
      return
    }
    sockets.handleUpgrade(request, socket, head, (client) => new Connection(client, request, listen))
  })
  return sockets
}

function openPort(http: Server, options: ServerOptions): Promise<void> {
  return new Promise<void>((resolve, reject) => {
    http.once('error', reject)
    // A number that is no port fails at once.
    http.listen(options.port, options.host, resolve)
  }).catch((error: NodeJS.ErrnoException) => {
    throw new StartError(cannotListen(error, options))
  })
}

function cannotListen({ code, message }: NodeJS.ErrnoException, { port, host }: ServerOptions): string {
  if (code === 'EADDRINUSE') return `Port ${port} is taken. Set PORT to use another one.`
  if (code === 'EACCES' || code === 'ERR_SOCKET_BAD_PORT') return `Port ${port} is not allowed. Set PORT to use another one.`
  return `Nobody can be reached at ${host}:${port} (${message}). Set HOST and PORT to use another address.`
}
