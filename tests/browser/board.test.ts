/*
 * Plays one battle in a real browser, with the mouse moved over the page itself. Callbacks given
 * to evaluate run in the page, where client is the game's own access object; the test reads places
 * and steps through it.
 */
import { expect, test } from 'vitest'
import type { GameAccess } from '../../src/app/testAccess'
import { startRecord } from '../support/battle/stages'
import { BrowserGame } from '../support/browser/BrowserGame'

declare const client: GameAccess

test('a role follows the finger on the canvas, and a swap costs a step', async () => {
  const game = await BrowserGame.start()
  await game.until('公 告')
  // The callback cannot see this file's variables, so the record goes in as an argument.
  await game.page.evaluate((record) => {
    client.UIManager.closeAll()
    client.battles.showBattleField(record, 1)
  }, startRecord())
  await game.until('步数')
  await game.run(2)
  const steps = () => game.page.evaluate(() => client.find('step')!.components.map((part) => (part as { text?: string }).text).join(''))
  const before = Number(await steps())
  const place = () => game.page.evaluate(() => client.placeOf('Cell')!)
  const { x, y } = await place()

  // A button that is let go where the page does not see it means no move.
  await game.page.mouse.move(x, y)
  await game.page.mouse.down()
  await game.page.mouse.move(x - 40, y)
  // buttons: 0 tells the page that nothing is held any more. It is sent by hand because page.mouse
  // still counts its button as down.
  await game.devTools.send('Input.dispatchMouseEvent', { type: 'mouseMoved', x: x - 45, y, buttons: 0 })
  await game.run(1)
  expect(await place()).toEqual({ x, y })
  expect(Number(await steps())).toBe(before)
  await game.page.mouse.up()

  await game.page.mouse.move(x, y)
  await game.page.mouse.down()
  await game.page.mouse.move(x - 40, y)
  await game.run(0.05)
  // Within 0.05 seconds the role has covered over 30 of the 40 pixels.
  expect((await place()).x).toBeLessThan(x - 30)
  await game.keepPicture('board')
  await game.page.mouse.up()
  await game.run(0.1)
  expect(Number(await steps())).toBe(before - 1)

  // A phone may cover more of its edges without a new size of the window.
  const top = () => game.page.evaluate(() => client.placeOf('步数')!.y)
  const free = await top()
  await game.devTools.send('Emulation.setSafeAreaInsetsOverride', { insets: { top: 40 } })
  // Polled, since the new inset reaches the layout a little later.
  await expect.poll(top).toBeCloseTo(free + 40, 0)
  expect(game.errors).toEqual([])
})
