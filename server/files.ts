import { createHash } from 'node:crypto'
import { stat } from 'node:fs/promises'
import type { IncomingMessage, RequestListener, ServerResponse } from 'node:http'
import { extname, join, normalize, sep } from 'node:path'
import { promisify } from 'node:util'
import { brotliCompress, constants, gzip } from 'node:zlib'
import { readWhole } from './readWhole'

const types: Readonly<Record<string, string>> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.txt': 'text/plain; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.webp': 'image/webp',
  '.ico': 'image/x-icon',
  '.woff2': 'font/woff2',
  '.mp3': 'audio/mpeg',
  '.wav': 'audio/wav',
}
const compressible = new Set(['.html', '.js', '.css', '.json', '.txt', '.svg'])

type Encoding = 'br' | 'gzip' | ''

interface Served {
  tag: string
  body: Buffer
}

/** Serves the files of some folders, the first one that has the path; nothing outside of them can be reached. */
export function serveFiles(folders: readonly string[]): RequestListener {
  /** The work under way as well: whoever asks meanwhile waits for it, or a crowd would have each file compressed for everybody. */
  const cache = new Map<string, { modified: number, served: Promise<Served> }>()

  async function load(file: string, encoding: Encoding): Promise<Served | undefined> {
    const info = await stat(file).catch(() => undefined)
    const key = `${encoding}:${file}`
    const cached = cache.get(key)
    // A build takes all files away, and has written only half of the new ones at first. Open pages go on asking for the old ones.
    const isBeingBuilt = !info || Math.abs(Date.now() - info.mtimeMs) < 1000
    if (cached && (isBeingBuilt || cached.modified === info.mtimeMs)) return cached.served
    if (!info?.isFile()) return undefined
    const served = read(file, encoding)
    cache.set(key, { modified: info.mtimeMs, served })
    served.catch(() => cache.delete(key))
    return served
  }

  async function answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const path = pathOf(request)
    const encoding = compressible.has(extname(path)) ? encodingOf(request) : ''
    for (const folder of folders) {
      const served = await load(join(folder, path), encoding)
      if (served) {
        send(request, response, path, encoding, served)
        return
      }
    }
    if (isStrayLink(request)) response.writeHead(302, { Location: '/' }).end()
    else response.writeHead(404).end()
  }

  return (request, response) => {
    answer(request, response).catch((error: unknown) => {
      console.error(error)
      response.writeHead(500).end()
    })
  }
}

/** Chats take the words behind a link for a part of it. Whoever follows one asks for a page; at `/` it is missing only before the first build. */
function isStrayLink({ url, headers }: IncomingMessage): boolean {
  return url !== '/' && headers.accept?.includes('text/html') === true
}

/** The path below the folders: `normalize` leaves no way up out of a rooted path. */
function pathOf({ url = '/' }: IncomingMessage): string {
  let path = '/'
  try {
    path = decodeURIComponent(url.split('?')[0])
  } catch {
    return 'unreadable'
  }
  if (path.includes('\0')) return 'unreadable'
  const normal = normalize(`/${path}`)
  return normal.endsWith(sep) ? join(normal, 'index.html') : normal
}

function encodingOf({ headers }: IncomingMessage): Encoding {
  const accepted = String(headers['accept-encoding'] ?? '')
  return accepted.includes('br') ? 'br' : accepted.includes('gzip') ? 'gzip' : ''
}

async function read(file: string, encoding: Encoding): Promise<Served> {
  const content = await readWhole(file)
  const tag = `"${createHash('sha256').update(content).digest('base64url').slice(0, 16)}${encoding}"`
  return { tag, body: await compress(content, encoding) }
}

async function compress(content: Buffer, encoding: Encoding): Promise<Buffer> {
  if (encoding === 'br') {
    return promisify(brotliCompress)(content, { params: { [constants.BROTLI_PARAM_QUALITY]: 10 } })
  }
  return encoding === 'gzip' ? promisify(gzip)(content) : content
}

function send(request: IncomingMessage, response: ServerResponse, path: string, encoding: Encoding, { tag, body }: Served): void {
  // The bundler and the picture build put a hash of the content into these names: they never change their meaning.
  const isHashed = /^\/assets\/.*-[\w-]{8}\.\w+$|-[0-9a-f]{12}\.\w+$/.test(path)
  response.setHeader('Cache-Control', isHashed ? 'public, max-age=31536000, immutable' : 'no-cache')
  response.setHeader('ETag', tag)
  response.setHeader('Vary', 'Accept-Encoding')
  if (request.headers['if-none-match'] === tag) {
    response.writeHead(304).end()
    return
  }
  response.setHeader('Content-Type', types[extname(path)] ?? 'application/octet-stream')
  response.setHeader('Content-Length', body.length)
  response.setHeader('X-Content-Type-Options', 'nosniff')
  if (encoding) response.setHeader('Content-Encoding', encoding)
  response.end(request.method === 'HEAD' ? undefined : body)
}
