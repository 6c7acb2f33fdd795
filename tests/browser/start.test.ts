import { expect, test } from 'vitest'
import type { Button } from '../../src/engine/Button'
import type { GameAccess } from '../../src/app/testAccess'
import { BrowserGame } from './BrowserGame'

declare const client: GameAccess

test('the game starts, shows its first screen with its pictures, and a tap works', async () => {
  const game = await BrowserGame.start()
  expect(await game.texts()).toContain('开始游戏')

  // The button is orange only when its picture has been drawn.
  const { red, green, blue } = await game.colorAt('btn_start', -50)
  expect(red).toBeGreaterThan(200)
  expect(green).toBeGreaterThan(110)
  expect(blue).toBeLessThan(100)
  await game.keepPicture('start')

  await game.page.evaluate(() => {
    const button = client.find('btn_start')!.components.find((component) => 'clicked' in component) as Button
    button.clicked.listen(() => (document.title = 'tapped'))
  })
  await game.tap('btn_start')
  expect(await game.page.title()).toBe('tapped')
  expect(game.errors).toEqual([])
})
