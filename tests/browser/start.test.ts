import sharp from 'sharp'
import { expect, inject, test } from 'vitest'
import type { GameAccess } from '../../src/app/testAccess'
import { BrowserGame } from '../support/browser/BrowserGame'

declare const client: GameAccess

test('a new player sees the title picture, reads, agrees, types and logs in', async () => {
  const game = await BrowserGame.start({ isPhone: true })
  await game.closeNotices()

  // The button is orange only when its picture has been drawn, paler or stronger as it breathes.
  const { red, green, blue } = await game.colorAt('btn_start', -50)
  expect(red).toBeGreaterThan(200)
  expect(red - green).toBeGreaterThan(30)
  expect(green - blue).toBeGreaterThan(30)
  await game.keepPicture('start')

  await game.tap('btn_consent')
  await game.tap('input_account')
  // Phones make the page lower while their keyboard is open: it may cover a part of the game, but not the field.
  const boxOf = (selector: string) => game.page.locator(`#game ${selector}`).boundingBox()
  await game.page.setViewportSize({ width: 360, height: 380 })
  await expect.poll(async () => (await boxOf('input:focus'))!.y).toBeLessThan(340)
  expect(await boxOf('canvas')).toMatchObject({ width: 360, height: 720 })
  await game.page.keyboard.type('1000 ')
  // A password manager finds the field by what it says, before anybody has touched it.
  const password = game.page.locator('#game [autocomplete="current-password"]')
  await password.fill('secret')
  // Neither a look into another window ends the typing, nor the key that ends a composition in Safari.
  await password.dispatchEvent('blur')
  await password.dispatchEvent('keydown', { key: 'Enter', keyCode: 229 })
  expect(await password.evaluate((field) => [field === document.activeElement, getComputedStyle(field).opacity])).toEqual([true, '1'])
  // The keyboard's own key logs in.
  await game.page.keyboard.press('Enter')
  await game.page.setViewportSize({ width: 360, height: 720 })
  await expect.poll(() => boxOf('canvas')).toEqual({ x: 0, y: 0, width: 360, height: 720 })
  await game.until('进入游戏')
  await game.keepPicture('server')
  // It asks whether to keep the password when the form has gone.
  expect(await game.page.locator('#game [autocomplete]').count()).toBe(0)
  expect(game.errors).toEqual([])
})

test('a finger on a password selects it, and its letters can be read while he types', async () => {
  const game = await BrowserGame.start({ isPhone: true })
  await game.closeNotices()
  const tap = async (name: string, bottom = 0) => {
    const { x, y } = (await game.page.evaluate((wanted) => client.placeOf(wanted), name))!
    await game.devTools.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }] })
    // Together with a keyboard, the bar to swipe home may go and come back.
    await game.devTools.send('Emulation.setSafeAreaInsetsOverride', { insets: { bottom } })
    await game.page.waitForFunction((height) => document.querySelector<HTMLElement>('#game i')!.offsetHeight === height, bottom)
    await game.skip(0.08)
    await game.devTools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
    await game.run(0.1)
  }
  const field = () => game.page.evaluate(() => {
    const { type, value, selectionStart, selectionEnd } = document.activeElement as HTMLInputElement
    return [type, value, selectionStart, selectionEnd]
  })
  await tap('input_password')
  await game.page.keyboard.type('Sercet')
  await game.page.keyboard.press('ArrowLeft')
  await tap('显示', 30)
  expect(await field()).toEqual(['text', 'Sercet', 5, 5])
  await tap('隐藏', 30)
  expect(await field()).toEqual(['password', 'Sercet', 5, 5])
  await tap('首次登录自动创建账号')
  await tap('input_password')
  expect(await field()).toEqual(['password', 'Sercet', 0, 6])
  await game.page.keyboard.type('Secret')
  expect(await field()).toEqual(['password', 'Secret', 6, 6])
})

test('a game that was moved up above the keyboard comes down after the typing, though the browser never tells that it has gone', async () => {
  const game = await BrowserGame.start({
    isPhone: true,
    prepare: () => {
      const viewport = Object.assign(new EventTarget(), { offsetTop: 0, height: 380 })
      Object.defineProperty(window, 'visualViewport', { value: viewport })
    },
  })
  await game.closeNotices()
  const top = async () => (await game.page.locator('#game canvas').boundingBox())!.y
  const pause = () => game.page.waitForTimeout(800)
  await game.tap('input_account')
  await game.tap('input_password')
  await pause()
  expect(await top(), 'he has gone on to the next field').toBeLessThan(-100)
  await game.page.mouse.move(30, 60)
  await game.page.mouse.down()
  await pause()
  expect(await top(), 'his finger still rests').toBeLessThan(-100)
  await game.page.mouse.up()
  await expect.poll(top).toBe(0)
})

test('another app takes the lower half while he types: the game keeps its size for the keyboard, and fits what is left when the typing is over', async () => {
  const game = await BrowserGame.start({ isPhone: true })
  await game.closeNotices()
  const height = async () => (await game.page.locator('#game canvas').boundingBox())!.height
  await game.tap('input_account')
  await game.page.setViewportSize({ width: 360, height: 420 })
  await game.page.waitForTimeout(800)
  expect(await height(), 'it may be a keyboard').toBe(720)
  await game.page.mouse.move(180, 20)
  await game.page.mouse.down()
  // A keyboard goes step by step.
  await game.page.setViewportSize({ width: 360, height: 430 })
  await game.page.waitForTimeout(800)
  expect(await height(), 'his finger still rests').toBe(720)
  await game.page.mouse.up()
  await expect.poll(height).toBe(430)
})

test('where the browser is old, keeps nothing and plays no sounds, and the link has a slash too many, a player can still agree and log in', async () => {
  const game = await BrowserGame.start({
    address: `${inject('gameAddress')}/`,
    prepare: () => {
      Storage.prototype.getItem = Storage.prototype.setItem = () => { throw new Error('forbidden') }
      Reflect.deleteProperty(window, 'AudioContext')
      Reflect.deleteProperty(Array.prototype, 'at')
    },
  })
  await game.enterHall('1005')
  expect(game.errors).toEqual([])
})

test('on a coarse screen small letters keep their distances, whatever pixels they lie on', async () => {
  const game = await BrowserGame.start()
  await game.closeNotices()
  const { x, y } = await game.page.evaluate(() => {
    const hint = client.find('首次登录自动创建账号')!
    Object.assign(hint.components.find((part) => 'text' in part)!, { text: 'I'.repeat(20) })
    return client.placeOf(hint)!
  })
  await game.run(0.1)
  // One row of pixels through all of them. Each letter moved onto whole pixels, they would be alike, in a few shades.
  const clip = { x: Math.round(x) - 70, y: Math.round(y), width: 140, height: 1 }
  const row = await sharp(await game.page.screenshot({ clip })).greyscale().raw().toBuffer()
  expect(new Set(row).size).toBeGreaterThan(6)
})
