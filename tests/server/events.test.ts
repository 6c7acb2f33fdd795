import { afterEach, expect, test } from 'vitest'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import type { Feature } from '../../server/Feature'
import { features } from '../../server/features'
import { addToBag, payItems } from '../../server/features/bag'
import { calendarPart } from '../../server/Player'
import { TestServer } from '../support/TestServer'

let server: TestServer
afterEach(() => server.close())

test('a feature that an old account has never seen starts once, and its day with it', async () => {
  const calls: string[] = []
  const later: Feature = {
    name: 'later',
    create: () => void calls.push('create'),
    newDay: () => void calls.push('newDay'),
  }
  server = await TestServer.start({ features: [...features, later] })
  const client = await server.logIn()
  // The account as it was before features had names.
  await server.edit(client.playerId, (player) => void (player.change(calendarPart).features = []))
  calls.length = 0
  await server.edit(client.playerId, () => {})
  expect(calls).toEqual(['create', 'newDay'])
  await server.edit(client.playerId, () => {})
  expect(calls).toEqual(['create', 'newDay'])
})

test('gains and costs are told once; what a new player starts with is neither', async () => {
  const told: string[] = []
  const listener: Feature = {
    name: 'listener',
    hears: {
      itemsGot: (_player, { items }) => void told.push(`got ${JSON.stringify(items)}`),
      itemsSpent: (_player, { items }) => void told.push(`spent ${JSON.stringify(items)}`),
      cardGot: () => void told.push('card'),
    },
  }
  server = await TestServer.start({ features: [...features, listener] })
  const client = await server.logIn()
  expect(told.filter((line) => line === 'card')).toEqual([])
  told.length = 0
  const coins = [item(ItemTypeId.COIN, 5)]
  await server.edit(client.playerId, (player) => {
    addToBag(player, coins)
    payItems(player, coins)
    payItems(player, [item(ItemTypeId.COIN, 1e12)])
  })
  expect(told).toEqual([`got ${JSON.stringify(coins)}`, `spent ${JSON.stringify(coins)}`])
})
