// The game with reload on change: Vite serves the client's sources, on the same port as the game's own servers.
import { createServer } from 'node:http'
import { createServer as createViteServer } from 'vite'
import { launch } from '../server/launch'

const http = createServer()
const vite = await createViteServer({ server: { middlewareMode: true, hmr: { server: http } } })
await launch({ http, client: vite.middlewares })
