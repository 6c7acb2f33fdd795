/*
 * Asks the server's HTTP side for the login address, notices and game files, and checks status,
 * headers and body. The files come from a temporary folder with two served roots and one file
 * outside both. Compression is wrapped in a counter, so that a test can tell work done once from
 * work repeated. One server answers nearly all tests, so files added by a test stay for the later
 * ones.
 */
import { once } from 'node:events'
import { mkdirSync, mkdtempSync, rmSync, utimesSync, writeFileSync } from 'node:fs'
import { request, type IncomingHttpHeaders } from 'node:http'
import { connect } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { brotliDecompressSync } from 'node:zlib'
import type * as Zlib from 'node:zlib'
import { afterAll, beforeAll, describe, expect, it, vi } from 'vitest'
import { serveFiles } from '../../server/files'
import { TestServer } from '../support/TestServer'

/**
 * Hoisted together with the mock below, whose factory runs before ordinary variables of this
 * module are set.
 */
const compressions = vi.hoisted(() => ({ count: 0 }))
vi.mock('node:zlib', async (importOriginal) => {
  const original = await importOriginal<typeof Zlib>()
  const brotliCompress = (...args: Parameters<typeof original.brotliCompress>) => {
    compressions.count += 1
    original.brotliCompress(...args)
  }
  return { ...original, brotliCompress }
})

const root = mkdtempSync(join(tmpdir(), 'files-'))
let server: TestServer

beforeAll(async () => {
  mkdirSync(join(root, 'client/assets'), { recursive: true })
  mkdirSync(join(root, 'pictures'))
  // Lies beside the served folders, as bait for the paths that try to climb out.
  writeFileSync(join(root, 'secret.txt'), 'secret')
  writeFileSync(join(root, 'client/index.html'), '<h1>game</h1>')
  writeFileSync(join(root, 'client/assets/index-a1B2c3D4.js'), 'play()')
  writeFileSync(join(root, 'pictures/怪 物.png'), 'picture')
  server = await TestServer.start({ client: serveFiles([join(root, 'client'), join(root, 'pictures')]) })
})
afterAll(async () => {
  await server.close()
  rmSync(root, { recursive: true })
})

/** Sends the path as it stands, which `fetch` would tidy up. */
function get(path: string, headers: Record<string, string> = {}): Promise<{ status?: number, headers: IncomingHttpHeaders, body: Buffer }> {
  return new Promise((resolve, reject) => {
    request({ port: server.port, path, headers }, (response) => {
      const chunks: Buffer[] = []
      response.on('data', (chunk: Buffer) => chunks.push(chunk))
      response.on('end', () => resolve({ status: response.statusCode, headers: response.headers, body: Buffer.concat(chunks) }))
    }).on('error', reject).end()
  })
}

describe('content server', () => {
  it.each([
    [{ host: 'game.example:8123' }, { ws: 'ws', loginIp: 'game.example', loginPort: '8123' }],
    [{ host: 'game.example', 'x-forwarded-proto': 'https' }, { ws: 'wss', loginIp: 'game.example', loginPort: '443' }],
    [{ host: 'inside:1', 'x-forwarded-host': 'outside' }, { ws: 'ws', loginIp: 'outside', loginPort: '80' }],
  ])('names the login server by the address that was asked: %o', async (headers, expected) => {
    const { body } = await get('/vexo/Android/ResourcesVersion.dat', headers)
    expect(JSON.parse(String(body))).toEqual({ loginServers: { default: expected } })
  })

  it('has the notices and the agreements of every channel, and nothing else below them', async () => {
    const { notice_list } = JSON.parse(String((await get('/vexo/Android/local/notice/notice.dat')).body)) as { notice_list: { time: string }[] }
    expect(notice_list.every(({ time }) => Date.parse(time) > 0)).toBe(true)
    // Two existing channels, then a path that climbs out of its channel, then a channel that does
    // not exist.
    const paths = ['taptap/agreement/PrivacyPolicy.dat', 'wq-cn/agreement/UserAgreement.dat', 'local/../../server/main.ts', 'other/notice/notice.dat']
    const found = await Promise.all(paths.map(async (path) => (await get(`/vexo/Android/${path}`)).status))
    expect(found).toEqual([200, 200, 404, 404])
  })
})

describe('files', () => {
  it('come compressed, and again only when they have changed', async () => {
    const page = await get('/', { 'accept-encoding': 'gzip, br' })
    expect(String(brotliDecompressSync(page.body))).toBe('<h1>game</h1>')
    expect(page.headers['cache-control']).toBe('no-cache')
    // Sending the tag back yields 304 with an empty body, so an unchanged page is not transferred
    // twice.
    const again = await get('/', { 'accept-encoding': 'gzip, br', 'if-none-match': page.headers.etag ?? '' })
    expect([again.status, again.body.length]).toEqual([304, 0])
    // A file with a hash in its name may be cached for good, while the page that names it has to
    // be asked for again each time.
    expect((await get('/assets/index-a1B2c3D4.js')).headers['cache-control']).toContain('immutable')
    expect(String((await get(`/${encodeURIComponent('怪 物')}.png`)).body)).toBe('picture')
  })

  it('stay as they are while new ones are built', async () => {
    const file = join(root, 'client/built.js')
    const read = async () => String((await get('/built.js')).body)
    const write = (content: string, second: number) => {
      writeFileSync(file, content)
      utimesSync(file, second, second)
    }
    // Only Date is faked, as the requests still need real timers. The clock stands at 60 seconds,
    // against which the file times below, given in seconds, are measured.
    vi.useFakeTimers({ toFake: ['Date'], now: 60_000 })
    write('old()', 1)
    // This first read is needed: it gives the server the content that it goes on serving while the
    // file is missing.
    const found = [await read()]
    rmSync(file)
    found.push(await read())
    // Half written and changed at second 60, which is now, so the old content stays. The next one,
    // from second 58, is two seconds old and is taken.
    write('ne', 60)
    found.push(await read())
    write('new()', 58)
    found.push(await read())
    // Comes before the check, so that a failure does not leave the clock faked for later tests.
    vi.useRealTimers()
    expect(found).toEqual(['old()', 'old()', 'old()', 'new()'])
  })

  it('are compressed once for a whole crowd', async () => {
    writeFileSync(join(root, 'client/crowd.js'), 'play()')
    // Earlier tests compress too, so only the difference counts.
    const before = compressions.count
    const found = await Promise.all(Array.from({ length: 20 }, () => get('/crowd.js', { 'accept-encoding': 'br' })))
    expect(new Set(found.map(({ body }) => String(brotliDecompressSync(body))))).toEqual(new Set(['play()']))
    expect(compressions.count).toBe(before + 1)
  })

  // Dots and slashes, plain and encoded, a broken escape, a null byte, a folder and a missing
  // name: each has to end as a plain 404, not as an error or the secret.
  it.each(['/../secret.txt', '/%2e%2e/secret.txt', '/..%2fsecret.txt', '//../secret.txt', '/assets/../../secret.txt', '/%', '/%00', '/assets', '/none'])(
    'are not reached by %s',
    async (path) => {
      expect((await get(path)).status).toBe(404)
    },
  )
})

it('leads whoever follows a link with words behind it to the game, but in no circle where none is built', async () => {
  const empty = await TestServer.start({ client: serveFiles([join(root, 'none')]) })
  const follow = async (port: number, path: string, accept: string) => {
    // Since fetch follows redirects by itself, the URL of the response tells where the visitor
    // ended up.
    const { status, url } = await fetch(`http://127.0.0.1:${port}${path}`, { headers: { accept } })
    return [status, new URL(url).pathname]
  }
  const page = 'text/html,application/xhtml+xml,*/*;q=0.8'
  // The last path breaks off in the middle of an encoded character, as a badly cut link does.
  for (const path of ['/，快来玩', '/，10/24开新服', '/%EF%BC']) {
    expect(await follow(server.port, path, page)).toEqual([200, '/'])
    // Where no page exists, the start address itself must answer 404; another redirect to it would
    // never end.
    expect(await follow(empty.port, path, page)).toEqual([404, '/'])
  }
  // A script is not asked for as a page, so a missing one stays 404 instead of turning into HTML.
  expect((await follow(server.port, '/assets/old.js', '*/*'))[0]).toBe(404)
  await empty.close()
})

it('ends a connection that asks on and on without waiting for answers', async () => {
  const socket = connect(server.port, '127.0.0.1')
  // The server may cut the connection while data is still under way, and an error event without a
  // listener would be thrown.
  socket.on('error', () => {})
  // One write carries all 1000 requests, so they are queued before the first answer arrives.
  socket.write('GET / HTTP/1.1\r\nHost: game\r\n\r\n'.repeat(1000))
  let answers = 0
  socket.on('data', (data) => (answers += String(data).split('HTTP/1.1 200').length - 1))
  // The client never closes the socket, so the test gets past this line only if the server does.
  await once(socket, 'close')
  expect(answers).toBeLessThanOrEqual(100)
})
