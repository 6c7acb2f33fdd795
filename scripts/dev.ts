// The game as it stands in the sources: Vite serves the client's, on the same port as the game's own servers, and loads the
// page anew when they change. When others change, `tsx watch` starts all of this anew.
import { createServer } from 'node:http'
import { resolve } from 'node:path'
import { createServer as createViteServer, normalizePath, type Plugin } from 'vite'
import { buildArt } from '../art/build'
import { generateMessages } from './generateMessages'

const client = normalizePath(resolve('src'))
/** All that a browser may ask for: in the other folders are the players' passwords. */
const open = ['art', 'common', 'node_modules', 'protocol', 'src'].map((folder) => resolve(folder))

/** The page loads anew only when the letters of a new text are there, and not just before the server goes. */
const inTime: Plugin = {
  name: 'in-time',
  async handleHotUpdate({ file }) {
    if (!file.startsWith(client)) return []
    await buildArt()
  },
}

generateMessages()
await buildArt()
// It reads what has just been generated.
const { launch } = await import('../server/launch')
const http = createServer()
const vite = await createViteServer({ clearScreen: false, plugins: [inTime], server: { middlewareMode: true, hmr: { server: http }, fs: { allow: open } } })
await launch({ http, client: vite.middlewares })
for (const signal of ['SIGINT', 'SIGTERM'] as const) {
  process.once(signal, () => {
    // Browsers ask again for a page that has broken off, but not for one that came with errors.
    http.closeAllConnections()
    void vite.close()
  })
}
