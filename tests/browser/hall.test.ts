/*
 * Logs in a new player and goes from the hall into the first battle, waiting on the way for texts
 * that show that the next screen has come.
 */
import { expect, test } from 'vitest'
import { BrowserGame } from '../support/browser/BrowserGame'

test('a new player finds the hall, reads about the first stage and goes there', async () => {
  const game = await BrowserGame.start()
  await game.enterHall('2000')
  await game.until('1.大王巡山')
  await game.run(1)
  await game.keepPicture('hall')
  // The meadow of the first island, as soon as its boss has walked on.
  await expect.poll(async () => {
    // Each try moves the game on by half a second before it looks.
    await game.run(0.5)
    const { red, green, blue } = await game.colorAt('island', -60, 10)
    return green > red && green > blue
  }).toBe(true)

  await game.tap('btn_info')
  await game.until('推荐阵容')
  await game.run(0.5)
  await game.keepPicture('stage')
  await game.tap('btn_close')
  await game.run(0.5)
  await game.tap('btn_fight')
  await game.until('步数')
  expect(await game.has('btn_fight')).toBe(false)
  expect(game.errors).toEqual([])
})
