/*
 * Runs the game in a real browser while files are cut short, damaged, withheld or refused, while
 * foreign code alters the page, or while sound and network go away. Most loading tests start a
 * server of their own whose `client` handler spoils chosen requests and passes the others on to
 * `serveFiles`. `prepare` plants watchers or altered browser functions in the page, and these
 * leave their findings in `sessionStorage` or on `window`. The test reads them there with
 * `page.evaluate` once the game has reached a known text.
 */
import type { RequestListener } from 'node:http'
import { expect, inject, test, vi } from 'vitest'
import { HEADER_LENGTH, readHeader } from '../../protocol/frame'
import { MsgDef } from '../../protocol/messages'
import { features } from '../../server/features'
import { serveFiles } from '../../server/files'
import type { GameAccess } from '../../src/app/testAccess'
import { BrowserGame } from '../support/browser/BrowserGame'
import { TestServer } from '../support/TestServer'

declare const client: GameAccess

/** On the page: what it has played. */
declare const sound: { context: AudioContext | null; effects: number; comeBack(): void }

/** Breaks off the first answer for each of these. */
function unreliable(client: RequestListener, names: RegExp[]): RequestListener {
  // The set outlives the single request: a pattern is taken out at its first match, so the second
  // request for the same file gets the real answer.
  const left = new Set(names)
  return (request, response) => {
    const name = [...left].find((pattern) => pattern.test(request.url ?? ''))
    if (!name) return client(request, response)
    left.delete(name)
    // The header promises 1000 bytes and only 10 are written, so the browser can tell that the
    // body is incomplete. The delay gives these bytes time to leave before the connection is
    // destroyed.
    response.writeHead(200, { 'Content-Length': 1000 }).write('half of it')
    setTimeout(() => response.destroy(), 50)
  }
}

test('what breaks off on its way is asked for again, the program by the player', async () => {
  const files = serveFiles(['dist/test', 'dist/assets'])
  const server = await TestServer.start({ client: unreliable(files, [/\/index-[\w-]+\.js/, /first-\w+\.webp/, /atlas/]) })
  const game = await BrowserGame.start({
    address: `http://127.0.0.1:${server.port}/`,
    prepare: () => {
      // The notice appears at an unknown moment, hence the polling. Its text is stored before the
      // click, and `sessionStorage` would outlive a reload of the page.
      const watch = setInterval(() => {
        const again = document.querySelector<HTMLElement>('#loading.trouble button')
        if (!again) return
        // Another tap would begin the loading anew.
        clearInterval(watch)
        sessionStorage['trouble'] = again.parentElement!.textContent
        again.click()
      }, 50)
    },
  })
  expect(await game.page.evaluate(() => sessionStorage['trouble'] as string)).toContain('没有下载完整')
  await game.until('公 告')
  await game.run(0.5)
  // The ribbon behind the words.
  expect((await game.colorAt('公 告', -45)).red).toBeGreaterThan(200)
  await server.close()
})

test('pictures, and the list of them, that arrive damaged are fetched anew, and not from what the browser has kept', async () => {
  const files = serveFiles(['dist/test', 'dist/assets'])
  const asked: string[] = []
  const server = await TestServer.start({
    client: (request, response) => {
      const [file = ''] = /(first|places)-\w+\.\w+/.exec(request.url ?? '') ?? []
      // This must be decided before the name is added to `asked`, otherwise no file would ever
      // count as new and none would be damaged.
      const isDamaged = file !== '' && !asked.includes(file)
      if (file) asked.push(file)
      // The damaged answer looks like a success and may be kept for a year. A plain second request
      // could be met from the browser's cache with the same bad bytes, so only one that passes the
      // cache gets the real file.
      if (isDamaged) response.writeHead(200, { 'Cache-Control': 'public, max-age=31536000, immutable' }).end('no picture')
      else files(request, response)
    },
  })
  const game = await BrowserGame.start({
    address: `http://127.0.0.1:${server.port}/`,
    // Meanwhile a program that others have put into the page fails: that is no trouble of the game.
    prepare: () => {
      // The rejections go on until `client` exists on the window, so they cover the whole loading.
      // The second timer notes whether the trouble notice was shown at any look in that time.
      const fail = setInterval(() => void Promise.reject(new Error('not ours')), 50)
      const watch = setInterval(() => {
        if (document.querySelector('#loading.trouble')) sessionStorage['trouble'] = 'told'
        if (!('client' in window)) return
        clearInterval(fail)
        clearInterval(watch)
      }, 20)
    },
  })
  await game.until('公 告')
  await game.run(0.5)
  expect((await game.colorAt('公 告', -45)).red).toBeGreaterThan(200)
  // Two requests for each file name, one damaged and one good: three files would make six entries.
  // More would mean needless loading, fewer a file that was never repaired.
  expect([asked.some((file) => file.startsWith('places')), asked.length]).toEqual([true, new Set(asked).size * 2])
  expect(await game.page.evaluate(() => sessionStorage['trouble'] as unknown)).toBeUndefined()
  await server.close()
})

test('what others put into the page keeps nobody out, and moves nothing out of sight', async () => {
  const game = await BrowserGame.start({
    prepare: () => {
      // `Object.assign` creates enumerable properties, so every `for...in` loop over an object or
      // array now meets these names too.
      Object.assign(Object.prototype, { extend() {} })
      Object.assign(Array.prototype, { remove() {} })
      document.addEventListener('DOMContentLoaded', () => {
        // Chat programs enlarge letters this way.
        document.body.style.setProperty('zoom', '1.25')
        const counter = document.createElement('script')
        counter.src = '/blocked.js'
        // The handler keeps what the loading text says at the moment the foreign script fails. An
        // empty text means that the failure was not reported to the player; had the handler never
        // run, the value would be undefined and the test would fail as well.
        counter.addEventListener('error', () => { sessionStorage['told'] = document.querySelector('#loading p')!.textContent })
        document.body.append(counter)
      })
    },
  })
  await game.until('公 告')
  expect(await game.page.evaluate(() => sessionStorage['told'] as string)).toBe('')
  // Enlarged along with the body, the canvas would measure 450 by 900 and reach beyond the screen.
  expect(await game.page.locator('#game canvas').boundingBox()).toEqual({ x: 0, y: 0, width: 360, height: 720 })
})

test('a link that holds the password of a proxy leads into the game', async () => {
  // Relative addresses inherit the name and password from the page's own address, and `fetch`
  // refuses an address that contains them.
  const game = await BrowserGame.start({ address: inject('gameAddress').replace('//', '//friend:secret@') })
  await game.until('公 告')
})

test('what cannot be loaded at all lets the player start anew', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const files = serveFiles(['dist/test', 'dist/assets'])
  const server = await TestServer.start({
    client: (request, response) => {
      // Unlike in the tests above, every request gets the broken JSON, so no repetition can
      // succeed and the game has to offer the button.
      if (request.url?.includes('places')) response.writeHead(200, { 'Content-Type': 'application/json' }).end('{ "frames": ')
      else files(request, response)
    },
  })
  const game = await BrowserGame.start({ address: `http://127.0.0.1:${server.port}/`, waits: false })
  await game.until('重 试')
  expect(await game.texts()).toContain('游戏没有下载完整，请检查网络后重试')
  await server.close()
})

test('who wants to play before the game has arrived sees how far it is, and gets in by itself', async () => {
  const files = serveFiles(['dist/test', 'dist/assets'])
  let arrive = () => {}
  // A promise runs its function at once, so `arrive` is already the real release when the server
  // starts. Requests for `connectGame` wait on it.
  const arrival = new Promise<void>((done) => { arrive = done })
  const served: string[] = []
  const server = await TestServer.start({
    client: (request, response) => {
      if (request.url?.endsWith('.woff2')) served.push('letters')
      if (request.url?.includes('connectGame')) void arrival.then(() => files(request, response))
      else files(request, response)
    },
    features: [...features, { name: 'watch', show: () => void served.push('player') }],
  })
  const game = await BrowserGame.start({ address: `http://127.0.0.1:${server.port}/`, waits: false })
  // Not awaited here, because it cannot finish before `arrive` is called below.
  const entry = game.enterHall('1006')
  await game.page.waitForFunction(() => client.texts().some((text) => /^正在加载 \d+%$/.test(text)))
  // Fonts that were fetched during the loading do not count; the order is judged from this moment
  // on.
  served.splice(0)
  arrive()
  await entry
  // On a slow line he would wait for all other letters as well.
  await expect.poll(() => served).toContain('letters')
  expect(served[0]).toBe('player')
  expect(game.errors).toEqual([])
  await server.close()
})

test('on a slow line the pictures of the screen that is open come before others', async () => {
  const files = serveFiles(['dist/test', 'dist/assets'])
  const asked: string[] = []
  let arrive = () => {}
  const arrival = new Promise<void>((done) => { arrive = done })
  const server = await TestServer.start({
    client: (request, response) => {
      const [, group] = /(\w+)-\w+\.webp/.exec(request.url ?? '') ?? []
      if (group) asked.push(group)
      if (group === 'hall') void arrival.then(() => files(request, response))
      else files(request, response)
    },
  })
  const game = await BrowserGame.start({ address: `http://127.0.0.1:${server.port}/` })
  await game.enterHall('1008')
  await game.tap('tab_神庙')
  await game.run(0.5)
  expect(asked).not.toContain('fighters')
  arrive()
  await expect.poll(() => asked).toContain('fighters')
  // `indexOf` gives -1 for a group that was never requested, which would pass the comparison
  // below.
  expect(asked.indexOf('skills')).toBeGreaterThan(0)
  expect(asked.indexOf('skills')).toBeLessThan(asked.indexOf('fighters'))
  await server.close()
})

test('what nobody can hear now is not heard later: effects during a call, music in a page that was opened in the background', async () => {
  const game = await BrowserGame.start({
    prepare: () => {
      let isAway = true
      Object.defineProperty(document, 'hidden', { get: () => isAway })
      const sound = { context: null as AudioContext | null, effects: 0, comeBack: () => {
        isAway = false
        document.dispatchEvent(new Event('visibilitychange'))
      } }
      const { start } = AudioBufferSourceNode.prototype
      // Each start is counted before the real one is called. A buffer shorter than ten seconds
      // counts as an effect, so music leaves the number alone.
      AudioBufferSourceNode.prototype.start = function (this: AudioBufferSourceNode) {
        sound.context = this.context as AudioContext
        if (this.buffer!.duration < 10) sound.effects += 1
        start.call(this)
      }
      Object.assign(window, { sound })
    },
  })
  await game.until('公 告')
  const state = () => game.page.evaluate(() => sound.context?.state)
  await expect.poll(state).toBe('suspended')
  await game.page.evaluate(() => sound.comeBack())
  await expect.poll(state).toBe('running')

  const effects = () => game.page.evaluate(() => sound.effects)
  /** Time stands still for the sound of this tap: on a busy machine it could come too late to be heard. */
  const tapAndHear = async (button: string) => {
    const before = await effects()
    await game.run(1)
    await game.page.evaluate(() => {
      const now = performance.now()
      performance.now = () => now
    })
    await game.tap(button)
    await expect.poll(effects).toBeGreaterThan(before)
    // The frozen clock is a property of the object itself and hides the one on the prototype.
    // Deleting it brings the real clock back.
    await game.page.evaluate(() => Reflect.deleteProperty(performance, 'now'))
  }
  await tapAndHear('btn_close')
  // The system takes the sound away until the call has ended.
  await game.page.evaluate(() => {
    // A `resume` that never settles stands for a call that is still going on: the context stays
    // suspended whatever the game asks.
    sound.context!.resume = () => new Promise(() => {})
    return sound.context!.suspend()
  })
  const before = await effects()
  await game.run(1)
  await game.tap('btn_notice')
  // That nothing happens cannot be polled for, so the test gives a late effect 300 milliseconds of
  // real time to show itself.
  await new Promise((done) => setTimeout(done, 300))
  expect(await effects()).toBe(before)

  // Then the device needs a moment, which is not too long for the tap that wakes it.
  await game.page.evaluate(() => {
    const { context } = sound
    // The prototype's `resume` has to be called, since the context's own is this replacement and
    // would call itself without end.
    context!.resume = () => new Promise((done) => setTimeout(() => done(AudioContext.prototype.resume.call(context)), 100))
  })
  await tapAndHear('btn_close')
})

test('a device that is in a network again lets the game ask whether its line still holds', async () => {
  const game = await BrowserGame.start()
  let questions = 0
  // The listener must be there before the game connects, as it hears only of sockets opened later.
  // A heartbeat counts when the frame is nothing but its header.
  game.page.on('websocket', (socket) => socket.on('framesent', ({ payload }) => {
    const header = readHeader(payload as Buffer)
    if (header?.id === MsgDef.common.cs_heart_beat_pone && header.length === HEADER_LENGTH) questions += 1
  }))
  await game.enterHall('1011')
  const context = game.page.context()
  await context.setOffline(true)
  await context.setOffline(false)
  await expect.poll(() => questions).toBe(1)
})
