/*
 * Tests that resetting and resolving cards give what the popup has promised, and that open dialogs
 * drop cards which vanish while the connection is down. The first two tests read `holdings` from
 * the server, read the popup with `promised`, confirm, wait, and compare.
 */
import { afterAll, expect, test, vi } from 'vitest'
import { BagItemIdx, BagType } from '../../common/inventory/BagConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { addToBag, bagOf, changeItem, removeItem } from '../../server/features/bag'
import type { Client } from '../support/client'
import { cutConnection, enterGame, findPlayerId } from '../support/login'
import { TestServer } from '../support/TestServer'

const server = await TestServer.start()
afterAll(() => server.close())

const { type_id, id, level, quality, count } = BagItemIdx
const PANDA = 10000011

async function enter(account: string) {
  const client = await enterGame(server, { account })
  const { BagData } = await import('../../src/inventory/BagData')
  const playerId = await findPlayerId()
  const holdings = () => server.edit(playerId, (player) => {
    const bag = bagOf(player)
    // The order counts, as the tests pick from `counts` by position: 0 diamonds, 1 coins, 2 sunny,
    // 3 golden powder.
    const counts = [ItemTypeId.DIAMOND, ItemTypeId.COIN, ItemTypeId.SUNNY, ItemTypeId.GOLDEN_POWDER].map((typeId) => bag.getItemCount(typeId))
    return { counts, cards: bag.getItemList(BagType.TYPE_CARD).map((card) => card[id]) }
  })
  return { client, playerId, holdings, BagData }
}

/** What the open popup promises, by item type. */
async function promised(client: Client, key: 'CardResetUI' | 'CardResolveUI'): Promise<Map<number, number>> {
  const { CustomLayout } = await import('../../src/framework/lists/CustomLayout')
  const list = client.screen<never>(key)!['awardList'] as InstanceType<typeof CustomLayout>
  // Reads an internal field by name through Reflect.get, which the type checker lets pass. The
  // popup must be open: once it is confirmed and closed, its promise can no longer be read.
  const rows = Reflect.get(list, '_dataList') as Record<number, number>[]
  return new Map(rows.map((row) => [row[type_id], row[count]]))
}

test('a reset gives back exactly what it has promised, for its price', async () => {
  const { client, playerId, holdings, BagData } = await enter('1')
  const panda = BagData.GetInstance().getItemList(BagType.TYPE_CARD).find((card) => card[type_id] === PANDA)!
  await server.edit(playerId, (player) => {
    addToBag(player, [item(ItemTypeId.DIAMOND, 100)])
    changeItem(player, panda[id], { [level]: 9 })
  })
  // `panda` is the page's own row, which changes in place when news arrives; the test waits on it
  // here and again after the reset.
  await client.until(() => panda[level] === 9)
  client.open('CardInfoUI', panda)
  const before = await holdings()
  client.tap('btn_reset')
  const back = await promised(client, 'CardResetUI')
  client.tap('btn_sure')
  await client.until(() => panda[level] === 1 && !client.screen('CardResetUI'), 'the reset')
  const { counts: [diamonds, coins, sunny] } = await holdings()
  const [hadDiamonds, hadCoins, hadSunny] = before.counts
  // The price is 20 diamonds; 100 were added above so that it can be paid.
  expect([diamonds, coins, sunny]).toEqual([hadDiamonds! - 20, hadCoins! + back.get(ItemTypeId.COIN)!, hadSunny! + back.get(ItemTypeId.SUNNY)!])
})

test('cards are picked by quality or by hand, and turn into what was promised', async () => {
  const { client, playerId, holdings } = await enter('2')
  await server.edit(playerId, (player) => {
    addToBag(player, [
      item(PANDA, 3, 1),
      { ...item(PANDA, 1, 1), [level]: 5 },
    ])
  })
  await client.until(() => client.find('btn_fight'))
  client.open('CardResolveListUI')
  client.tap('quality2')
  expect(client.texts()).toContain('缺少对应品质的1级卡牌')
  client.run(2)
  client.tap('quality0')
  client.run(0.5)
  client.tap('btn_sure')
  // Read between the two taps on `btn_sure`: the first only opens the popup, the second spends the
  // cards.
  const before = await holdings()
  const awards = await promised(client, 'CardResolveUI')
  client.tap('btn_sure')
  await client.until(() => !client.screen('CardResolveUI'), 'the end')
  const after = await holdings()
  // Four pandas of quality 1 were given, but the one at level 5 is passed over, so 3 go.
  expect(after.cards).toHaveLength(before.cards.length - 3)
  expect(after.counts[2] - before.counts[2]).toBe(awards.get(ItemTypeId.SUNNY) ?? 0)
  expect(after.counts[3] - before.counts[3]).toBe(awards.get(ItemTypeId.GOLDEN_POWDER) ?? 0)
  expect(client.screen('CardResolveListUI')).not.toBeNull()
})

test('no dialog offers a card any more that went while the connection was lost', async () => {
  const { client, playerId, BagData } = await enter('3')
  await server.edit(playerId, (player) => void addToBag(player, [{ ...item(PANDA, 3, 1), [level]: 2 }]))
  // Quality 1 together with level 2 marks the cards just given; the wait below expects exactly 3
  // of them.
  const spareCards = () => BagData.GetInstance().getItemList(BagType.TYPE_CARD).filter((card) => card[quality] === 1 && card[level] === 2)
  await client.until(() => spareCards().length === 3)
  const cardList = spareCards()
  const [gone, kept, other] = cardList.map((card) => card[id])
  const { CardType } = await import('../../common/inventory/CardConst')
  const { AppFacade } = await import('../../src/framework/AppFacade')
  client.open('CardResolveListUI')
  const { _cardList: offered } = client.screen<never>('CardResolveListUI')! as { _cardList: typeof cardList }
  // The notification takes a position in the offered list, not an id, so each card is looked up
  // first.
  for (const card of [gone, kept]) AppFacade.ins.sendNotification('ON_CLICK_RESOLVE_CAED_ITEM', offered.findIndex((row) => row[id] === card))
  client.open('CardInfoUI', cardList[1])
  const openPicker = (selectCardList: unknown[]) => client.open('CardInfoSelectCostCardUI', { cardType: CardType.Role, cardList, count: 2, selectCardList })
  openPicker([gone, kept])
  client.open('CardResetUI', gone)
  // The picker, the reset and this popup all name `gone`: the picker beside `kept`, the reset
  // alone, and this one beside `other`, which remains.
  client.open('CardResolveUI', [gone, other])

  await cutConnection(client)
  await server.edit(playerId, (player) => removeItem(player, gone!))
  // CardResolveUI has to close although `other` still exists: what it promised for two cards no
  // longer holds.
  await client.until(() => !client.screen('CardResolveUI') && spareCards().length === 2, 'the way back')
  client.run(0.5)
  expect(client.screen('CardResetUI')).toBeNull()
  const told = vi.spyOn(AppFacade.ins, 'sendNotification')
  // The picker has stayed open, but without `gone`, so its button reports `kept` alone.
  client.tap('btn_sure')
  expect(told).toHaveBeenCalledWith('UPDATE_SELECT_COST_CARD_LIST', [kept])
  client.run(0.5)
  // Now it is the button of the resolve list, whose choice has shrunk to `kept` too.
  client.tap('btn_sure')
  expect(client.screen<never>('CardResolveUI')!['_itemId']).toEqual([kept])

  // With a card goes the choice of what it would have cost.
  openPicker([])
  await cutConnection(client)
  await server.edit(playerId, (player) => removeItem(player, kept!))
  await client.until(() => !client.screen('CardInfoUI'), 'the way back')
  // CardInfoUI was opened for `cardList[1]`, which is `kept`; with that card gone, the picker has
  // to close as well.
  expect(client.screen('CardInfoSelectCostCardUI')).toBeNull()
})
