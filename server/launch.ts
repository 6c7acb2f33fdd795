import { mkdirSync } from 'node:fs'
import { networkInterfaces } from 'node:os'
import { setFlagsFromString } from 'node:v8'
import { makeRowsAhead } from '../common/table'
import { checkAccess } from './checkAccess'
import { loadRedeemCodes } from './loadRedeemCodes'
import './logErrors'
import { machineClock } from './machineClock'
import { readSettings, type Settings } from './settings'
import { StartError } from './StartError'
import { startServer, type RunningServer, type ServerOptions } from './startServer'

/** Starts the server as its settings say, tells where it is, and ends it in order. */
export async function launch(options: Pick<ServerOptions, 'client' | 'http' | 'features'>): Promise<void> {
  // Clears the memory when it has grown by half. V8 would wait for much more, and with a thousand players take 100 MB for nothing.
  setFlagsFromString('--heap-growing-percent=50')
  try {
    const settings = readSettings(process.env)
    makeFolder(settings.dataFolder)
    const storeFile = `${settings.dataFolder}/game.db`
    const clock = machineClock(storeFile)
    const game = { ...settings.game, clock: () => clock() + settings.clockOffset, redeemCodes: await loadRedeemCodes() }
    // No player has to wait for the tables.
    makeRowsAhead()
    const server = await startServer({ ...settings, game, storeFile, ...options })
    endInOrder(server)
    tell(settings, server.port)
  } catch (error) {
    if (!(error instanceof StartError)) throw error
    console.error(error.message)
    process.exit(1)
  }
}

/** Comes before all that reads there: who cannot use the folder is told so. */
function makeFolder(folder: string): void {
  // What the server makes is for its owner alone: the passwords of all players are in it.
  process.umask(0o077)
  try {
    mkdirSync(folder, { recursive: true })
  } catch (error) {
    throw new StartError(`The folder ${folder} cannot be made (${(error as NodeJS.ErrnoException).code}). Set DATA_DIR to use another one.`)
  }
  checkAccess(folder)
}

function tell({ host, game: { freePurchases } }: Settings, port: number): void {
  const addresses = addressesOf(host).map((address) => `http://${address.includes(':') ? `[${address}]` : address}:${port}`)
  console.log(`The game is ready: ${addresses.join(' or ')}`)
  if (freePurchases === true) console.log('Purchases are free for everybody. FREE_PURCHASES=0 ends that.')
  // Some proxies don't say that they are one: then all players seem to play here.
  if (freePurchases === 'ownMachine') console.log('Purchases are free for who plays on this machine. Behind a proxy, set FREE_PURCHASES=0.')
}

/** What to type on this machine, and on a phone in the same network if the server can be reached from there. */
function addressesOf(host: string): string[] {
  if (host !== '0.0.0.0' && host !== '::') return [host]
  const others = Object.values(networkInterfaces()).flatMap((addresses = []) => addresses)
  return ['127.0.0.1', ...others.filter(({ family, internal }) => family === 'IPv4' && !internal).map(({ address }) => address)]
}

function endInOrder(server: RunningServer): void {
  let isEnding = false
  const end = () => {
    if (!isEnding) void server.close().then(() => process.exit())
    isEnding = true
  }
  for (const signal of ['SIGINT', 'SIGTERM'] as const) process.once(signal, end)
  // npm ends only the shell in which it has started this process.
  const { ppid, env } = process
  if (env.npm_lifecycle_event) setInterval(() => process.ppid !== ppid && end(), 500).unref()
}
