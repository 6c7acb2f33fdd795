import type { Browser, Page } from 'playwright-core'
import { build } from 'vite'
import { startChromium } from '../../tests/support/browser/chromium'
import { type Measurement, median } from './measurement'
import { withServer } from './withServer'

declare const frameTimes: number[] | undefined
declare function fightOn(frames: number): void

/** Builds the pages that are measured, and calls back with their address. */
async function withPages<Result>(use: (address: string) => Promise<Result>): Promise<Result> {
  const input = ['index', 'fight'].map((name) => `scripts/bench/page/${name}.html`)
  const output = { outDir: '../../../dist/bench', emptyOutDir: true, target: 'es2022', chunkSizeWarningLimit: 2000 }
  await build({ root: 'scripts/bench/page', configFile: false, logLevel: 'warn', build: { ...output, rolldownOptions: { input } } })
  return withServer('dist/bench', use)
}

/** Milliseconds of script that one frame takes. */
async function measureFrame(browser: Browser, address: string): Promise<number> {
  const page = await browser.newPage({ viewport: { width: 360, height: 720 } })
  await page.goto(address)
  const times = await page.waitForFunction(() => 'frameTimes' in window && frameTimes, null, { timeout: 60_000 })
  const result = median((await times.jsonValue()) as number[])
  await page.close()
  return result
}

/** The same of a full fight, as the mean of 1,200 frames. What else the machine does is not counted. */
async function measureFight(browser: Browser, address: string): Promise<number> {
  const page = await browser.newPage({ viewport: { width: 360, height: 720 } })
  const devTools = await page.context().newCDPSession(page)
  await devTools.send('Performance.enable', { timeDomain: 'threadTicks' })
  await page.goto(`${address}fight.html`)
  await page.waitForFunction(() => 'fightOn' in window, null, { timeout: 60_000 })
  const readClock = async () => (await devTools.send('Performance.getMetrics')).metrics.find(({ name }) => name === 'ThreadTime')!.value
  await page.evaluate(() => fightOn(200))
  const start = await readClock()
  for (let part = 0; part < 4; part++) await page.evaluate(() => fightOn(300))
  const result = ((await readClock()) - start) / 1.2
  await page.close()
  return result
}

interface Start {
  /** Kilobytes of program that are sent. */
  size: number
  /** Kilobytes of all kinds for which the first frame waits. */
  first: number
  /** Seconds until the first frame, in a browser that has just been opened and has never seen the game. */
  fresh: number
  /** The same for the next page, which finds the game's files on the device. */
  later: number
}

async function measureStart(address: string): Promise<Start> {
  const browser = await startChromium()
  try {
    const context = await browser.newContext({ viewport: { width: 360, height: 720 } })
    const page = await context.newPage()
    const sizes: Promise<number>[] = []
    page.on('requestfinished', (request) => {
      if (['document', 'script', 'stylesheet'].includes(request.resourceType())) {
        sizes.push(request.sizes().then(({ responseBodySize }) => responseBodySize))
      }
    })
    // The program behind the login comes last.
    const whole = page.waitForEvent('requestfinished', (request) => request.url().includes('connectGame'))
    const fresh = await timeFirstFrame(page, address)
    const first = await page.evaluate(() => {
      const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[]
      // What is asked for later does not hold it up.
      const end = Math.max(...files.filter(({ name }) => name.includes('/first-')).map(({ responseEnd }) => responseEnd))
      return files.filter(({ startTime }) => startTime < end).reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0) / 1024
    })
    await whole
    const size = (await Promise.all(sizes)).reduce((sum, next) => sum + next, 0) / 1024
    await page.close()
    return { size, first, fresh, later: await timeFirstFrame(await context.newPage(), address) }
  } finally {
    await browser.close()
  }
}

async function timeFirstFrame(page: Page, address: string): Promise<number> {
  await page.goto(address)
  const mark = await page.waitForFunction(() => performance.getEntriesByName('first frame')[0]?.startTime)
  return (await mark.jsonValue())! / 1000
}

export async function benchBrowser(): Promise<Measurement[]> {
  const browser = await startChromium()
  try {
    const [frame, fight] = await withPages(async (address) => {
      return [await measureFrame(browser, address), await measureFight(browser, address)] as const
    })
    const starts = await withServer('dist/client', async (address) => {
      const results = []
      for (let round = 0; round < 5; round++) results.push(await measureStart(address))
      return results
    })
    return [
      { name: 'frame script in Chromium, 2,000 nodes of which 500 move', value: frame, unit: 'ms', target: 3 },
      { name: 'frame script of a full fight in Chromium, 36 fighters and 40 monsters', value: fight, unit: 'ms', target: 3 },
      { name: 'program code sent to the browser, compressed', value: Math.max(...starts.map(({ size }) => size)), unit: 'KB', target: 450 },
      { name: 'all that the first drawn frame waits for', value: Math.max(...starts.map(({ first }) => first)), unit: 'KB', target: 350 },
      { name: 'first drawn frame in a fresh browser', value: median(starts.map(({ fresh }) => fresh)), unit: 's', target: 1.4 },
      { name: 'first drawn frame of a later page', value: median(starts.map(({ later }) => later)), unit: 's', target: 0.8 },
    ]
  } finally {
    await browser.close()
  }
}
