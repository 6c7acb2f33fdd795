/*
 * Drives one client against a test server and opens a box on a slow line. The diamonds are read on
 * the server before the first tap and after the last, so the difference is what was paid, whatever
 * the screen says.
 */
import { afterAll, expect, test } from 'vitest'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { addToBag } from '../../server/features/bag'
import { enterGame, findPlayerId } from '../support/login'
import { playOn } from '../support/playOn'
import { TestServer } from '../support/TestServer'

const { DIAMOND } = ItemTypeId
const server = await TestServer.start()
afterAll(() => server.close())

test('who taps a box until its cards come pays for one, though he is told meanwhile that the line is slow', async () => {
  const client = await enterGame(server)
  const id = await findPlayerId()
  await server.edit(id, (player) => void addToBag(player, [item(DIAMOND, 1000)]))
  await playOn(client, 1)
  client.tap('tab_商城')
  await playOn(client, 1)
  const owned = await server.amountOf(id, DIAMOND)
  client.tap('box_2')
  // Nothing is heard for 1.2 s.
  client.run(1.2)
  // The answer to the first tap is still due: this tap brings the tip, and no second price of 100.
  client.tapAgain()
  expect(client.screen('CenterTipsUI')).not.toBeNull()
  await playOn(client, 1.1)
  client.tapAgain()
  await playOn(client, 2)
  expect(client.screen('LotteryRewardUI')).not.toBeNull()
  expect(owned - (await server.amountOf(id, DIAMOND))).toBe(100)
})
