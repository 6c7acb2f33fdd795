/*
 * Plays from a new account to the second battle with taps and moves on the canvas. Each part
 * starts from the screen that the one before has left, so the order cannot change.
 */
import { expect, test } from 'vitest'
import { BrowserGame } from '../support/browser/BrowserGame'
import { playBattle } from '../support/browser/playBattle'

test('a new player wins the first stage by his own hand, grows a card and begins the second stage', async () => {
  const game = await BrowserGame.start()
  await game.enterHall('5000')
  await game.run(1)
  // The same battle each time: he would lose one in a hundred others.
  await game.page.evaluate(() => { Math.random = () => 0.5 })
  // Random numbers are fixed before this tap, so that the start of the battle depends on them too.
  await game.tap('btn_fight')
  await game.until('步数')
  // Without a number of days it plays on until the button of the result shows.
  await playBattle(game)
  await game.run(1)
  await game.keepPicture('won')
  expect(await game.has('胜 利')).toBe(true)
  await game.tap('btn_ok')
  await game.until('btn_sure')
  await game.tap('btn_sure')
  await game.run(1)

  await game.tap('卡牌')
  await game.until('fightCard')
  await game.run(1)
  await game.keepPicture('cards')
  await game.tap('fightCard')
  await game.until('btn_level_up')
  await game.run(1)
  await game.tap('btn_level_up')
  await game.until('CardLevelUpSuccessUI')
  await game.run(1)
  await game.keepPicture('card')
  await game.tap('btn_close')
  await game.run(1)

  await game.tap('农场')
  await game.run(1)
  await game.tap('btn_fight')
  await game.until('步数')
  // The button belongs to the hall, so its absence shows that the battle has replaced it.
  expect(await game.has('btn_fight')).toBe(false)
  expect(game.errors).toEqual([])
})
