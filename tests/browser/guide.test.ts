/*
 * Lets a new player do nothing but what the guide's finger shows, apart from winning the battle.
 * followFinger makes one gesture on the page, and followTo repeats it until a given step has been
 * done. The calls build on each other: each goes on where the one before has left the game, on one
 * server that runs on over the reload.
 */
import { afterAll, expect, test } from 'vitest'
import { serveFiles } from '../../server/files'
import type { GameAccess } from '../../src/app/testAccess'
import { BrowserGame } from '../support/browser/BrowserGame'
import { gestureOf, nameOf } from '../support/guide'
import { TestServer } from '../support/TestServer'

declare const client: GameAccess

/** Seconds that the server has been moved on: a battle must last as long as its days. */
let skipped = 0
/**
 * skipped is read at each call of the clock, so adding 60 moves the running server on by a minute.
 */
const server = await TestServer.start({ client: serveFiles(['dist/test', 'dist/assets']), clock: () => Date.now() / 1000 + skipped })
afterAll(() => server.close())

/** Does what the finger shows; answers the step, or nothing while none is shown. */
async function followFinger(game: BrowserGame): Promise<string> {
  const step = await game.page.evaluate(() => client.GameVars.guideMgr.current)
  if (!step) return ''
  const [from, to] = await game.page.evaluate((points) => points.map(({ x, y }) => client.pageOf(x, y)), gestureOf(step))
  const { mouse } = game.page
  await mouse.move(from!.x, from!.y)
  await mouse.down()
  await game.skip(0.05)
  await mouse.move(to!.x, to!.y)
  await game.skip(0.05)
  await mouse.up()
  return nameOf(step)
}

/** Follows the finger until a step was done, which must come. */
async function followTo(game: BrowserGame, last: string): Promise<string[]> {
  const steps: string[] = []
  for (const end = Date.now() + 300_000; steps.at(-1) !== last;) {
    if (Date.now() > end) throw new Error(`No ${last} after ${steps.join()}: ${(await game.texts()).join(' | ')}`)
    await game.skip(0.3)
    const step = await followFinger(game)
    // A step that takes several gestures in a row is kept once: 1.3, 1.3, 1.4 becomes 1.3, 1.4.
    if (step && step !== steps.at(-1)) steps.push(step)
  }
  await game.skip(2)
  return steps
}

test('a new player is led to his first ten cards by the finger alone, also over a reload', async () => {
  const game = await BrowserGame.start({ address: `http://127.0.0.1:${server.port}/?guide` })
  await game.enterHall('7000')
  await game.skip(1)
  expect(await followTo(game, '1.2')).toContain('1.1')
  expect(await followTo(game, '1.7')).toEqual(expect.arrayContaining(['1.3', '1.4', '1.5', '1.6']))
  await game.until('item_02')
  await game.skip(1)
  await followTo(game, '1.6')

  skipped += 60
  await game.winBattle()
  await followTo(game, '3.3')

  await game.page.reload()
  // The new page has to set up client before it can be used again.
  await game.page.waitForFunction(() => 'client' in window)
  await game.skip(1)
  await game.logIn()
  const steps = await followTo(game, '4.4')
  // 3.1 and 3.2 come again although 3.3 was done before the reload: the guide takes up this group
  // from its start.
  expect(steps).toEqual(expect.arrayContaining(['3.1', '3.2', '3.4', '3.8', '3.9', '3.10', '4.1', '4.2', '4.3']))
  expect(await game.page.evaluate(() => client.GameVars.guideMgr.checkGuideFinished())).toBe(true)
  expect(game.errors).toEqual([])
})
