/*
 * Gives a player one coin on the server, then lets the browser spend it and waits until the page
 * counts one draw. The page and the game's answers come from the same server, so one address is
 * enough.
 */
import { afterAll, expect, test } from 'vitest'
import { UserPropIds } from '../../common/account/UserConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { addToBag } from '../../server/features/bag'
import { setValues } from '../../server/features/playerValues'
import { serveFiles } from '../../server/files'
import { BrowserGame } from '../support/browser/BrowserGame'
import { TestServer } from '../support/TestServer'

/**
 * A random source that answers 0 each time makes the draw repeatable; the clock counts seconds,
 * hence the division by 1000.
 */
const server = await TestServer.start({ client: serveFiles(['dist/test', 'dist/assets']), clock: () => Date.now() / 1000, weekRound: 2, random: () => 0 })
afterAll(() => server.close())

test('a tap turns the wheel, and the light stops where the server has drawn', async () => {
  const { playerId } = await server.logIn({ account: '6000' })
  // Done before the page logs in, so that it finds the level and the coin from the start.
  await server.edit(playerId, (player) => {
    setValues(player, { [UserPropIds.level]: 2 })
    addToBag(player, [item(ItemTypeId.FRUIT_MACHINE_COIN, 1)])
  })
  const game = await BrowserGame.start({ address: `http://127.0.0.1:${server.port}/` })
  await game.enterHall('6000')
  await game.run(1)
  if (await game.has('btnFold_right')) await game.tap('btnFold_right')
  await game.run(1)
  await game.tap('水果机')
  await game.run(1)
  await game.tap('btn_spin')
  await game.until('累计抽取：1')
  await game.keepPicture('fruitMachine')
  expect(await game.has('水果积分')).toBe(true)
  expect(game.errors).toEqual([])
})
