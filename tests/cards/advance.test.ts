/*
 * Plays the advancing of a card, from the choice of the cards it costs to the celebration, with a
 * test client against one shared server. Cards are put into the bag on the server, and the tests
 * wait until the client's `BagData` has them before they touch the screen. Afterwards either the
 * server's bag or the open screens are checked. The second and third tests name accounts of their
 * own, so the cards of one do not turn up in another.
 */
import { afterAll, expect, test } from 'vitest'
import { BagItemIdx, BagType } from '../../common/inventory/BagConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { addToBag, bagOf, changeItem } from '../../server/features/bag'
import { enterGame, findPlayerId } from '../support/login'
import { TestServer } from '../support/TestServer'

const server = await TestServer.start()
afterAll(() => server.close())

const { type_id, id, level, quality } = BagItemIdx
const PANDA = 10000011

test('a card rises at the cost of the cards that the player has picked, and loses no levels unasked', async () => {
  const client = await enterGame(server)
  const playerId = await findPlayerId()
  // Each card is copied, so what a test keeps shows the values of that moment even if the server
  // changes the card later.
  const pandas = () => server.edit(playerId, (player) => {
    return bagOf(player).getItemList(BagType.TYPE_CARD).filter((card) => card[type_id] === PANDA).map((card) => ({ ...card }))
  })
  await server.edit(playerId, (player) => {
    addToBag(player, [item(ItemTypeId.COIN, 1000), item(PANDA, 1, 2)])
  })
  // The first panda is the one that rises below, so the other three are free to be spent.
  const spare = (await pandas()).slice(1)
  expect(spare).toHaveLength(3)
  // The list shows the best card first.
  await server.edit(playerId, (player) => changeItem(player, spare[2][id], { [level]: 4 }))
  const { BagData } = await import('../../src/inventory/BagData')
  // The order of the list depends on the level, so the picks below would hit other cards if the
  // client did not know it yet.
  await client.until(() => BagData.GetInstance().getItem(spare[2][id])?.[level] === 4)

  await client.until(() => client.find('fighter1'))
  client.tap('fighter1')
  client.tap('tab1')
  client.tap('btn_advanced')
  expect(client.texts()).toContain('请选择消耗的卡牌')
  const { scaleX } = client.get('plus')
  client.run(2.3)
  expect(client.get('plus').scaleX, 'the plus that asks for a card').not.toBeCloseTo(scaleX)
  client.tap('costCard')
  client.run(0.5)
  const { CardAdvancedSelectUI } = await import('../../src/cards/advance/CardAdvancedSelectUI')
  const picks = client.screen<InstanceType<typeof CardAdvancedSelectUI>>('CardInfoSelectCostCardUI')!
  const { AppFacade } = await import('../../src/framework/AppFacade')
  // The third pick drives out the first.
  for (const index of [1, 2, 0]) AppFacade.ins.sendNotification('ON_CLICK_SELECT_CARD_ITEM', index)
  picks.onClickSure()
  client.run(0.5)
  client.tap('btn_advanced')
  // One of the picked cards has levels to lose, so a question comes first. All four cards are
  // still there until it is answered.
  expect(client.read('content')).toContain('不会返还')
  expect(await pandas()).toHaveLength(4)
  client.tap('btn_sure')
  await client.until(() => client.screen('CardQualityUpSuccessUI'), 'the celebration')
  expect((await pandas()).map((card) => [card[id], card[quality]])).toEqual([[expect.anything(), 3], [spare[0][id], 2]])
})

test('a second quick tap neither complains nor wipes the celebration away', async () => {
  const client = await enterGame(server, { account: '2' })
  await server.edit(await findPlayerId(), (player) => void addToBag(player, [item(PANDA, 2, 2)]))
  const { BagData } = await import('../../src/inventory/BagData')
  const { CardData } = await import('../../src/inventory/CardData')
  const { AppFacade } = await import('../../src/framework/AppFacade')
  // The test holds on to this very object: it tells the fighter from the spare cards by identity,
  // and later sees the new quality appear in it.
  const fighter = BagData.GetInstance().getItem(CardData.GetInstance().getFightCardList()[1])!
  const spare = () => BagData.GetInstance().getItemList(BagType.TYPE_CARD).filter((card) => card[type_id] === PANDA && card !== fighter).map((card) => card[id])
  await client.until(() => client.find('fighter1') && spare().length >= 2)
  client.tap('fighter1')
  client.tap('tab1')
  // Hands the costs over directly, without the list in which a player would pick them.
  AppFacade.ins.sendNotification('UPDATE_SELECT_COST_CARD_LIST', spare().slice(0, 2))
  client.tap('btn_advanced')
  // On a slow line he looks at the cards again before the answer comes.
  client.tap('costCard')
  expect(client.screen('CardInfoSelectCostCardUI')).not.toBeNull()
  await client.until(() => fighter[quality] === 3)
  // The picks are spent once the answer is in, so the list that was opened meanwhile has to go by
  // itself.
  expect(client.screen('CardInfoSelectCostCardUI')).toBeNull()
  client.tap('btn_advanced')
  expect(client.screen('CenterTipsUI')).toBeNull()
  await client.until(() => client.screen('CardQualityUpSuccessUI'), 'the celebration')
  // This tap comes too soon after the celebration has appeared and must not close it; the same tap
  // half a second later does.
  client.tap('btn_close')
  client.run(0.5)
  expect(client.screen('CardQualityUpSuccessUI')).not.toBeNull()
  client.tap('btn_close')
  client.run(0.5)
  expect([client.screen('CardQualityUpSuccessUI'), client.screen('CardInfoUI') !== null]).toEqual([null, true])
})

test('the list of cards stays where it was moved to when the cards come anew', async () => {
  const client = await enterGame(server, { account: '3' })
  await server.edit(await findPlayerId(), (player) => void addToBag(player, [item(PANDA, 60, 2)]))
  const { BagData } = await import('../../src/inventory/BagData')
  await client.until(() => client.find('fighter1') && BagData.GetInstance().getItemList(BagType.TYPE_CARD).length > 60)
  client.tap('fighter1')
  client.tap('tab1')
  client.tap('costCard')
  client.run(0.5)
  client.drag('picks', 0, 300)
  // Gives the list time to come to rest before the cards are announced anew.
  client.run(2)
  const { AppFacade } = await import('../../src/framework/AppFacade')
  AppFacade.ins.sendNotification('ON_ALL_CARDS_UPDATE')
  const list = client.get('picks')
  // Counts the live entries whose origin lies inside the visible part of the list. Entries laid
  // out for another scroll position would leave gaps there and make fewer than twelve.
  const inView = [...list.walk()].filter((node) => node.name === 'pick' && node.live && list.contains(node.toWorld(0, 0).x, node.toWorld(0, 0).y))
  expect(inView).toHaveLength(12)
})
