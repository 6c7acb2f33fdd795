/*
 * Checks what happens to accounts that are older than the running release, and what features hear
 * of a bag's changes. Old accounts are made from new ones by taking pieces out of their saved
 * state or writing numbers into it that no content has. Each test starts a server of its own,
 * because the features differ, and it is closed after each.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { StageType } from '../../common/stages/StageConst'
import { MsgDef } from '../../protocol/messages'
import type { Feature } from '../../server/Feature'
import { features } from '../../server/features'
import { addToBag, payItems } from '../../server/features/bag'
import { unlockedStages } from '../../server/features/stageProgress'
import { calendarPart } from '../../server/Player'
import { find, TestServer } from '../support/TestServer'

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
  // The login has already caused both calls for the new account. Emptying the same array forgets
  // them, while the feature goes on writing into it.
  calls.length = 0
  // An edit that does nothing is enough to bring the account up to date. The feature is created
  // before its day begins, and the second edit below adds nothing.
  await server.edit(client.playerId, () => {})
  expect(calls).toEqual(['create', 'newDay'])
  await server.edit(client.playerId, () => {})
  expect(calls).toEqual(['create', 'newDay'])
})

test('an old account gets what has been added to its records since: a kind of stage, an offer', async () => {
  server = await TestServer.start()
  const client = await server.logIn()
  client.socket.close(1000)
  await client.closed
  await server.edit(client.playerId, ({ id, store }) => {
    const remove = store.sql('UPDATE parts SET state = json_remove(state, ?) WHERE player = ? AND name = ?')
    // What is removed here from the saved JSON was never there for an old account. The next login
    // has to fill the gap without touching the rest.
    remove.run(`$.records.${StageType.Tower}`, id, 'stages')
    remove.run('$.tracks.1', id, 'dailyRecharge')
  })
  const { inbox, playerId } = await server.logIn()
  expect(find(inbox, MsgDef.cl2gs.sc_all_daily_recharge_data)?.dailyRechargeData.length).toBeGreaterThan(1)
  expect(await server.edit(playerId, (player) => unlockedStages(player, StageType.Tower))).toBe(1)
})

test('an old account plays on when a release has fewer goods and rounds than its records name', async () => {
  server = await TestServer.start()
  const { playerId } = await server.logIn()
  const { calls } = vi.spyOn(console, 'error').mock
  await server.edit(playerId, ({ id, store }) => {
    // The inner json() makes the value an array or a number. Without it, '[1, 9999]' would be
    // stored as a text.
    const set = store.sql('UPDATE parts SET state = json_set(state, ?, json(?)) WHERE player = ? AND name = ?')
    set.run('$.dailyGoods', '[1, 9999]', id, 'mall')
    set.run('$.round', '9999', id, 'sign')
  })
  const { inbox } = await server.logIn()
  expect(calls).toEqual([])
  // Round 9999 does not exist, yet a whole week of awards is shown.
  expect(find(inbox, MsgDef.cl2gs.sc_role_sign_data)?.award).toHaveLength(7)
  expect(find(inbox, MsgDef.cl2gs.sc_all_role_mall_data)?.mallBase.flatMap(({ commodities }) => commodities)).not.toHaveLength(0)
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
  // A new player gets cards at his start, but they must not count as gained.
  expect(told.filter((line) => line === 'card')).toEqual([])
  told.length = 0
  const coins = [item(ItemTypeId.COIN, 5)]
  await server.edit(client.playerId, (player) => {
    addToBag(player, coins)
    payItems(player, coins)
    // More than he owns: the payment fails as a whole, so no third line may be told.
    payItems(player, [item(ItemTypeId.COIN, 1e12)])
  })
  expect(told).toEqual([`got ${JSON.stringify(coins)}`, `spent ${JSON.stringify(coins)}`])
})
