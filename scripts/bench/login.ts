import type { Browser } from 'playwright-core'
import { startChromium } from '../../tests/support/browser/chromium'
import { type Measurement, median } from './measurement'
import { withServer } from './withServer'

const rounds = 5
/** Middle of the start button in a window of half the design's size. */
const startButton = [180, 575] as const
/** The first tap of a player who has agreed to nothing yet opens these. */
const terms = 'PrivacyPolicy.dat'

/** Taps from the first moment on, as an eager player does: seconds from the navigation to the tap that works. */
async function measureFirstTap(browser: Browser, address: string): Promise<number> {
  const context = await browser.newContext({ viewport: { width: 360, height: 720 } })
  await context.addInitScript(() => localStorage.setItem('LAST_NOTICE_TIME', String(4e9)))
  const page = await context.newPage()
  const works = page.waitForRequest((request) => request.url().endsWith(terms)).then(() => true)
  const tap = () => page.mouse.click(...startButton, { delay: 20 }).then(() => false)
  await page.goto(address, { waitUntil: 'commit' })
  for (let isOpen = false; !isOpen;) isOpen = await Promise.race([works, tap()])
  const start = await page.waitForFunction((file) => {
    return performance.getEntriesByType('resource').find(({ name }) => name.endsWith(file))?.startTime
  }, terms)
  const time = (await start.jsonValue())! / 1000
  await context.close()
  return time
}

export async function benchLogin(): Promise<Measurement[]> {
  const browser = await startChromium()
  try {
    const times = await withServer('dist/client', async (address) => {
      const results = []
      for (let round = 0; round < rounds; round++) results.push(await measureFirstTap(browser, address))
      return results
    })
    return [{ name: 'the start button can be tapped after navigation', value: median(times), unit: 's', target: 2.5 }]
  } finally {
    await browser.close()
  }
}
