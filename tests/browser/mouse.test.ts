/*
 * Checks how the game behaves as part of a page: in windows of several sizes, with the focus in a
 * field, under two fingers or the wheel, and on a step back. Sizes are read from the canvas, and
 * some input goes to the browser as DevTools commands. Where the game adapts a little later,
 * expect.poll repeats the question, with game.run between the tries if frames are needed.
 */
import { expect, test } from 'vitest'
import type { GameAccess } from '../../src/app/testAccess'
import { BrowserGame } from '../support/browser/BrowserGame'

declare const client: GameAccess

test('on a computer the game fits every window, also while a field has the focus', async () => {
  const game = await BrowserGame.start({ width: 1000, height: 720 })
  await game.until('公 告')
  await game.run(1.5)
  const focused = () => game.page.evaluate(() => document.activeElement!.localName)
  // Letters typed into the form behind the notices would lie above them.
  await game.page.keyboard.press('Tab')
  // The browser itself moves the focus into the form; a tenth of a second of the game later it
  // must be gone from there.
  expect(await focused()).toBe('input')
  await game.run(0.1)
  expect(await focused()).toBe('body')
  await game.tap('btn_close')
  await game.run(0.5)
  await game.tap('input_account')
  const canvas = game.page.locator('#game canvas')
  // Pixels of the canvas first, then its height on the page.
  const size = () => canvas.evaluate(({ width, height, clientHeight }: HTMLCanvasElement) => [width, height, clientHeight])
  await game.page.setViewportSize({ width: 1000, height: 480 })
  // The window is wider than the game needs: the height of 480 decides, and 480 × 9 / 16 gives the
  // width of 270.
  await expect.poll(size).toEqual([270, 480, 480])
  expect((await canvas.boundingBox())!.y).toBe(0)
  await game.run(0.1)
  await game.keepPicture('lowWindow')

  // Others may put bars into the page, or move it down for theirs.
  await game.page.evaluate(() => {
    document.body.insertAdjacentHTML('afterbegin', '<div style="width: 200px; height: 60px">news</div>')
    document.body.style.cssText = 'position: relative; top: 40px; width: 50%'
  })
  // The canvas stays in the middle, (1000 - 270) / 2 = 365, whatever the bar of 60 pixels and the
  // body moved by 40 do.
  expect(await canvas.boundingBox()).toEqual({ x: 365, y: 0, width: 270, height: 480 })

  // Moved to a finer screen, the window keeps its size.
  for (const density of [2, 1]) {
    await game.devTools.send('Emulation.setDeviceMetricsOverride', { width: 1000, height: 480, deviceScaleFactor: density, mobile: false })
    await expect.poll(() => game.run(0.1).then(size)).toEqual([270 * density, 480 * density, 480])
  }
  // A phone that shows the page as a computer would has no more pixels for it.
  await game.page.evaluate(() => { document.querySelector<HTMLMetaElement>('meta[name=viewport]')!.content = 'width=1000' })
  await game.devTools.send('Emulation.setDeviceMetricsOverride', { width: 250, height: 500, deviceScaleFactor: 2, mobile: true })
  // The page is 1000 wide on a screen of 250 by 500, thus 2000 high, but the screen has only 250 ×
  // 2 = 500 by 1000 real pixels.
  await expect.poll(size).toEqual([500, 1000, 2000])
  const icon = await game.page.evaluate(() => fetch(document.querySelector<HTMLLinkElement>('link[rel=icon]')!.href).then(({ headers }) => headers.get('Content-Type')))
  expect(icon).toBe('image/png')
  expect(game.errors).toEqual([])
})

test('two fingers beside the game enlarge nothing, also where the browser ignores the highest scale of the page', async () => {
  const game = await BrowserGame.start({ width: 1000, isPhone: true })
  await game.devTools.send('Emulation.setDeviceMetricsOverride', { width: 1000, height: 720, deviceScaleFactor: 1, mobile: true })
  // Names no highest scale, as if the browser did not heed it.
  await game.page.evaluate(() => { document.querySelector<HTMLMetaElement>('meta[name=viewport]')!.content = 'width=device-width' })
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...ways: number[]) => {
    return game.devTools.send('Input.dispatchTouchEvent', { type, touchPoints: ways.map((way, id) => ({ x: 100 + way, y: 300, id })) })
  }
  // The page hears of its new scale with one of the next frames.
  for (const _again of [false, true]) {
    await touch('touchStart', -10, 10)
    // The fingers go from 20 to 180 pixels apart, at x from 10 to 190, which is left of the game.
    for (let way = 20; way < 100; way += 10) await touch('touchMove', -way, way)
    await touch('touchEnd')
  }
  expect(await game.page.evaluate(() => visualViewport!.scale)).toBe(1)
})

test('the wheel moves the list under the pointer alone, and a hand shows what can be pressed', async () => {
  const game = await BrowserGame.start()
  await game.enterHall('1010')
  const pointAt = async (name: string) => {
    const { x, y } = await game.page.evaluate((wanted) => client.placeOf(wanted)!, name)
    await game.page.mouse.move(x, y)
    return { y, cursor: await game.page.evaluate(() => document.querySelector<HTMLElement>('#game canvas')!.style.cursor) }
  }
  expect(await pointAt('btn_fight')).toMatchObject({ cursor: 'pointer' })
  await game.tap('tab_商城')
  await game.run(0.5)
  const before = await pointAt('今日特惠')
  expect(before.cursor).toBe('')
  // A page around the game would move as well.
  const isKept = game.page.evaluate(() => new Promise((done) => addEventListener('wheel', (event) => done(event.defaultPrevented), { once: true })))
  // isKept listens at the window, which the event reaches after the canvas, so it sees whether the
  // game has kept the wheel from the page.
  await game.page.mouse.wheel(0, 100)
  expect(await isKept).toBe(true)
  // The list follows the wheel pixel by pixel: 100 down on the wheel takes the text 100 up.
  await expect.poll(() => game.run(0.2).then(() => pointAt('今日特惠')).then(({ y }) => before.y - y)).toBeCloseTo(100)
  await game.keepPicture('wheel')
  expect(game.errors).toEqual([])
})

test('one step back does not end the game, but says that the next one will', async () => {
  const game = await BrowserGame.start()
  await game.until('公 告')
  await game.run(0.5)
  const stepBack = async () => {
    for (const type of ['mousePressed', 'mouseReleased'] as const) await game.devTools.send('Input.dispatchMouseEvent', { type, x: 100, y: 100, button: 'back', clickCount: 1 })
  }
  await game.tap('btn_close')
  await stepBack()
  await game.until('再返回一次，就会离开游戏')
  await game.keepPicture('stepBack')
  await stepBack()
  // The page that the tab showed before the game.
  await game.page.waitForURL('about:blank')
  expect(game.errors).toEqual([])
})
