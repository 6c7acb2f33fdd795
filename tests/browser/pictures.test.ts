/*
 * Opens one tab after the other on a screen of 1290 by 2796 real pixels and notes the bytes of
 * decoded pictures after each, so that the highest value can be held between two bounds.
 */
import { expect, test } from 'vitest'
import { BrowserGame } from '../support/browser/BrowserGame'

/** Bytes of decoded pictures. */
declare const pixelBytes: () => number

test('on the finest screens, too, pictures take no more than phones have, and a screen that opens again is whole', async () => {
  const game = await BrowserGame.start({ width: 430, height: 932, density: 3 })
  await game.enterHall('2001')
  await game.page.waitForLoadState('networkidle')
  const bytes: number[] = []
  for (const tab of ['商城', '卡牌', '神庙', '商城', '农场']) {
    await game.tap(`tab_${tab}`)
    await game.run(1)
    bytes.push(await game.page.evaluate(() => pixelBytes()))
    await game.keepPicture(`pictures-${tab}`)
  }
  expect(Math.max(...bytes)).toBeLessThan(120e6)
  // As much as there is room for: others had to go.
  expect(Math.max(...bytes)).toBeGreaterThan(70e6)
  // The island was left for other tabs in between; it must be green again, not missing.
  await expect.poll(async () => {
    await game.run(0.5)
    const { red, green, blue } = await game.colorAt('island', -60, 10)
    return green > red && green > blue
  }).toBe(true)
  expect(game.errors).toEqual([])
})
