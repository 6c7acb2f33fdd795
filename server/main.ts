import { mkdirSync } from 'node:fs'
import { serveFiles } from './files'
import { readSettings } from './settings'
import { startServer } from './startServer'

const settings = readSettings(process.env)
mkdirSync(settings.dataFolder, { recursive: true })

const server = await startServer({
  ...settings,
  storeFile: `${settings.dataFolder}/game.db`,
  client: serveFiles(['dist/client', 'dist/assets']),
})
const host = settings.host.includes(':') ? `[${settings.host}]` : settings.host
console.log(`The game is ready: http://${host}:${server.port}`)
const { freePurchases } = settings.game
if (freePurchases) console.log(`Purchases are free for ${freePurchases === true ? 'everybody' : 'players on this machine'}; FREE_PURCHASES=0 ends that.`)

for (const signal of ['SIGINT', 'SIGTERM'] as const) {
  process.once(signal, () => void server.close().then(() => process.exit()))
}
