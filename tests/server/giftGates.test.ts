import { expect, test, vi } from 'vitest'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { MsgDef } from '../../protocol/messages'
import { addToBag } from '../../server/features/bag'
import { passStages } from '../support/stages/passStages'
import { find, TestServer } from '../support/TestServer'

const { cl2gs } = MsgDef
const [byLevel, byBoth] = vi.hoisted(() => [10019, 10020])

vi.mock('../../common/shop/GiftConfig', async (load) => {
  const { GiftConfig } = await load<typeof import('../../common/shop/GiftConfig')>()
  const gates = new Map([[byLevel, { unlock_level: 2 }], [byBoth, { unlock_level: 2, unlock_stage_id: 1 }]])
  return { GiftConfig: { ...GiftConfig, config: GiftConfig.config.map((row) => ({ ...row, ...gates.get(row.index) })) } }
})

test('a gift waits for the level that its row names, and for all else that stands there', async () => {
  const server = await TestServer.start()
  const client = await server.logIn()
  const buy = async (itemIndex: number) => find(await client.ask(cl2gs.cs_diamond_store_buy_item, { itemIndex }), cl2gs.sc_diamond_store_buy_item_ret)?.result
  const results = async () => [await buy(byLevel), await buy(byBoth)]
  expect(await results()).toEqual([2, 2])
  await server.edit(client.playerId, (player) => addToBag(player, [item(ItemTypeId.EXP, 1000)]))
  expect(await client.next(cl2gs.sc_add_gift_data)).toEqual({ giftData: [{ itemIndex: byLevel, buyRecord: 0, triggerTime: server.now }] })
  expect(await results()).toEqual([0, 2])
  await server.edit(client.playerId, (player) => passStages(player, 1))
  expect(await results()).toEqual([0, 0])
  await server.close()
})
