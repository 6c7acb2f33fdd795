/*
 * Follows a player through the bag: its tabs, the fusing of chips into a card, and the way from a
 * key to the shop. The things are put into the bag on the server, and the client has to show them.
 * After a fusion the amount is read from the server, while the texts show whether the open screens
 * have followed.
 */
import { afterAll, expect, test } from 'vitest'
import { Chip } from '../../common/inventory/Chip'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { addToBag } from '../../server/features/bag'
import { enterGame, findPlayerId } from '../support/login'
import { TestServer } from '../support/TestServer'

const server = await TestServer.start()
afterAll(() => server.close())

test('the bag shows props and chips, fuses chips while it is open, and leads to where a thing is used', async () => {
  const client = await enterGame(server)
  const playerId = await findPlayerId()
  const chip = Chip.config.at(-1)!
  // Enough for two fusions with one chip left over. With a need_count of 10 the 21 chips would go
  // to 11 and then to 1.
  await server.edit(playerId, (player) => void addToBag(player, [item(ItemTypeId.KEY_03, 77), item(chip.type_id, 2 * chip.need_count + 1)]))
  await client.until(() => client.find('btnMore'))
  client.tap('btnMore')
  client.run(0.5)
  client.tap('btn_bag')
  client.run(0.5)
  const chips = `X${2 * chip.need_count + 1}`
  expect(client.texts()).toEqual(expect.arrayContaining(['X77', chips]))

  client.tap('tab2')
  expect(client.texts()).not.toContain('X77')
  client.tap(chips)
  client.run(0.5)
  // A double tap costs the chips of one card.
  for (const left of [chip.need_count + 1, 1]) {
    // Both taps come without any time between them, and just one fusion may be paid for.
    for (let tap = 0; tap < 2; tap++) client.tap('btn_use')
    await client.until(() => client.screen('RewardUI'), 'the card')
    expect(await server.amountOf(playerId, chip.type_id)).toBe(left)
    client.screen('RewardUI')!.closeSelf(false)
  }
  // In the bag, and in the details above it.
  expect(client.texts().filter((text) => text === 'X1')).toHaveLength(2)
  client.tap('btn_use')
  client.run(0.2)
  expect(client.texts()).toContain('碎片数量不足')
  client.screen('BagItemInfoUI')!.closeSelf(false)

  client.tap('tab3')
  client.run(0.1)
  expect(client.texts()).toContain('这里空空如也')
  client.tap('tab1')
  client.run(0.1)
  client.tap('X77')
  client.run(0.5)
  client.tap('btn_use')
  // The key's button leaves the bag and the menu beneath it, so both must be gone before the shop
  // is looked at.
  await client.until(() => !client.screen('BagUI') && !client.screen('MoreUI'), 'the shop')
  expect(client.screen('MallUI')).toBeTruthy()
})
