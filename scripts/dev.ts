// The game with reload on change: Vite serves the client's sources, on the same port as the game's own servers.
import { mkdirSync } from 'node:fs'
import { createServer } from 'node:http'
import { createServer as createViteServer } from 'vite'
import { readSettings } from '../server/settings'
import { startServer } from '../server/startServer'

const settings = readSettings(process.env)
mkdirSync(settings.dataFolder, { recursive: true })

const http = createServer()
const vite = await createViteServer({ server: { middlewareMode: true, hmr: { server: http } } })
const server = await startServer({ ...settings, storeFile: `${settings.dataFolder}/game.db`, http, client: vite.middlewares })
console.log(`The game is ready: http://${settings.host}:${server.port}`)
