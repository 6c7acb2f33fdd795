import type { Browser, Page } from 'playwright-core'
import { build } from 'vite'
import type { GameAccess } from '../../src/app/testAccess'
import { startChromium } from '../../tests/support/browser/chromium'
import { countPixels } from '../../tests/support/browser/countPixels'
import { passStages } from '../../tests/support/stages/passStages'
import type { TestServer } from '../../tests/support/TestServer'
import type { Measurement } from './measurement'
import { withServer } from './withServer'

declare const client: GameAccess
/** Bytes of decoded pictures, on the graphics card and beside it. */
declare const pixelBytes: () => number

/** As many pixels as a phone has. */
const phone = { viewport: { width: 360, height: 720 }, deviceScaleFactor: 3 }

interface TraceEvent {
  name: string
  ph: string
  pid: number
  tid: number
  ts: number
  /** Microseconds of processor time. */
  tdur?: number
}

/** Milliseconds of the longest task of a page's main thread while something happens; of a new page, once its first screen is there. */
async function measureLongestTask(page: Page, work: () => Promise<unknown>, isNew = false): Promise<number> {
  const browser = page.context().browser()!
  await browser.startTracing(page, { categories: ['toplevel', 'devtools.timeline', 'blink.user_timing'] })
  await work()
  // The browser keeps other pages ready: this tells whose thread is meant.
  await page.evaluate(() => performance.mark('measured'))
  const { traceEvents } = JSON.parse((await browser.stopTracing()).toString()) as { traceEvents: TraceEvent[] }
  const thread = traceEvents.find(({ name }) => name === (isNew ? 'first frame' : 'measured'))!
  const events = traceEvents.filter(({ pid, tid }) => pid === thread.pid && tid === thread.tid)
  // The first frame shows the title picture, the next one builds the login, and the third one measures its texts.
  const login = isNew ? events.filter(({ name, ts }) => name === 'FireAnimationFrame' && ts > thread.ts)[1].ts : 0
  const tasks = events.filter(({ name, ts }) => name.endsWith('RunTask') && ts > login)
  return Math.max(...tasks.map(({ tdur = 0 }) => tdur)) / 1000
}

/** The same of the ten seconds after the first screen was built. */
async function measureStart(browser: Browser, address: string): Promise<number> {
  const context = await browser.newContext(phone)
  const page = await context.newPage()
  const result = await measureLongestTask(page, async () => {
    await page.goto(address)
    await page.waitForFunction(() => performance.getEntriesByName('first frame').length > 0)
    await page.waitForTimeout(10_000)
  }, true)
  await context.close()
  return result
}

/** A player in the hall, whose time passes as the measurement wants. */
class Player {
  private constructor(private readonly page: Page) {}

  static async enter(browser: Browser, address: string): Promise<Player> {
    const context = await browser.newContext(phone)
    const page = await context.newPage()
    await page.addInitScript(() => localStorage.setItem('LAST_NOTICE_TIME', String(4e9)))
    await page.goto(address)
    await page.waitForFunction(() => 'client' in window && client.loaded() === 1, null, { timeout: 60_000 })
    const player = new Player(page)
    await page.evaluate(() => { client.popOut.offers = [] })
    await player.until('btn_consent')
    await player.tap('btn_consent')
    for (const [field, text] of [['input_account', '1000'], ['input_password', 'secret']] as const) {
      await player.tap(field)
      await page.keyboard.type(text)
    }
    await player.tap('btn_start')
    await player.until('进入游戏')
    await player.tap('btn_start')
    await player.until('btn_fight')
    await player.run(3)
    return player
  }

  run(seconds: number): Promise<void> {
    return this.page.evaluate((time) => client.run(time), seconds)
  }

  async until(nameOrText: string): Promise<void> {
    for (let frames = 0; !(await this.page.evaluate((wanted) => client.find(wanted) !== null, nameOrText)); frames++) {
      if (frames > 3000) throw new Error(`"${nameOrText}" does not come`)
      await this.run(1 / 60)
    }
  }

  async tap(nameOrText: string): Promise<void> {
    const place = await this.page.evaluate((wanted) => client.placeOf(wanted), nameOrText)
    if (!place) throw new Error(`There is no "${nameOrText}"`)
    await this.page.mouse.move(place.x, place.y)
    await this.page.mouse.down()
    await this.run(0.05)
    await this.page.mouse.up()
  }

  /** Milliseconds of the longest task while something opens for the first time. */
  async measureOpening(button: string, shown?: string): Promise<number> {
    // Whatever the game prepares while nobody touches anything.
    await this.page.waitForTimeout(2000)
    await this.run(1 / 60)
    await this.tap(button)
    const result = await measureLongestTask(this.page, async () => {
      // An answer of the server may come first.
      if (shown) await this.until(shown)
      for (let frame = 0; frame < 20; frame++) await this.run(1 / 60)
    })
    await this.run(1)
    return result
  }
}

/** What is opened for the first time: by which button, what tells that it has come, and how it is closed. */
const openings = [
  { name: '商城', button: 'tab_商城', target: 20 },
  { name: '英雄', button: 'tab_英雄', target: 12 },
  { name: '卡牌', button: 'tab_卡牌', target: 12 },
  { name: 'a card', button: 'fightCard', close: 'btn_close', target: 18 },
  { name: '神庙', button: 'tab_神庙', target: 12 },
  { name: '农场', button: 'tab_农场', target: 12 },
  { name: '七日任务', button: 'btnSevenTask', close: 'btn_close', target: 12 },
  { name: 'a fight', button: 'btn_fight', shown: '步数', target: 20 },
]

async function measureOpenings(browser: Browser, address: string, server: TestServer): Promise<Measurement[]> {
  const { playerId } = await server.logIn({ account: '1000' })
  await server.edit(playerId, (player) => passStages(player, 4))
  const player = await Player.enter(browser, address)
  const results: Measurement[] = []
  for (const { name, button, shown, close, target } of openings) {
    results.push({ name: `longest task when ${name} opens for the first time`, value: await player.measureOpening(button, shown), unit: 'ms', target })
    if (close) await player.tap(close)
    await player.run(1)
  }
  return results
}

/** Megabytes of decoded pictures, at their most, while one screen after the other is opened. */
async function measurePixels(browser: Browser, address: string): Promise<number> {
  const context = await browser.newContext(phone)
  const page = await context.newPage()
  await countPixels(page)
  await page.goto(`${address}screens.html?still#none`)
  const title = await page.waitForFunction(() => 'client' in window && document.title, null, { timeout: 60_000 })
  const [, screens = ''] = ((await title.jsonValue()) as string).split('but: ')
  let most = 0
  for (const screen of screens.split(', ')) {
    most = Math.max(most, await page.evaluate(async (name) => {
      location.hash = name
      await new Promise((done) => setTimeout(done, 50))
      await client.run(1)
      return pixelBytes()
    }, screen))
  }
  await context.close()
  return most / 1e6
}

export async function benchPhone(): Promise<Measurement[]> {
  const input = ['index', 'screens'].map((name) => `src/app/${name}.html`)
  await build({ mode: 'test', logLevel: 'warn', build: { outDir: '../../dist/bench', rolldownOptions: { input } } })
  const browser = await startChromium()
  try {
    const task = await withServer('dist/client', (address) => measureStart(browser, address))
    return await withServer('dist/bench', async (address, server) => [
      { name: 'longest task in the ten seconds after the first screen', value: task, unit: 'ms', target: 20 },
      ...await measureOpenings(browser, address, server),
      { name: 'decoded pictures while all screens are opened', value: await measurePixels(browser, address), unit: 'MB', target: 120 },
    ])
  } finally {
    await browser.close()
  }
}
