import { expect, test } from 'vitest'
import { BrowserGame } from '../support/browser/BrowserGame'

test('on a computer the game fits every window, also while a field has the focus', async () => {
  const game = await BrowserGame.start({ width: 1000, height: 720 })
  await game.until('公 告')
  await game.run(0.5)
  await game.tap('btn_close')
  await game.run(1.5)
  await game.tap('input_account')
  const canvas = game.page.locator('#game canvas')
  const size = () => canvas.evaluate(({ width, height, clientHeight }: HTMLCanvasElement) => [width, height, clientHeight])
  await game.page.setViewportSize({ width: 1000, height: 480 })
  await expect.poll(size).toEqual([270, 480, 480])
  expect((await canvas.boundingBox())!.y).toBe(0)
  await game.run(0.1)
  await game.keepPicture('lowWindow')

  // Moved to a finer screen, the window keeps its size.
  for (const density of [2, 1]) {
    await game.devTools.send('Emulation.setDeviceMetricsOverride', { width: 1000, height: 480, deviceScaleFactor: density, mobile: false })
    await expect.poll(size).toEqual([270 * density, 480 * density, 480])
  }
  const icon = await game.page.evaluate(() => fetch(document.querySelector<HTMLLinkElement>('link[rel=icon]')!.href).then(({ headers }) => headers.get('Content-Type')))
  expect(icon).toBe('image/png')
  expect(game.errors).toEqual([])
})
