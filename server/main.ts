import { serveFiles } from './files'
import { launch } from './launch'

await launch({ client: serveFiles(['dist/client', 'dist/assets']) })
