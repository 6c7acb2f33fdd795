import { existsSync } from 'node:fs'
import { serveFiles } from './files'
import './logErrors'

if (!existsSync('dist/client/index.html')) {
  console.error('The game is not built yet: `npm run build` does that.')
  // The server can do without the client, but not without the messages between them.
  if (!existsSync('protocol/generated')) process.exit(1)
}
const { launch } = await import('./launch')
await launch({ client: serveFiles(['dist/client', 'dist/assets']) })
