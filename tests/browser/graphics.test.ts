/*
 * Takes the graphics away from a page, or limits them, and checks what the player then sees. Some
 * tests patch the canvas or WebGL prototypes in prepare, which has to happen before the game asks
 * for its context. The patches leave what they learn in sessionStorage or on window, where later
 * evaluate calls pick it up. Whether a picture is whole is judged by comparing screenshots.
 */
import sharp from 'sharp'
import { expect, test, vi } from 'vitest'
import type { GameAccess } from '../../src/app/testAccess'
import { BrowserGame } from '../support/browser/BrowserGame'

/**
 * Known on the page only. Functions given to evaluate run there, so they may name it, but they
 * cannot reach the variables of the test, which have to be passed as arguments.
 */
declare const client: GameAccess
/** On the page: takes the graphics card away and gives it back. */
declare const card: WEBGL_lose_context

/** On the page: of all that the graphics card was asked to hold. */
declare const heights: number[]

/** How much two pictures of the page differ, 0 to 255 for the average pixel. */
async function difference(one: Buffer, other: Buffer): Promise<number> {
  // Without alpha there are three bytes for each pixel, and the sum is divided by the number of
  // bytes: one color off by 30 in every pixel gives 10. Both pictures must have the same size, or
  // the bytes compared belong to different places.
  const [a, b] = await Promise.all([one, other].map((picture) => sharp(picture).removeAlpha().raw().toBuffer()))
  return a!.reduce((sum, value, at) => sum + Math.abs(value - b![at]), 0) / a!.length
}

test('a browser whose graphics are too old for the game is told so', async () => {
  const game = await BrowserGame.start({
    prepare: () => {
      // The note survives a reload of the tab, so the page that finds it keeps its real getContext
      // and the game can start.
      if (sessionStorage['trouble']) return
      const { getContext } = HTMLCanvasElement.prototype
      HTMLCanvasElement.prototype.getContext = function (this: HTMLCanvasElement, kind: string, ...rest: unknown[]) {
        return kind === 'webgl2' ? null : Reflect.apply(getContext, this, [kind, ...rest]) as unknown
      } as typeof getContext
      const watch = setInterval(() => {
        const again = document.querySelector<HTMLElement>('#loading.trouble button')
        if (!again) return
        clearInterval(watch)
        // Kept before the click, as variables of the page would not outlive a reload.
        sessionStorage['trouble'] = again.parentElement!.textContent
        again.click()
      }, 50)
    },
  })
  expect(await game.page.evaluate(() => sessionStorage['trouble'] as string)).toContain('请更新它，或换一个浏览器')
})

test('a text that cannot be drawn keeps nothing else from the player, and is there when it has changed', async () => {
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {})
  const game = await BrowserGame.start({ waits: false })
  await game.until('每日提醒')
  /** Answers what it then looks like. */
  const write = async (text: unknown) => {
    await game.page.evaluate((words) => {
      // After the first call neither the name nor the text is 每日提醒 any longer, so later calls go
      // by the new name.
      const node = client.find('每日提醒') ?? client.find('mended')!
      node.name = 'mended'
      Object.assign(node.components.find((part) => 'text' in part)!, { text: words })
    }, text)
    await game.run(0.5)
    const { x, y } = await game.page.evaluate(() => client.placeOf('mended')!)
    return game.page.screenshot({ clip: { x: x - 50, y: y - 5, width: 100, height: 10 } })
  }
  await write(12354)
  expect(errors).toHaveBeenCalled()
  // The letters that have come are drawn, and all that follows them is loaded.
  await game.page.waitForFunction(() => client.loaded() === 1)
  // The same digits once as a number and once as a string: only the second may leave letters in
  // the cut-out of 100 by 10 pixels.
  const empty = await write(12354)
  expect(await difference(empty, await write('12354'))).toBeGreaterThan(5)
})

test('the picture stays whole when a text repeats another one, and after the graphics card was lost', async () => {
  const game = await BrowserGame.start()
  await game.until('公 告')
  // More texts than a chip shows at once.
  await game.run(1.5)
  await game.page.evaluate(async () => {
    for (const part of client.find('账号')!.components) if ('text' in part) part.text = '密码'
    await client.run(1 / 60)
    await client.run(1 / 60)
  })

  const before = await game.page.screenshot()
  await game.page.evaluate(async () => {
    const canvas = document.querySelector<HTMLCanvasElement>('#game canvas')!
    const card = canvas.getContext('webgl2')!.getExtension('WEBGL_lose_context')!
    // The events come in a later task, so listening after loseContext is early enough. The timeout
    // lets the other listeners of the event finish first.
    const told = (event: string) => new Promise((done) => canvas.addEventListener(event, () => setTimeout(done), { once: true }))
    card.loseContext()
    await told('webglcontextlost')
    // Asks for a frame while there is no card, without waiting for its end.
    client.run(1 / 60)
    card.restoreContext()
    await told('webglcontextrestored')
    await client.run(1 / 60)
  })
  await game.keepPicture('restored')
  expect(await difference(before, await game.page.screenshot())).toBeLessThan(0.2)
  expect(game.errors).toEqual([])
})

test('who waits in vain for the picture is told so, until it comes back', async () => {
  const game = await BrowserGame.start({
    // It goes while the first pictures are on their way to it.
    prepare: () => {
      const { texSubImage2D } = WebGL2RenderingContext.prototype
      WebGL2RenderingContext.prototype.texSubImage2D = function (this: WebGL2RenderingContext, ...values: unknown[]) {
        // The first upload goes through, then the card is lost; window.card keeps this from
        // happening again and is the handle that restores it.
        Reflect.apply(texSubImage2D, this, values)
        if ('card' in window) return
        Object.assign(window, { card: this.getExtension('WEBGL_lose_context') })
        card.loseContext()
      } as typeof texSubImage2D
    },
  })
  await game.page.getByText('画面没有恢复').waitFor()
  await game.keepPicture('lost')
  expect(await game.page.getByRole('button', { name: '重试' }).isVisible()).toBe(true)
  // A context lost through this extension stays lost until the same extension restores it.
  await game.page.evaluate(() => card.restoreContext())
  await game.page.getByText('画面没有恢复').waitFor({ state: 'detached' })
})

test('the texts are there when a graphics card comes back that was lost at the very start', async () => {
  const game = await BrowserGame.start({
    prepare: () => {
      const { getParameter } = WebGL2RenderingContext.prototype
      WebGL2RenderingContext.prototype.getParameter = function (name) {
        if (name === this.MAX_TEXTURE_SIZE && !('card' in window)) {
          Object.assign(window, { card: this.getExtension('WEBGL_lose_context') })
          card.loseContext()
          // Restoring works only after the loss has been announced, hence in a later task.
          setTimeout(() => card.restoreContext())
        }
        return getParameter.call(this, name) as unknown
      }
    },
  })
  await game.until('公 告')
  await game.run(0.5)
  const shown = await game.page.screenshot()
  // Hiding the text must change the picture; if nothing changed, it had not been drawn.
  await game.page.evaluate(() => { client.find('公 告')!.active = false })
  await game.run(0.1)
  expect(await difference(shown, await game.page.screenshot())).toBeGreaterThan(0.1)
})

test('a text that is higher than a picture can be on this device is less sharp', async () => {
  const game = await BrowserGame.start({
    density: 3,
    prepare: () => {
      const { getParameter, texImage2D } = WebGL2RenderingContext.prototype
      WebGL2RenderingContext.prototype.getParameter = function (name) {
        return name === this.MAX_TEXTURE_SIZE ? 4096 : getParameter.call(this, name) as unknown
      }
      const heights: number[] = []
      WebGL2RenderingContext.prototype.texImage2D = function (this: WebGL2RenderingContext, ...values: unknown[]) {
        // The long form of the call names width and height as its fourth and fifth value; the form
        // with six values takes the size from its source and is not counted.
        if (values.length > 6) heights.push(values[4] as number)
        Reflect.apply(texImage2D, this, values)
      } as typeof texImage2D
      Object.assign(window, { heights })
    },
  })
  await game.until('公 告')
  await game.page.evaluate(() => {
    // Lines of only 7 page pixels would need 200 × 7 × 3 = 4200 rows at this density, more than
    // the 4096 allowed.
    for (const part of client.find('每日提醒')!.components) if ('text' in part) part.text = '新\n'.repeat(200)
  })
  await game.run(0.1)
  const highest = await game.page.evaluate(() => Math.max(...heights))
  expect(highest).toBeGreaterThan(4000)
  expect(highest).toBeLessThanOrEqual(4096)
})

// The last one: from now on this browser refuses graphics to all pages of the address.
test('who has lost the graphics card once sees all that he saw, and after the second time he is told how to get it back', async () => {
  const game = await BrowserGame.start()
  await game.until('公 告')
  await game.run(1)
  const veil = () => game.colorAt('btn_close', -200, -60)
  const { red } = await veil()
  const browser = await game.page.context().browser()!.newBrowserCDPSession()
  const isBack = game.page.evaluate(() => new Promise<void>((done) => {
    document.querySelector('#game canvas')!.addEventListener('webglcontextrestored', () => done(), { once: true })
  }))
  // isBack was begun before the crash and is awaited after it, so that the event cannot pass
  // unheard.
  await browser.send('Browser.crashGpuProcess')
  await isBack
  await game.run(0.1)
  expect(Math.abs((await veil()).red - red)).toBeLessThan(5)
  await browser.send('Browser.crashGpuProcess')
  // After the second loss a retry is offered; once it has failed as well, no button may be left.
  await game.page.getByRole('button', { name: '重试' }).click()
  await game.page.getByText('请关闭这个页面，再重新打开游戏').waitFor()
  expect(await game.page.getByRole('button').count()).toBe(0)
})
