import { mkdirSync } from 'node:fs'
import type { Browser, CDPSession, Page } from 'playwright-core'
import sharp from 'sharp'
import { afterAll, inject } from 'vitest'
import type { GameAccess } from '../../../src/app/testAccess'
import type { BattleField } from '../../../src/battle/field/BattleField'
import type { Point } from '../../../src/engine/Node'
import { patience } from '../patience'
import { startChromium } from './chromium'
import { countPixels } from './countPixels'

declare const client: GameAccess

export interface Color {
  red: number
  green: number
  blue: number
}

let browser: Promise<Browser> | null = null
afterAll(async () => (await browser)?.close())

/**
 * The game in Chromium, at half the design's resolution. Time stands still until the test lets it pass.
 * Nodes are meant by their name or by the text they show.
 */
export class BrowserGame {
  /** Everything that the page has complained about. */
  readonly errors: string[] = []

  private constructor(readonly page: Page, readonly devTools: CDPSession) {
    page.on('pageerror', (error) => this.errors.push(String(error)))
    page.on('console', (message) => {
      if (message.type() !== 'error') return
      this.errors.push(message.text())
      // What the browser itself says of a line that is down has no values.
      if (message.args().length > 0) console.error(message.text())
    })
  }

  /**
   * Starts a new player's game and waits until it has arrived whole, or only for its first frame;
   * `prepare` runs in the page before it, `density` tells how many pixels the device has for one of the page, and
   * `isPhone` that it is made for fingers.
   */
  static async start({ width = 360, height = 720, density = 1, isPhone = false, address = inject('gameAddress'), prepare = () => {}, waits = true } = {}): Promise<BrowserGame> {
    browser ??= startChromium()
    const context = await (await browser).newContext({ viewport: { width, height }, deviceScaleFactor: density, hasTouch: isPhone })
    context.setDefaultTimeout(patience())
    await countPixels(context)
    await context.addInitScript(prepare)
    const page = await context.newPage()
    const started = new BrowserGame(page, await context.newCDPSession(page))
    await started.page.goto(address)
    await started.page.waitForFunction((share) => 'client' in window && client.loaded() >= share, waits ? 1 : 0)
    await started.run(0.1)
    return started
  }

  /** From the first screen into the hall, as a new player goes. */
  async enterHall(account: string): Promise<void> {
    await this.page.evaluate(() => { client.popOut.offers = [] })
    await this.closeNotices()
    await this.tap('btn_consent')
    await this.logIn(account)
  }

  /** They lie over the login screen when the game was never there before. */
  async closeNotices(): Promise<void> {
    await this.until('公 告')
    await this.run(0.5)
    await this.tap('btn_close')
    await this.run(1.5)
  }

  /** From the login screen of who has agreed before; the device remembers the last account. */
  async logIn(account?: string): Promise<void> {
    if (account) await this.type('input_account', account)
    await this.type('input_password', 'secret')
    await this.tap('btn_start')
    await this.until('进入游戏')
    await this.tap('btn_start')
    await this.until('btn_fight')
  }

  /** Ends the battle as if its last day had just been won, looks at the result and goes on. The server's clock must have moved on as well. */
  async winBattle(): Promise<void> {
    await this.page.evaluate(() => {
      const field = client.battles.getCurShowBattleField() as BattleField
      const global = field.getBattleGlobal()
      global.setCurDay(global.getMaxDay())
      field.gameOver(true)
    })
    await this.until('btn_ok')
    await this.run(1)
    await this.tap('btn_ok')
  }

  /** Lets some seconds of the game pass. */
  run(seconds: number): Promise<void> {
    return this.page.evaluate((time) => client.run(time), seconds)
  }

  /** The same unseen, which is faster. */
  skip(seconds: number): Promise<void> {
    return this.page.evaluate((time) => client.skip(time), seconds)
  }

  texts(): Promise<string[]> {
    return this.page.evaluate(() => client.texts())
  }

  has(nameOrText: string): Promise<boolean> {
    return this.page.evaluate((wanted) => client.find(wanted) !== null, nameOrText)
  }

  /** Presses the canvas where a node stands, and lets go. Whoever pays by it has looked at it before. */
  async tap(nameOrText: string): Promise<void> {
    await this.page.evaluate((wanted) => client.lookAt(wanted), nameOrText)
    const { x, y } = await this.placeOf(nameOrText)
    await this.page.mouse.move(x, y)
    await this.page.mouse.down()
    await this.skip(0.05)
    await this.page.mouse.up()
    await this.run(0.05)
  }

  /** Drags from one point of the page to another, without a frame in between. */
  async swipe(from: Point, to: Point): Promise<void> {
    const send = (type: 'mousePressed' | 'mouseMoved' | 'mouseReleased', { x, y }: Point) => {
      return this.devTools.send('Input.dispatchMouseEvent', { type, x, y, button: 'left', buttons: type === 'mouseReleased' ? 0 : 1 })
    }
    // Each is answered with the next frame of the page only: all three are sent before that.
    await Promise.all([send('mousePressed', from), send('mouseMoved', to), send('mouseReleased', to)])
  }

  /** Writes into an input field, as with a keyboard. */
  async type(name: string, text: string): Promise<void> {
    await this.tap(name)
    await this.page.keyboard.type(text)
  }

  /** Plays on, with the network, until something is there. */
  async until(nameOrText: string): Promise<void> {
    const start = Date.now()
    for (let frames = 0; !(await this.has(nameOrText)); frames++) {
      await this.skip(1 / 60)
      // On a busy machine little of the game's own time has passed until then.
      if (Date.now() - start > patience() && frames > 1800) throw new Error(`"${nameOrText}" does not come. On the screen: ${(await this.texts()).join(' | ')}`)
    }
    await this.run(1 / 60)
  }

  /** The colour that is seen in the middle of a node, or beside it by a way in pixels of the page. */
  async colorAt(nameOrText: string, dx = 0, dy = 0): Promise<Color> {
    const { x, y } = await this.placeOf(nameOrText)
    const clip = { x: Math.round(x + dx), y: Math.round(y + dy), width: 1, height: 1 }
    const [red = 0, green = 0, blue = 0] = await sharp(await this.page.screenshot({ clip })).raw().toBuffer()
    return { red, green, blue }
  }

  /** Keeps a picture in dist/pictures, for people to look at. */
  async keepPicture(name: string): Promise<void> {
    mkdirSync('dist/pictures', { recursive: true })
    await this.page.screenshot({ path: `dist/pictures/${name}.png` })
  }

  private async placeOf(nameOrText: string): Promise<{ x: number; y: number }> {
    const place = await this.page.evaluate((wanted) => client.placeOf(wanted), nameOrText)
    if (!place) throw new Error(`Nothing is called or reads "${nameOrText}". On the screen: ${(await this.texts()).join(' | ')}`)
    return place
  }
}
